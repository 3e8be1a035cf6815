using System.Numerics;

namespace Game.Battle;

/// <summary>A seed that blooms where it lands, and leaves an enchanted field there. The numbers of both come from skills.</summary>
public class Bullet6330 : BulletParabolaFollow
{
    private const string SeedSkill = "SkillAlone9000530", FieldSkill = "SkillAlone9000531", FieldCountKey = "enchantmentNum";
    private const string PetBonusKey = "SkillAlone9004075AddAttack", Count = "Count";
    private const int Pet = 1040148;
    private const float BloomPauseSeconds = 2;
    private const string GiantSeedsSkill = "SkillAlone9004074";
    private const string ProudGardenerSkill = "SkillAlone9004075";
    private const string DreamyScentSkill = "SkillAlone9004076";

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        var position = Transform.Position with { Y = 0 };
        Bloom(position);
        Enchant(position);
    }

    private static void Bloom(Vector3 position)
    {
        var hit = GetSkillFloat(SeedSkill, "bloomDamagePecent") + Math.Max(0, GetSkillFloat(GiantSeedsSkill, "extraDamage"));
        var effect = GetSkillInt(SeedSkill, "bloomEffectID");
        if (effect == 0)
            return;
        var area = GameLogic.PlaceArea<BulletTriggerCtrl>(effect, position, GameLogic.Self, skillLevel: 1, skillType: 0, hit, 0);
        area?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hit), force: true);
        area?.SetSize(GetSkillFloat(SeedSkill, "bloomEffectSize"));
    }

    private static void Enchant(Vector3 position)
    {
        var maxCount = GetSkillInt(FieldSkill, "enchantmentMaxNum");
        if (maxCount == 0)
            maxCount = GetSkillInt(SeedSkill, "enchantmentMaxNum");
        var effect = GetSkillInt(SeedSkill, "enchantmentEffectID");
        if (GetSkillInt(SeedSkill, FieldCountKey) >= maxCount || effect == 0)
            return;
        if (GameLogic.PlaceArea<BulletTriggerCtrl>(effect, position, GameLogic.Self, skillLevel: 1, skillType: 0, 0f, 0) is not { } area)
            return;
        GameLogic.SetEntityDataArgs(SeedSkill, FieldCountKey, 1, replace: false);
        var weakenPet = StrengthenPet(GetSkillInt(ProudGardenerSkill, "attackPecent"));
        area.SetSize(GetSkillFloat(SeedSkill, "enchantmentEffectSize"));
        int[] buffs =
        [
            GetSkillInt(SeedSkill, "enchantmentDamageBuffID"),
            GetSkillInt(SeedSkill, "enchantmentSlowSpeedBuffID"),
            GetSkillInt(DreamyScentSkill, "dizzyBuffID"),
        ];
        foreach (var buff in buffs)
            if (buff != 0)
                area.AddAttackBuff(buff);
        area.SetOnDestroyAction(_ =>
        {
            GameLogic.SetEntityDataArgs(SeedSkill, FieldCountKey, -1, replace: false);
            weakenPet?.Invoke();
        });
        if (GetSkillInt(FieldSkill, "autoExplode") == 1)
            area.SetUpdateAction(() => Bloom(position), BloomPauseSeconds);
    }

    /// <summary>The pet that tends the fields hits harder with each of them. Returns what takes that back.</summary>
    private static Action? StrengthenPet(int attack)
    {
        if (attack <= 0 || GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return null;
        var text = $"Attack% + {attack}";
        ChangeAttack(false);
        return () => ChangeAttack(true);

        void ChangeAttack(bool isEnding)
        {
            GameLogic.ModifyAttributes(pet, text, isEnding, force: true);
            GameLogic.SetEntityDataArgs(pet, PetBonusKey, Count, isEnding ? -1 : 1, replace: false);
        }
    }

    private static int GetSkillInt(string skill, string key) => GameLogic.GetEntityDataArgs<int>(skill, key);

    private static float GetSkillFloat(string skill, string key) => GameLogic.GetEntityDataArgs<float>(skill, key);
}
