namespace Game.Battle;

// Buffs whose steps hit as hard as the hero's skills say, and not as hard as their rows say
public sealed class BuffAlone9033() : HeroHitBuff("SkillAlone9000525", "firHitRatio");
public sealed class BuffAlone9042() : HeroHitBuff("SkillAlone1009606", "hitRatio");
public sealed class BuffAlone9044() : HeroHitBuff("SkillAlone9004060", "hitRatio");
public sealed class BuffAlone9052() : HeroHitBuff("SkillAlone9000528", "sustainedDamagePecent");
public sealed class BuffAlone9053() : HeroHitBuff("SkillAlone9000529", "dragonBreathDamagePencent");

// Buffs whose steps hit as hard as their sender says
public sealed class BuffAlone9006 : SentHitBuff;
public sealed class BuffAlone9007 : SentHitBuff;
public sealed class BuffAlone9014 : SentHitBuff;

// Buffs that show each of their hits
public sealed class BuffAlone9029() : HitEffectBuff(effectId: 2000003);
public sealed class BuffAlone9030() : HitEffectBuff(effectId: 2000003);
public sealed class BuffAlone90005041() : HitEffectBuff(effectId: 1000967);

/// <summary>Hits with a part of the hero's attack that one of his skills names.</summary>
public abstract class HeroHitBuff(string skill, string key) : BuffAloneBase
{
    protected override float OnValue(float value)
    {
        var damage = GameLogic.GetHeroAttackBase(Math.Max(0, GetHeroValue(skill, key)));
        return damage > 0 ? -damage : value;
    }
}

/// <summary>Each step is worth exactly what the sender said; below 0 for damage.</summary>
public abstract class SentHitBuff : BuffAloneBase
{
    protected override float OnValue(float value) => GetArgs(0);
}

/// <summary>Each step is worth what the sender said, but the one with which the buff begins is worth nothing.</summary>
public sealed class BuffAlone8007 : SentHitBuff
{
    protected override float OnValue(float value) => IsStarted ? base.OnValue(value) : 0;
}

/// <summary>The sender says how hard it hits, as a number above 0.</summary>
public sealed class BuffAlone9041 : SentHitBuff
{
    protected override float OnValue(float value) => -MathF.Round(base.OnValue(value));
}

/// <summary>The sender says how hard and how often each step hits. A skill of the hero makes the steps hit harder.</summary>
public sealed class BuffAlone1079 : BuffAloneBase
{
    private const string SporeCubSkill = "SkillAlone9000416";

    protected override float OnValue(float value) =>
        -GetArgs(0) * GetArgs(1) * (1 + Math.Max(0, GetHeroValue(SporeCubSkill)));
}

/// <summary>A burst of heat, hotter by a skill of the hero.</summary>
public sealed class BuffAlone10007001 : BuffAloneBase
{
    private const string StokeTheOvenSkill = "SkillAlone1009577";

    protected override float OnValue(float value) => value * (1 + GetHeroValue(StokeTheOvenSkill));
}

/// <summary>Plays an effect on the fighter with each hit.</summary>
public abstract class HitEffectBuff([IdOf("Fx_fx")] int effectId) : BuffAloneBase
{
    protected override void OnHitEntity(EntityBase? entity) => m_Entity.PlayEffect(effectId);
}

/// <summary>Each hit also poisons the fighter.</summary>
public sealed class BuffAlone9034 : BuffAloneBase
{
    private const int PoisonBuff = 1005;

    protected override void OnHitEntity(EntityBase? entity) => GameLogic.SendBuff(m_Entity, GameLogic.Self, PoisonBuff);
}

/// <summary>Hits harder while the fighter is poisoned.</summary>
public sealed class BuffAlone9035() : HitEffectBuff(effectId: 1010512)
{
    private const int PoisonBuff = 1005;
    private const string BitterPillSkill = "SkillAlone1021022";

    protected override float OnValue(float value) =>
        m_Entity.HaveBuff(PoisonBuff)
            ? value * (1 + Math.Max(0, GetHeroValue(BitterPillSkill, "addPoisoningHitPecent")))
            : value;
}

/// <summary>The first step hits harder by a skill of the hero.</summary>
public sealed class BuffAlone9019 : BuffAloneBase
{
    private const string LongWinterSkill = "SkillAlone1009589";

    private float firstBonus;

    protected override float OnValue(float value)
    {
        if (firstBonus != 0)
            return value;
        firstBonus = GetHeroValue(LongWinterSkill);
        return value * (1 + firstBonus);
    }
}

/// <summary>The buff of an enchanted place. Skills of the hero make it hurt more.</summary>
public sealed class BuffAlone9068 : BuffAloneBase
{
    private const string FlowerBedSkill = "SkillAlone9000531";
    private const string DreamyScentSkill = "SkillAlone9004076";

    protected override float OnDataValue(float value) => value - SharedBonus(FlowerBedSkill) - SharedBonus(DreamyScentSkill);

    private static float SharedBonus(string skill) => Math.Max(0, GetHeroValue(skill, "enchantmentExtraDamage"));
}

/// <summary>Poison that bursts with each step; with a skill of the hero it also hits those around.</summary>
public sealed class BuffAlone90005040 : BuffAloneBase
{
    private const int BurstEffect = 10008348, HitEffect = 1000967;
    private const string BadBreathSkill = "SkillAlone9000505";
    private const string LouderBurpSkill = "SkillAlone9004030";

    protected override float OnDataValue(float value) =>
        value - Math.Max(0, GetHeroValue(BadBreathSkill));

    protected override float OnValue(float value)
    {
        var range = GetHeroValue(LouderBurpSkill, "range");
        if (range > 0)
            HitAround(range, (long)value);
        else
            m_Entity.PlayEffect(HitEffect);
        return value;
    }

    private void HitAround(float range, long healthChange)
    {
        var position = m_Entity.position + System.Numerics.Vector3.UnitY;
        if (GameLogic.PlaceArea<SkillAloneAttrGoodBase>(BurstEffect, position, GameLogic.Self, skillLevel: 1, skillType: 0) is not { } area)
            return;
        area.SetCollider(true);
        area.SetRadius(range);
        area.SetEntityBeforehit(healthChange, force: true);
    }
}
