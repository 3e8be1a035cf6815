using ClientLogic.Data;
using Game.Battle;
using static Game.Save.LocalSave;

namespace Game.Save;

/// <summary>Tells the server of a run: of each room and each stage once, also when the run is interrupted and taken up again.</summary>
public sealed class RunReports(LocalSave save)
{
    /// <summary>
    /// The StageType of scenes whose rooms come in any order. Such a room is only left out when it was the last one reported.
    /// </summary>
    private const int FreeOrderStage = 3;

    /// <summary>Kinds of rewards, as the server numbers them.</summary>
    private const int ItemReward = 0, CurrencyReward = 1;

    /// <summary>An amount of cookies is shown as a reward of its own: its id is this number and the amount.</summary>
    private const int CookieRewards = 4600;

    /// <summary>The currencies that the player takes home. The hero spends all others on his way.</summary>
    private static readonly int[] currenciesTakenHome =
    [
        Currency.Gold, Currency.KitePaper, Currency.KiteBamboo, Currency.KiteString,
        Currency.CourageMedals, Currency.ChiefMedals, Currency.Pearls, Currency.SeasonLoot,
        Currency.Merit, Currency.Supplies, Currency.Renown,
    ];

    /// <summary>Whether the run goes through chapters. The server is told of no other rooms.</summary>
    private static bool IsInChapters => GameLogic.Hold.BattleData.isEnterSourceMain();

    /// <summary>Tells the server that the hero has entered a room, if it does not know that yet.</summary>
    public void ReportRoom(bool isFirst, int scene, int room, int stage, int mode, int type, int config, int skills, int god)
    {
        if (!IsInChapters || save.BattleIn is not { } run)
            return;
        if (save.GetTableRowData("Scene", scene) is not { } row)
            return;
        run.StageType = row.GetInt("StageType", -1);
        var isFreeOrder = run.StageType == FreeOrderStage;
        var isReported = isFreeOrder ? run.SceneStageType3 == room : run.LastSend_StartRoomNum >= room;
        if (isReported)
            return;
        if (isFreeOrder)
            run.SceneStageType3 = room;
        save.base_lg.Game_StartGame(isFirst, scene, type, config, mode, skills, stage, room, god);
        run.IsRoomUntold = true;
        run.LastSend_StartRoomNum = room;
        run.Refresh();
    }

    /// <summary>
    /// Whether the room of which the server tells next is won already. It answers in the order in which it was told.
    /// </summary>
    public bool IsToldTooLate => save.BattleIn is { UncountedRooms: [_, ..] };

    /// <summary>Notes that the server has told what there is in the room.</summary>
    public void OnRoomTold()
    {
        if (save.BattleIn is not { IsRoomUntold: true } run)
            return;
        run.IsRoomUntold = false;
        run.Refresh();
    }

    /// <summary>Notes a room whose last monster has died before the server has told what there is in it.</summary>
    public void OnRoomWon(int stage)
    {
        if (save.BattleIn is not { IsRoomUntold: true } run || run.UncountedRooms.Contains(stage))
            return;
        run.UncountedRooms.Add(stage);
        run.Refresh();
    }

    /// <summary>Tells the server that a room is won or lost, if it does not know that yet.</summary>
    public void ReportStageEnd(bool isWin, int stage, bool isInitMap, bool isWinEnd)
    {
        if (!IsInChapters || save.BattleIn is not { } run)
            return;
        if (GameLogic.Release.MapCreatorCtrl.GetLevel_main() is not { } map)
            return;
        var isFreeOrder = map.StageType == FreeOrderStage;
        var isReported = isFreeOrder ? run.SceneStageType3End == map.ID : run.LastSend_EndRoomNum >= stage;
        if (isReported)
            return;
        if (isFreeOrder)
            run.SceneStageType3End = map.ID;
        if (isWin && !isFreeOrder) // such a side room has the number of the room before it
            OnRoomWon(stage);
        if (isWin && !run.IsRoomUntold && !run.UncountedRooms.Contains(stage))
            AddStageRewards(run);
        // The server gets the tiers as bits.
        var deadTiers = 0;
        foreach (var (tier, reached) in run.monster_die_dict)
            if (reached && tier is >= 0 and < 32)
                deadTiers |= 1 << tier;
        save.SetCustomData(PlayerSlot.RoomKills, GameLogic.Hold.BattleData.CountNewKills(run));
        save.base_lg.Game_EndGame(map.ID, isWin, stage, isInitMap && stage < 1, run.monster_hp_times, deadTiers, isWinEnd);
        run.StageType = -1;
        run.LastSend_EndRoomNum = stage;
        GameLogic.Hold.BattleData.KeepKills(run);
        run.Refresh();
    }

    /// <summary>Adds the finds of a room that was won over a broken line. The server tells of them just before it answers to the victory.</summary>
    public void CountLate(int stage)
    {
        if (save.BattleIn is { } run && run.UncountedRooms.Remove(stage))
            Add(save.RunData.PreRewardData.AsSpan());
    }

    public void ReportLeaving()
    {
        save.base_lg.Game_GameLeaveGame();
        if (save.BattleIn is not { } run)
            return;
        run.StageType = -1;
        run.Refresh();
    }

    /// <summary>Notes that the server was told of the end of a stage, until it has answered.</summary>
    public void AwaitAnswer(int stage)
    {
        if (save.BattleIn is not { } run)
            return;
        if (!run.GameEndRequest.Contains(stage))
            run.GameEndRequest.Add(stage);
        run.Refresh();
    }

    public void OnAnswered(int stage)
    {
        if (save.BattleIn is not { } run)
            return;
        var isCounted = run.UncountedRooms.Remove(stage); // still there when the first answer was lost
        if (run.GameEndRequest.Remove(stage) || isCounted)
            run.Refresh();
    }

    /// <summary>Tells the server once more of each stage whose end it has not answered.</summary>
    public void RepeatUnanswered()
    {
        foreach (var stage in save.BattleIn?.GameEndRequest ?? [])
            save.base_lg.Game_EndGameReport(stage);
    }

    /// <summary>Ranks the player by how fast he has won the stage.</summary>
    public void RankByTime()
    {
        if (save.BattleIn is { } run)
            RankByTime(GameLogic.Hold.BattleData.Level_CurrentStage, run.CombatTime);
    }

    public void RankByTime(int stage, int seconds)
    {
        if (save.CharGUID != -1)
            save.Rank_lg.UpdateRankData(new()
            {
                RankType = RankList.Adventure,
                UniqueID = save.CharGUID,
                SortData = stage,
                SubSortData = seconds,
            });
    }

    /// <summary>Adds rewards to those that the end of the run will show.</summary>
    public void Add(params ReadOnlySpan<DGameRunKeyValue> rewards)
    {
        if (save.BattleIn is not { } run)
            return;
        var tinderLeft = run.CanGetHuoZhongNum;
        foreach (var reward in rewards)
        {
            var type = (int)reward.DataType;
            var key = reward.Key;
            var count = reward.Value;
            if (count < 1 || type is not (ItemReward or CurrencyReward))
                continue;
            if (type == ItemReward && key == App.GameConfig.GetValue<int>(Tuning.Tinder))
            {
                tinderLeft -= run.RewardDataDict.GetValueOrDefault(key)?.count ?? 0;
                if (tinderLeft < 1)
                    continue;
                count = Math.Min(count, tinderLeft);
            }
            else if (type == CurrencyReward && key == Currency.Cookies)
            {
                key = CookieRewards + count;
                count = 1;
            }
            else if (type == CurrencyReward && !currenciesTakenHome.Contains(key))
            {
                continue;
            }

            run.AddReward(new(type, key, count));
        }
    }

    private void AddStageRewards(BattleInBase run)
    {
        Add(save.RunData.PreRewardData.AsSpan());
        var monsters = save.RunData.StageMonsterData.PreMonRewardTotalList.AsSpan();
        if (monsters is [var dead, ..])
            for (var tier = 0; tier < dead.RewardList.GetSize(); tier++)
                if (run.monster_die_dict.GetValueOrDefault(tier))
                    Add(dead.RewardList[tier].PreRewardData.AsSpan());
        if (monsters is [_, var hurt, ..])
            for (var step = 0; step < Math.Min(run.monster_hp_times, hurt.RewardList.GetSize()); step++)
                Add(hurt.RewardList[step].PreRewardData.AsSpan());
    }
}
