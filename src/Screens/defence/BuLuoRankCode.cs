using Screens.Shared;

namespace Screens.Defence;

/// <summary>The page that lists the players with the most merit.</summary>
public sealed partial class BuLuoRankCode() : DefencePage("排行榜")
{
    [View] private Label RankText = null!, NameText = null!, JinDuText = null!, RewardText = null!, MyRankTitleText = null!;
    [View] private FestivalRankItemInfinity mInfinity = null!;
    [View] private SceneObject mRankCopyItem = null!, MyRankParent = null!;

    private RankPanel ranks = null!;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RankPanel.WriteHeadings(RankText, NameText, JinDuText, RewardText, MyRankTitleText, "战功");
    }

    protected override void OnInit()
    {
        base.OnInit();
        ranks = new(mInfinity, mRankCopyItem, MyRankParent) { ShowsFreePlaces = true };
    }

    protected override void Show(bool isOpening) => ranks.Fill(Edition.Rank, isOpening, lastRank: RankKind.LastRewardedRank(Edition.Rank));
}
