using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>The player in the race of the ranks, whose places pay at the end of each <see cref="RankSeason"/>.</summary>
public sealed class RankRace(LocalSave save)
{
    private const byte Race = (byte)RANK_TYPE.RANK_PLAYER_RACE;

    public RankSeason Season => RankSeason.At(TimeAPI.GetTime(), save.GetServerOpenTime());

    /// <summary>Null until the server has told it.</summary>
    public PlayerRankData? Places => save.Rank_lg.GetRank(Race);

    /// <summary>What the player's last place brings; null without one.</summary>
    public PDRankRewardInfo? Prize
    {
        get
        {
            var prizes = save.Rank_lg.GetRankReward(Race)?.RewardData;
            return prizes?.IsEmpty() == false && prizes[0].IsValid() ? prizes[0] : null;
        }
    }

    /// <summary>Whether the season has ended well for the player, and waits to be paid.</summary>
    public bool HasPrize() => Season.IsOver && Prize is { Rewarded: 0 };

    public void TakePrize() => save.base_lg.GetRankReward_Request(Race);

    public void AskPlaces() => save.Rank_lg.Rank_Request(Race);

    /// <summary>Tells how far the last run has come: the chapter in thousands, and the room.</summary>
    public void Tell(int score)
    {
        if (save.CharGUID != -1)
            save.Rank_lg.UpdateRankData(new() { RankType = Race, UniqueID = save.CharGUID, SortData = score });
    }
}
