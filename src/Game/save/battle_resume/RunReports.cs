using ClientLogic.Data;
using Game.Battle;
using static Game.Save.LocalSave;

namespace Game.Save;

/// <summary>What the server is told of a run: each room and each stage once, also when the run goes on.</summary>
public sealed class RunReports(LocalSave save)
{
    /// <summary>Scenes in which rooms come in any order: only a repetition is left out.</summary>
    private const int FreeOrder = 3;

    /// <summary>Cookies come in kinds, each a reward of its own.</summary>
    private const int CookieKinds = 4600;

    /// <summary>The money that the player takes home; all other is for the hero on his way.</summary>
    private static readonly int[] takenHome =
    [
        Currency.Gold, Currency.KitePaper, Currency.KiteBamboo, Currency.KiteString,
        Currency.CourageMedals, Currency.ChiefMedals, Currency.Pearls, Currency.SeasonLoot,
        Currency.Merit, Currency.Supplies, Currency.Renown,
    ];

    /// <summary>Whether the run goes through chapters: the server follows the rooms of no others.</summary>
    private static bool IsInChapters => GameLogic.Hold.BattleData.isEnterSourceMain();

    public void EnterRoom(bool isFirst, int scene, int room, int stage, int mode, int type, int config, int skills, int god)
    {
        if (!IsInChapters || save.BattleIn is not { } run || save.GetTableRowData("Scene", scene) is not { } row)
            return;
        run.StageType = row.GetInt("StageType", -1);
        if (run.StageType == FreeOrder ? run.SceneStageType3 == room : run.LastSend_StartRoomNum >= room)
            return;
        if (run.StageType == FreeOrder)
            run.SceneStageType3 = room;
        save.base_lg.Game_StartGame(isFirst, scene, type, config, mode, skills, stage, room, god);
        run.LastSend_StartRoomNum = room;
        run.Refresh();
    }

    public void EndStage(bool isWin, int stage, bool isInitMap, bool isWinEnd)
    {
        if (!IsInChapters || save.BattleIn is not { } run || GameLogic.Release.MapCreatorCtrl.GetLevel_main() is not { } map)
            return;
        if (map.StageType == FreeOrder ? run.SceneStageType3End == map.ID : run.LastSend_EndRoomNum >= stage)
            return;
        if (map.StageType == FreeOrder)
            run.SceneStageType3End = map.ID;
        if (isWin)
            AddStageRewards(run);
        var died = 0;
        foreach (var (tier, reached) in run.monster_die_dict)
            if (reached && tier is >= 0 and < 32)
                died |= 1 << tier;
        save.base_lg.Game_EndGame(map.ID, isWin, stage, isInitMap && stage < 1, run.monster_hp_times, died, isWinEnd);
        run.StageType = -1;
        run.LastSend_EndRoomNum = stage;
        run.Refresh();
    }

    public void Leave()
    {
        save.base_lg.Game_GameLeaveGame();
        if (save.BattleIn is not { } run)
            return;
        run.StageType = -1;
        run.Refresh();
    }

    /// <summary>The end of a stage was told. It stays here until the server has answered.</summary>
    public void Await(int stage)
    {
        if (save.BattleIn is not { } run)
            return;
        if (!run.GameEndRequest.Contains(stage))
            run.GameEndRequest.Add(stage);
        run.Refresh();
    }

    public void Answered(int stage) => save.BattleIn?.GameEndRequest.Remove(stage);

    /// <summary>Tells once more what was not answered.</summary>
    public void Repeat()
    {
        foreach (var stage in save.BattleIn?.GameEndRequest ?? [])
            save.base_lg.Game_EndGameReport(stage);
    }

    /// <summary>Ranks the player by how fast he has won the stage.</summary>
    public void RankTime()
    {
        if (save.BattleIn is { } run)
            RankTime(GameLogic.Hold.BattleData.Level_CurrentStage, run.CombatTime);
    }

    public void RankTime(int stage, int time)
    {
        if (save.CharGUID != -1)
            save.Rank_lg.UpdateRankData(new() { RankType = 1, UniqueID = save.CharGUID, SortData = stage, SubSortData = time });
    }

    /// <summary>Adds rewards to those that the end of the run will show.</summary>
    public void Add(params ReadOnlySpan<DGameRunKeyValue> rewards)
    {
        if (save.BattleIn is not { } run)
            return;
        var left = run.CanGetHuoZhongNum;
        foreach (var reward in rewards)
        {
            var type = (int)reward.DataType;
            var key = reward.Key;
            var count = reward.Value;
            if (count < 1 || type is not (0 or 1))
                continue;
            if (type == 0 && key == App.GameConfig.GetValue<int>(Tuning.Tinder))
            {
                left -= run.RewardDataDict.GetValueOrDefault(key)?.count ?? 0;
                if (left < 1)
                    continue;
                count = Math.Min(count, left);
            }
            else if (type == 1 && key == Currency.Cookies)
            {
                key = CookieKinds + count;
                count = 1;
            }
            else if (type == 1 && !takenHome.Contains(key))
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
