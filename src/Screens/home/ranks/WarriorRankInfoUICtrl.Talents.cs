using Game.Battle;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Home;

/// <summary>His talents: all that there are, with the points that he has given them.</summary>
public sealed partial class WarriorRankInfoUICtrl
{
    private const int NotLearned = -1;

    [View] private SceneObject CardOneTran = null!, tipsparent = null!;
    [View] private ButtonCtrl tipsCloseBtn = null!;
    [View] private Label tipstitle = null!, tipsDesc = null!;

    private CopiedCells<CardOneCtrl>? cards;
    private CardTip cardTip = null!;

    private void InitTalents()
    {
        cardTip = new(tipsparent, tipsCloseBtn, tipstitle, tipsDesc);
        Singletons.Get<Templates>().Load("UIPanel/CardUI/CardOne", cell =>
        {
            GameTools.SetParentNormal(cell, CardOneTran.Transform);
            cell.SetActive(false);
            cards = new(cell.GetComponent<CardOneCtrl>()!);
        });
    }

    private void UpdateCardPanel()
    {
        var points = mPlayerInfo.RunData.TalentData.AsSpan().ToArray().Where(static talent => talent.Point > 0)
            .GroupBy(static talent => talent.GroupID).ToDictionary(static group => group.Key, static group => group.Last().Point);
        cards?.Show(Save.Talents.Sorted(), (cell, card) =>
        {
            card.level = points.GetValueOrDefault(card.CardID, NotLearned);
            cell.opentips = cardTip.Show;
            cell.InitCard(card, IsOtherPlayer: true, PlanIndex: 1, static _ => 0);
        });
    }
}
