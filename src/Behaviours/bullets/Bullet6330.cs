using System.Numerics;

namespace Game.Battle;

/// <summary>A seed that blooms where it lands, and leaves an enchanted field there. The numbers of both come from skills.</summary>
public class Bullet6330 : BulletParabolaFollow
{
    private const string SeedSkill = "SkillAlone9000530", FieldSkill = "SkillAlone9000531", FieldCount = "enchantmentNum";
    private const string PetBonus = "SkillAlone9004075AddAttack", Count = "Count";
    private const int Pet = 1040148;
    private const float BloomPause = 2;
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
        var hit = SharedFloat(SeedSkill, "bloomDamagePecent") + Math.Max(0, SharedFloat(GiantSeedsSkill, "extraDamage"));
        var effect = SharedInt(SeedSkill, "bloomEffectID");
        if (effect == 0)
            return;
        var area = GameLogic.PlaceArea<BulletTriggerCtrl>(effect, position, GameLogic.Self, skillLevel: 1, skillType: 0, hit, 0);
        area?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hit), force: true);
        area?.SetSize(SharedFloat(SeedSkill, "bloomEffectSize"));
    }

    private static void Enchant(Vector3 position)
    {
        var maxCount = SharedInt(FieldSkill, "enchantmentMaxNum");
        if (maxCount == 0)
            maxCount = SharedInt(SeedSkill, "enchantmentMaxNum");
        var effect = SharedInt(SeedSkill, "enchantmentEffectID");
        if (SharedInt(SeedSkill, FieldCount) >= maxCount || effect == 0)
            return;
        if (GameLogic.PlaceArea<BulletTriggerCtrl>(effect, position, GameLogic.Self, skillLevel: 1, skillType: 0, 0f, 0) is not { } area)
            return;
        GameLogic.SetEntityDataArgs(SeedSkill, FieldCount, 1, replace: false);
        var weakenPet = StrengthenPet(SharedInt(ProudGardenerSkill, "attackPecent"));
        area.SetSize(SharedFloat(SeedSkill, "enchantmentEffectSize"));
        int[] buffs =
        [
            SharedInt(SeedSkill, "enchantmentDamageBuffID"),
            SharedInt(SeedSkill, "enchantmentSlowSpeedBuffID"),
            SharedInt(DreamyScentSkill, "dizzyBuffID"),
        ];
        foreach (var buff in buffs)
            if (buff != 0)
                area.AddAttackBuff(buff);
        area.SetOnDestroyAction(_ =>
        {
            GameLogic.SetEntityDataArgs(SeedSkill, FieldCount, -1, replace: false);
            weakenPet?.Invoke();
        });
        if (SharedInt(FieldSkill, "autoExplode") == 1)
            area.SetUpdateAction(() => Bloom(position), BloomPause);
    }

    /// <summary>The pet that tends the fields hits harder with each of them. Returns what takes that back.</summary>
    private static Action? StrengthenPet(int attack)
    {
        if (attack <= 0 || GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return null;
        var text = $"Attack% + {attack}";
        Change(false);
        return () => Change(true);

        void Change(bool back)
        {
            GameLogic.ModifyAttributes(pet, text, back, force: true);
            GameLogic.SetEntityDataArgs(pet, PetBonus, Count, back ? -1 : 1, replace: false);
        }
    }

    private static int SharedInt(string skill, string key) => GameLogic.GetEntityDataArgs<int>(skill, key);

    private static float SharedFloat(string skill, string key) => GameLogic.GetEntityDataArgs<float>(skill, key);
}
