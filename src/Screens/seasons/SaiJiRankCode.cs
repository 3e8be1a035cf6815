using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A ranking of a season, with the player's own place.</summary>
public abstract partial class SeasonRanks : SeasonPage
{
    [View] private Label TitleText2 = null!, RankText = null!, NameText = null!,
        JiFenText = null!, RewardText = null!, mRankTitleText = null!;
    [View] private SceneObject RankCopyItem = null!, mRankTran = null!;
    [View] private FestivalRankItemInfinity mInfinity = null!;

    private RankPanel ranks = null!;

    protected abstract int RankType { get; }

    /// <summary>Whether places that nobody holds are shown too, down to the last one that counts.</summary>
    protected virtual bool ShowsFreePlaces => false;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        TitleText2.Text = Text("排行榜");
        RankPanel.WriteHeadings(RankText, NameText, JiFenText, RewardText, mRankTitleText);
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Body is int type && type == RankType)
            Refresh();
    }

    protected override void OnInit()
    {
        base.OnInit();
        ranks = new(mInfinity, RankCopyItem, mRankTran) { ShowsFreePlaces = ShowsFreePlaces };
    }

    protected override void Fill(bool isOpening) =>
        ranks.Fill(RankType, isOpening, lastRank: ShowsFreePlaces ? RankKind.LastRewardedRank(RankType) : -1);
}

/// <summary>Lists the players with the most points of a season.</summary>
public class SaiJiRankCode : SeasonRanks
{
    protected override EventPage PageInfo => new(Edition.Season);

    protected override int RankType => Edition.Rank;
}

public sealed class SaiJiRank2Code : SaiJiRankCode;

/// <summary>Lists the players with the highest tally once the eve is over.</summary>
public sealed class SaiJiQianXiRankCode : SeasonRanks
{
    protected override EventPage PageInfo =>
        new(Edition.Eve, ClaimsEvent: Edition.EveLoot) { RunningText = "前夕剩余时间：%s1", ClaimingText = "领奖剩余时间：%s1" };

    protected override int RankType => Edition.EveRank;

    protected override bool ShowsFreePlaces => true;
}
