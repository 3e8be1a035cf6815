using Screens.Tribe;

namespace Screens.Home;

/// <summary>All talents, with the points that the other player has spent on each.</summary>
public sealed partial class WarriorRankInfoUICtrl
{
    private const int UnlearnedLevel = -1;

    [View] private SceneObject CardOneTran = null!, tipsparent = null!;
    [View] private ButtonCtrl tipsCloseBtn = null!;
    [View] private Label tipstitle = null!, tipsDesc = null!;

    private TalentCards cards = null!;

    private void UpdateCardPanel()
    {
        var points = PlayerInfo.RunData.TalentData.AsSpan().ToArray()
            .Where(static talent => talent.Point > 0)
            .GroupBy(static talent => talent.GroupID)
            .ToDictionary(static group => group.Key, static group => group.Last().Point);
        cards.Show((cell, card) =>
        {
            card.level = points.GetValueOrDefault(card.CardID, UnlearnedLevel);
            cell.InitCard(card, isOtherPlayer: true, planIndex: 1, static _ => 0);
        });
    }
}
