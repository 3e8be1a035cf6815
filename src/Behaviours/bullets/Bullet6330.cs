/*
 * When the seed's flight ends, OnOverDistance takes the point on the ground below it, blooms there
 * and then tries to leave a field. Bloom places a damaging area, and a field can call it again
 * through its update action. The number of standing fields is kept in the skill's entity data, not
 * in the bullet: Enchant raises it, and the field's destroy action lowers it and takes back the
 * pet's bonus.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>A seed that blooms where it lands, and leaves an enchanted field there. The numbers of both come from skills.</summary>
public class Bullet6330 : BulletParabolaFollow
{
    private const string SeedBomberSkill = "SkillAlone9000530", FlowerBedSkill = "SkillAlone9000531", FieldCountKey = "enchantmentNum";
    private const string GiantSeedsSkill = "SkillAlone9004074";
    private const string ProudGardenerSkill = "SkillAlone9004075";
    private const string DreamyScentSkill = "SkillAlone9004076";
    private const string PetBonusKey = "SkillAlone9004075AddAttack", CountKey = "Count";
    private const int Pet = 1040148;
    private const int NoBuff = 0;
    private const float BloomPauseSeconds = 2, NoDamage = 0;

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        var position = Transform.Position with { Y = 0 };
        Bloom(position);
        Enchant(position);
    }

    private static void Bloom(Vector3 position)
    {
        // A negative extra is ignored, so it cannot weaken the bloom: 1.5 with an extra of 0.5
        // gives 2, but with -0.5 it stays 1.5.
        var hitRatio = GetSkillFloat(SeedBomberSkill, "bloomDamagePecent") + Math.Max(0, GetSkillFloat(GiantSeedsSkill, "extraDamage"));
        var effectID = GetSkillInt(SeedBomberSkill, "bloomEffectID");
        if (effectID == 0)
            return;
        var area = GameLogic.PlaceArea<BulletTriggerCtrl>(
            effectID, position, GameLogic.Self, skillLevel: 1, skillType: 0, hitRatio, NoBuff);
        area?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        area?.SetSize(GetSkillFloat(SeedBomberSkill, "bloomEffectSize"));
    }

    private static void Enchant(Vector3 position)
    {
        // A limit from the flower bed skill replaces the seed skill's own and is not added to it.
        // If both are 0 no field is placed, since a count of 0 already reaches the limit.
        var maxCount = GetSkillInt(FlowerBedSkill, "enchantmentMaxNum");
        if (maxCount == 0)
            maxCount = GetSkillInt(SeedBomberSkill, "enchantmentMaxNum");
        var effectID = GetSkillInt(SeedBomberSkill, "enchantmentEffectID");
        if (GetSkillInt(SeedBomberSkill, FieldCountKey) >= maxCount || effectID == 0)
            return;
        var area = GameLogic.PlaceArea<BulletTriggerCtrl>(
            effectID, position, GameLogic.Self, skillLevel: 1, skillType: 0, NoDamage, NoBuff);
        if (area is null)
            return;
        // Adds 1 to the count, as replace is false. This waits for the null check, because only a
        // placed area has a destroy action to take the 1 off again.
        GameLogic.SetEntityDataArgs(SeedBomberSkill, FieldCountKey, 1, replace: false);
        var weakenPet = StrengthenPet(GetSkillInt(ProudGardenerSkill, "attackPecent"));
        area.SetSize(GetSkillFloat(SeedBomberSkill, "enchantmentEffectSize"));
        int[] buffs =
        [
            GetSkillInt(SeedBomberSkill, "enchantmentDamageBuffID"),
            GetSkillInt(SeedBomberSkill, "enchantmentSlowSpeedBuffID"),
            GetSkillInt(DreamyScentSkill, "dizzyBuffID"),
        ];
        foreach (var buff in buffs)
            if (buff != 0)
                area.AddAttackBuff(buff);
        area.SetOnDestroyAction(_ =>
        {
            GameLogic.SetEntityDataArgs(SeedBomberSkill, FieldCountKey, -1, replace: false);
            weakenPet?.Invoke();
        });
        if (GetSkillInt(FlowerBedSkill, "autoExplode") == 1)
            area.SetUpdateAction(() => Bloom(position), BloomPauseSeconds);
    }

    /// <summary>Makes the pet that tends the fields hit harder. Returns what takes that back; null when nothing was given.</summary>
    private static Action? StrengthenPet(int attackPercent)
    {
        if (attackPercent <= 0 || GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return null;
        // Built once and used by both calls, so what is taken back matches what was given, even if
        // the skill's percentage changes meanwhile.
        var attribute = $"Attack% + {attackPercent}";
        ChangeAttack(isEnding: false);
        return () => ChangeAttack(isEnding: true);

        void ChangeAttack(bool isEnding)
        {
            GameLogic.ModifyAttributes(pet, attribute, isEnding, force: true);
            GameLogic.SetEntityDataArgs(pet, PetBonusKey, CountKey, isEnding ? -1 : 1, replace: false);
        }
    }

    private static int GetSkillInt(string skill, string key) => GameLogic.GetEntityDataArgs<int>(skill, key);

    private static float GetSkillFloat(string skill, string key) => GameLogic.GetEntityDataArgs<float>(skill, key);
}
