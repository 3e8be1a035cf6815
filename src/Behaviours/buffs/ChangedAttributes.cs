/*
 * Sets or lowers the value of the attribute data passed to OnGoodData, using the hero's skills;
 * the last buff only gives Hold an icon to show and remove.
 */
namespace Game.Battle;

// Buffs that change attributes by as much as the hero's skills say.

public sealed class BuffAlone9017 : BuffAloneBase
{
    /// <summary>
    /// The skill holds a fraction and the attribute a percentage, so 0.25 becomes 25.
    /// </summary>
    protected override void OnGoodData(Goods_goods.GoodData goodData) => goodData.value = 100 * GameLogic.GetEntityDataArgs<float>("SkillAlone1009587", "hitratio");
}

public sealed class BuffAlone9021 : BuffAloneBase
{
    protected override void OnGoodData(Goods_goods.GoodData goodData) => goodData.value -= 100 * (Less("SkillAlone1021027") + Less("SkillAlone1021028"));

    /// <summary>
    /// A negative ratio counts as 0, so neither skill can raise the value.
    /// </summary>
    private static float Less(string skill) => Math.Max(0, GameLogic.GetEntityDataArgs<float>(skill, "hitRatio"));
}

public sealed class BuffAlone9048 : BuffAloneBase
{
    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        // Without a positive slow the value stays as it came.
        if (GameLogic.SelfAttribute.BloodSlow.ValuePercent is > 0 and var slow)
            goodData.value = -slow;
    }
}

/// <summary>The fighter's bullets are slow, and one sees it.</summary>
public sealed class BuffAlone9005 : BuffAloneBase
{
    private const string Icon = "Att_MoveSpeed";

    protected override void OnStart() => Hold(() => m_Entity.AddUIBuffEffect(Icon), () => m_Entity.RemoveUIBuffEffect(Icon));
}
