using ClientLogic.Logic;
using Game.Battle;

namespace Game.Save;

/// <summary>The season's rank list, and the reward of its last place.</summary>
public sealed partial class LocalSave
{
    private const byte Season = (byte)RANK_TYPE.RANK_PLAYER_RACE;

    /// <summary>The list and the reward that the window of the season shows.</summary>
    public PlayerRankData? RankData { get; private set; }

    public PlayerRankRewardData? RankRewardData { get; private set; }

    /// <summary>The season that the player has seen last.</summary>
    public int RankSeasonNum;

    /// <summary>Null until the server has told it.</summary>
    public PlayerRankData? GetRankData() => Rank_lg.GetRank(Season);

    public void InitRankData(PlayerRankData? list) => RankData = list;

    public void InitRankRewardData(PlayerRankRewardData? list) => RankRewardData = list;

    /// <summary>Tells how far the last run has come: the chapter in thousands, and the room.</summary>
    public void UpdateRankData(int sort)
    {
        if (CharGUID != -1)
            Rank_lg.UpdateRankData(new() { RankType = Season, UniqueID = CharGUID, SortData = sort });
    }

    /// <summary>Whether the season has ended well for the player, and waits to be paid.</summary>
    public bool HasSeasonReward() => RankSeason.At(TimeAPI.GetTime(), GetServerOpenTime()).IsOver
        && Rank_lg.GetRankReward(Season)?.RewardData is { } rewards && !rewards.IsEmpty() && rewards[0].IsValid() && rewards[0].Rewarded == 0;

    /// <summary>Claims what the player's place in the season brings.</summary>
    public void GetRankReward() => base_lg.GetRankReward_Request(Season);

    /// <summary>Asks for what was gathered while the player was away.</summary>
    public void Request_OfflineReward() => base_lg.Item_GetOfflineReward(GetBabyTotalLevel(), (int)(GameLogic.Release?.MapCreatorCtrl?.GetBabyLevelGold() ?? 0));
}
