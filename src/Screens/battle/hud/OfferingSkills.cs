using Game.Battle;

namespace Screens.Battle;

/// <summary>Two skills of wonder that turn the offerings of a room into health and into points of the gauge.</summary>
internal static class OfferingSkills
{
    private const int HealingSkill = 9900009, GaugeSkill = 9900010;

    /// <summary>How much an offering heals, in percent of the full health.</summary>
    private const float HealPercentPerOffering = 0.02f;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <param name="runOfferings">The offerings that were dropped for this run.</param>
    /// <param name="keptOfferings">The offerings that are kept for good.</param>
    public static void OnDrop(int runOfferings, int keptOfferings)
    {
        if (GameLogic.Self is not { } hero)
            return;
        if (hero.IsSkillActive(HealingSkill))
        {
            var extras = Map.GetExtrasGoldNum(Currency.Offerings, runOfferings) + Map.GetExtrasGoldNum2(Currency.Offerings, runOfferings);
            HealFor(hero, runOfferings + extras, "value2");
            HealFor(hero, keptOfferings + Map.GetExtrasGoldNum(Currency.Offerings, keptOfferings), "value1");
        }

        if (runOfferings > 0 && hero.IsSkillActive(GaugeSkill))
            FillGauge(GaugeSkill, "value");
    }

    /// <summary>Heals the hero for some offerings, and fills the gauge of wonder.</summary>
    /// <param name="argument">The argument of the skill that says by how much the gauge is filled.</param>
    private static void HealFor(EntityHero hero, int offerings, string argument)
    {
        if (offerings < 1)
            return;
        var healedLife = hero.m_EntityData.HealWithTip(offerings * HealPercentPerOffering);
        if (healedLife != 0)
            GameLogic.ShowTextChange(Text("奇遇转化提示", offerings, healedLife), Color.White, HitType.SkillTips);
        FillGauge(HealingSkill, argument);
    }

    private static void FillGauge(int skill, string argument) =>
        Map.AddWonderfulValue(GameLogic.GetEntityDataArgs<int>($"SkillAlone{skill}", argument), showTip: true);
}
