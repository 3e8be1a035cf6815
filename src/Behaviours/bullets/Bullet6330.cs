using System.Numerics;

namespace Game.Battle;

/// <summary>A seed that blooms where it lands, and leaves an enchanted field there. Skills say all about both.</summary>
public class Bullet6330 : BulletParabolaFollow
{
    private const string Seed = "SkillAlone9000530", MoreFields = "SkillAlone9000531", Fields = "enchantmentNum";
    private const string Helped = "SkillAlone9004075AddAttack", Count = "Count";
    private const int Helper = 1040148;
    private const float Again = 2;

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        var position = Transform.Position with { Y = 0 };
        Bloom(position);
        Enchant(position);
    }

    private static void Bloom(Vector3 position)
    {
        var hit = Float(Seed, "bloomDamagePecent") + Math.Max(0, Float("SkillAlone9004074", "extraDamage"));
        var effect = Int(Seed, "bloomEffectID");
        var area = effect == 0 ? null : GameLogic.PlaceArea<BulletTriggerCtrl>(effect, position, GameLogic.Self, skillLv: 1, skillType: 0, hit, 0);
        area?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hit), true);
        area?.SetSize(Float(Seed, "bloomEffectSize"));
    }

    private static void Enchant(Vector3 position)
    {
        var most = Int(MoreFields, "enchantmentMaxNum");
        if (most == 0)
            most = Int(Seed, "enchantmentMaxNum");
        var effect = Int(Seed, "enchantmentEffectID");
        if (Int(Seed, Fields) >= most || effect == 0)
            return;
        if (GameLogic.PlaceArea<BulletTriggerCtrl>(effect, position, GameLogic.Self, skillLv: 1, skillType: 0, 0f, 0) is not { } area)
            return;
        GameLogic.SetEntityDataArgs(Seed, Fields, 1, false);
        var help = Strengthen(Int("SkillAlone9004075", "attackPecent"));
        area.SetSize(Float(Seed, "enchantmentEffectSize"));
        int[] buffs =
        [
            Int(Seed, "enchantmentDamageBuffID"), Int(Seed, "enchantmentSlowSpeedBuffID"), Int("SkillAlone9004076", "dizzyBuffID"),
        ];
        foreach (var buff in buffs)
            if (buff != 0)
                area.AddAttackBuff(buff);
        area.SetOnDestroyAction(_ =>
        {
            GameLogic.SetEntityDataArgs(Seed, Fields, -1, false);
            help?.Invoke();
        });
        if (Int(MoreFields, "autoExplode") == 1)
            area.SetUpdateAction(() => Bloom(position), Again);
    }

    /// <summary>The pet that tends the fields hits harder with each of them. Returns what takes that back.</summary>
    private static Action? Strengthen(int attack)
    {
        if (attack <= 0 || GameLogic.Self?.m_EntityData.GetBaby(Helper) is not { } pet)
            return null;
        var text = $"Attack% + {attack}";
        Change(false);
        return () => Change(true);

        void Change(bool back)
        {
            GameLogic.ModifyAttributes(pet, text, back, true);
            GameLogic.SetEntityDataArgs(pet, Helped, Count, back ? -1 : 1, false);
        }
    }

    private static int Int(string skill, string key) => GameLogic.GetEntityDataArgs<int>(skill, key);

    private static float Float(string skill, string key) => GameLogic.GetEntityDataArgs<float>(skill, key);
}
