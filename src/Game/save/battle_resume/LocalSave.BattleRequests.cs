/*
 * Tells the server when a room is entered and when a stage ends, and gathers the rewards of the
 * run. Game_StartGame and Game_EndGame go on only in the chapters and with a record, then compare
 * with what was sent last and drop a repetition. For a won stage AddStageRewards passes the
 * prepared rewards through UpdateBattleReward into RewardDataDict before the report goes out. The
 * marks of what was sent live in the record, so they must be written together with the report.
 */
using ClientLogic.Data;
using Game.Battle;

namespace Game.Save;

/// <summary>What the server is told of a battle: each room and each stage once, also when a run goes on.</summary>
public sealed partial class LocalSave
{
    /// <summary>Scenes in which rooms come in any order: only a repetition is left out.</summary>
    private const int FreeOrder = 3;

    /// <summary>Fine food comes in kinds, each a reward of its own.</summary>
    private const int FineFood = 46, FineFoodKinds = 4600;

    public bool PlayerCanAttack { get; set; } = true;

    /// <summary>The server follows the rooms of chapters only.</summary>
    private static bool IsInChapters => GameLogic.Hold.BattleData.isEnterSourceMain();

    public void Game_StartGame(bool isfirst, int scene_id, int roomID, int stage_id, int is_elite, int room_type, int room_config_key, int skill_reward_factor, int god)
    {
        if (!IsInChapters || mBattleIn is not { } run || GetTableRowData("Scene", scene_id) is not { } scene)
            return;
        // Set before the check for a repetition, so the type is also known when the run goes on in
        // a room that was already reported.
        run.StageType = scene.GetInt("StageType", -1);
        // Rooms in order are compared by number: after room 5, rooms 4 and 5 are dropped and 6
        // passes. In free order 4 may follow 5, and just the same ID again is dropped.
        if (run.StageType == FreeOrder ? run.SceneStageType3 == roomID : run.LastSend_StartRoomNum >= roomID)
            return;
        if (run.StageType == FreeOrder)
            run.SceneStageType3 = roomID;
        base_lg.Game_StartGame(isfirst, scene_id, room_type, room_config_key, is_elite, skill_reward_factor, stage_id, roomID, god);
        run.LastSend_StartRoomNum = roomID;
        run.Refresh();
    }

    public void Game_EndGame(bool isWin, int stageNum, bool init_map, bool is_win_end)
    {
        if (!IsInChapters || mBattleIn is not { } run || GameLogic.Release.MapCreatorCtrl.GetLevel_main() is not { } map)
            return;
        // Must stand before the rewards are added, or a stage that is ended twice would pay twice.
        if (map.StageType == FreeOrder ? run.SceneStageType3End == map.ID : run.LastSend_EndRoomNum >= stageNum)
            return;
        if (map.StageType == FreeOrder)
            run.SceneStageType3End = map.ID;
        if (isWin)
            AddStageRewards(run);
        var died = 0;
        // Packs the tiers reached into bits: tiers 0 and 2 give 1 + 4 = 5. An int shift takes its
        // count modulo 32, so without the range check tier 32 would set the bit of tier 0.
        foreach (var (tier, reached) in run.monster_die_dict)
            if (reached && tier is >= 0 and < 32)
                died |= 1 << tier;
        base_lg.Game_EndGame(map.ID, isWin, stageNum, init_map && stageNum < 1, run.monster_hp_times, died, is_win_end);
        run.StageType = -1;
        run.LastSend_EndRoomNum = stageNum;
        run.Refresh();
    }

    /// <summary>Adds rewards to those that the end of the run will show.</summary>
    public void UpdateBattleReward(params ReadOnlySpan<DGameRunKeyValue> list)
    {
        if (mBattleIn is not { } run)
            return;
        var left = run.CanGetHuoZhongNum;
        foreach (var reward in list)
        {
            // Copied because both key and count may change below: fine food with a count of 3
            // becomes key 4603 with a count of 1.
            var (type, key, count) = ((int)reward.DataType, reward.Key, reward.Value);
            if (count < 1 || type is not (0 or 1))
                continue;
            if (type == 0 && key == App.GameConfig.GetValue<int>(Tuning.Tinder))
            {
                left -= run.RewardDataDict.GetValueOrDefault(key)?.count ?? 0;
                if (left < 1)
                    continue;
                count = Math.Min(count, left);
            }
            else if (type == 1 && key == FineFood)
            {
                (key, count) = (FineFoodKinds + count, 1);
            }
            else if (type == 1 && key is not (3 or 20 or 21 or 22 or 28 or 29 or 32 or 40 or 42 or 43 or 44))
            {
                continue;
            }

            AddBattleReward(new(type, key, count));
        }

        run.Refresh();
    }

    /// <summary>
    /// Sums the counts under one id, so 2 and then 3 give 5, while the other fields of the first
    /// entry stay. Refresh is left to the caller.
    /// </summary>
    public void AddBattleReward(RewardData reward)
    {
        if (mBattleIn?.RewardDataDict is { } known)
            known[reward.id] = known.TryGetValue(reward.id, out var before) ? before with { count = before.count + reward.count } : reward;
    }

    public void Game_GameLeaveGame()
    {
        base_lg.Game_GameLeaveGame();
        if (mBattleIn is not { } run)
            return;
        run.StageType = -1;
        run.Refresh();
    }

    public void Game_GetReward(int stageNum) => base_lg.Game_EndGameGetReward(stageNum);

    public void Game_Relive(int section, int child_section) => base_lg.Game_Relive(section, child_section);

    /// <summary>
    /// Kills are paid by tier, as monster_die_dict marks them, but monster_hp_times is a number of
    /// steps: 3 pays the entries 0, 1 and 2. A list that is missing pays nothing.
    /// </summary>
    private void AddStageRewards(BattleInBase run)
    {
        UpdateBattleReward(RunData.PreRewardData.AsSpan());
        var monsters = RunData.StageMonsterData.PreMonRewardTotalList.AsSpan();
        if (monsters is [var dead, ..])
            for (var tier = 0; tier < dead.RewardList.GetSize(); tier++)
                if (run.monster_die_dict.GetValueOrDefault(tier))
                    UpdateBattleReward(dead.RewardList[tier].PreRewardData.AsSpan());
        if (monsters is [_, var hurt, ..])
            for (var step = 0; step < Math.Min(run.monster_hp_times, hurt.RewardList.GetSize()); step++)
                UpdateBattleReward(hurt.RewardList[step].PreRewardData.AsSpan());
    }
}
