namespace Game.Battle;

// Buffs that change attributes by as much as the hero's skills or their senders say. Skills and senders count in per cent, attributes in
// hundredths of a per cent.

public sealed class BuffAlone1000300() : BoostedBuff(static hero => hero.ExtraTrapHitted);
public sealed class BuffAlone1000405 : BuffAlone1000404;
public class BuffAlone1000404() : BoostedBuff(static hero => hero.ExtraMoveSpeed);

/// <summary>Changes attributes by more than its row says: the hero's skills add a part.</summary>
public abstract class BoostedBuff(Func<EntityData, float> extraRatio) : BuffAloneBase
{
    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        if (GameLogic.Self is { } hero)
            goodData.value += (long)(goodData.value * extraRatio(hero.m_EntityData));
    }
}

/// <summary>Changes attributes by as much as a skill of the hero says.</summary>
public sealed class BuffAlone9017 : BuffAloneBase
{
    private const string AfterTheStormSkill = "SkillAlone1009587";

    protected override void OnGoodData(Goods_goods.GoodData goodData) =>
        goodData.value = 100 * GetHeroValue(AfterTheStormSkill);
}

/// <summary>Lowers attributes by as much as two skills of the hero say together.</summary>
public sealed class BuffAlone9021 : BuffAloneBase
{
    private const string HeavyHeartSkill = "SkillAlone1021027";
    private const string AutumnFurySkill = "SkillAlone1021028";

    protected override void OnGoodData(Goods_goods.GoodData goodData) =>
        goodData.value -= 100 * (SharedReduction(HeavyHeartSkill) + SharedReduction(AutumnFurySkill));

    private static float SharedReduction(string skill) => Math.Max(0, GetHeroValue(skill, "hitRatio"));
}

/// <summary>Lowers attributes by as much as the player's own attributes say.</summary>
public sealed class BuffAlone9048 : BuffAloneBase
{
    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        var slowness = GameLogic.SelfAttribute.BloodSlow.ValuePercent;
        if (slowness > 0)
            goodData.value = -slowness;
    }
}

/// <summary>Changes attributes by as much as its sender says.</summary>
public sealed class BuffAlone8010 : BuffAloneBase
{
    protected override void OnGoodData(Goods_goods.GoodData goodData) => goodData.value = 100 * GetArgs(0);
}

/// <inheritdoc cref="BuffAlone8010"/>
public sealed class BuffAlone1075 : BuffAloneBase
{
    protected override void OnGoodData(Goods_goods.GoodData goodData) =>
        goodData.value = GetArgs(1) != 0 ? 100 * GetArgs(1) : goodData.value;
}

/// <summary>Slows the fighter down: by as much as the sender says, else by as much as its row says.</summary>
public sealed class BuffAlone1101 : BuffAloneBase
{
    protected override bool IsReusable => true;

    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        if (goodData.goodType == "MoveSpeed%" && GetArgs(0) != 0)
            goodData.value = 100 * GetArgs(0);
    }
}

/// <summary>The fighter's bullets are slow; an icon says so.</summary>
public sealed class BuffAlone9005 : BuffAloneBase
{
    private const string Icon = "Att_MoveSpeed";

    protected override void OnStart() => Hold(() => m_Entity.AddUIBuffEffect(Icon), () => m_Entity.RemoveUIBuffEffect(Icon));
}
