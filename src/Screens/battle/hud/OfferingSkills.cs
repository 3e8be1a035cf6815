using Game.Battle;

namespace Screens.Battle;

/// <summary>Two skills of wonder that make more of the offerings a room gives.</summary>
internal static class OfferingSkills
{
    private const int Skill9900009ID = 9900009, Skill9900010ID = 9900010;
    private const float HealPerPiece = 0.02f;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <param name="first">The offerings that were dropped; those that are kept for good are the second.</param>
    public static void OnDrop(int first, int second)
    {
        if (GameLogic.Self is not { } hero)
            return;
        if (hero.IsSkillActive(Skill9900009ID))
            Skill9900009DropGoldHPRecover(hero, first, second);
        if (first > 0 && hero.IsSkillActive(Skill9900010ID))
            Skill9900010DropGold();
    }

    private static void Skill9900009DropGoldHPRecover(EntityHero hero, int first, int second)
    {
        Skill9900009(hero,
            first + Map.GetExtrasGoldNum(Currency.Offerings, first) + Map.GetExtrasGoldNum2(Currency.Offerings, first),
            "value2");
        Skill9900009(hero, second + Map.GetExtrasGoldNum(Currency.Offerings, second), "value1");
    }

    private static void Skill9900010DropGold() =>
        Map.AddWonderfulValue(GameLogic.GetEntityDataArgs<int>($"SkillAlone{Skill9900010ID}", "value"), showTip: true);

    /// <summary>They heal, and fill the gauge.</summary>
    private static void Skill9900009(EntityHero hero, int amount, string wonder)
    {
        if (amount < 1)
            return;
        if (hero.m_EntityData.HealAloud(amount * HealPerPiece) is not 0 and var healed)
            GameLogic.ShowTextChange(Text("奇遇转化提示", amount, healed), Color.White, HitType.SkillTips);
        Map.AddWonderfulValue(GameLogic.GetEntityDataArgs<int>($"SkillAlone{Skill9900009ID}", wonder), showTip: true);
    }
}
