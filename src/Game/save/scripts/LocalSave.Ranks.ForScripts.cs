using ClientLogic.Logic;

namespace Game.Save;

/// <summary>The race of the ranks by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>The list and the prize that a window of scripts shows.</summary>
    public PlayerRankData? RankData { get; private set; }

    /// <inheritdoc cref="RankData"/>
    public PlayerRankRewardData? RankRewardData { get; private set; }

    public void InitRankData(PlayerRankData? list) => RankData = list;

    public void InitRankRewardData(PlayerRankRewardData? list) => RankRewardData = list;

    public PlayerRankData? GetRankData() => RankRace.Ranking;

    public void UpdateRankData(int sort) => RankRace.ReportScore(sort);

    public void GetRankReward() => RankRace.TakePrize();

    public int RankSeasonNum => RankRace.Season.Number;
}
