using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>
/// The player's part in the race of the ranks. At the end of each <see cref="RankSeason"/> the best places bring rewards.
/// </summary>
public sealed class RankRace(LocalSave save)
{
    private const byte Race = (byte)RANK_TYPE.RANK_PLAYER_RACE;

    public RankSeason Season => RankSeason.At(TimeAPI.GetTime(), save.GetServerOpenTime());

    /// <summary>The places of the present season; null until the server has sent them.</summary>
    public PlayerRankData? Ranking => save.Rank_lg.GetRank(Race);

    /// <summary>The reward for the player's last place; null when he had none.</summary>
    public PDRankRewardInfo? Prize
    {
        get
        {
            var prizes = save.Rank_lg.GetRankReward(Race)?.RewardData;
            return prizes?.IsEmpty() == false && prizes[0].IsValid() ? prizes[0] : null;
        }
    }

    public void TakePrize() => save.base_lg.GetRankReward_Request(Race);

    public void AskForRanking() => save.Rank_lg.Rank_Request(Race);

    /// <summary>Tells the server how far the last run has come.</summary>
    /// <param name="score">The chapter in thousands, and the room.</param>
    public void ReportScore(int score)
    {
        if (save.CharGUID != -1)
            save.Rank_lg.UpdateRankData(new() { RankType = Race, UniqueID = save.CharGUID, SortData = score });
    }
}
