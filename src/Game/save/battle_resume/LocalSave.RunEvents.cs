/*
 * Writes the hero's finds, choices and counters into mBattleIn, the run's record, and reads them
 * back for battle code. Most changes of game state go through Keep, which writes and then
 * refreshes the record; the room clock and the revival sum are only assigned. The clock has an
 * order: BattleIn_SmallRoomBegin, BattleIn_SmallRoomEnd, then BattleIn_StageGameEnd, which ranks
 * the summed time of a won stage.
 */
using Game.Battle;

namespace Game.Save;

/// <summary>What the hero found, chose and learned in a run.</summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// The 0 is a filler, since Keep wants a value; the flag is only ever switched on here.
    /// </summary>
    public void BattleIn_UpdateGoldTurn() => Keep(static (run, _) => run.bGoldTurn = true, 0);

    /// <summary>
    /// Type and skills are replaced in one write, so a refresh cannot catch a new type with old
    /// skills.
    /// </summary>
    public void BattleIn_UpdateLevelUpSkills(int type, List<int> skills) =>
        Keep(static (run, choice) => (run.leveluptype, run.levelupskills) = choice, (type, (List<int>?)skills));

    /// <summary>The skills that are still to choose from; null when no choice is open.</summary>
    public List<int>? BattleIn_GetLevelUpSkills() => mBattleIn?.levelupskills is { Count: > 0 } skills ? skills : null;

    /// <summary>
    /// This does not tell whether a choice is open: the type stays when the list is empty, so ask
    /// BattleIn_GetLevelUpSkills for that.
    /// </summary>
    public int BattleIn_GetLevelUpType() => mBattleIn?.leveluptype ?? 0;

    /// <summary>The sleeping god may grant the same wishes again.</summary>
    public void ForgetWishes() => Keep(static (run, none) => (run.mGodWishDict, run.mGodWishChildID) = ([], none), -1);

    public void BattleIn_UpdateLearnSkill(int skill, int level) => Keep(static (run, learned) => run.learnskills[learned.skill] = learned.level, (skill, level));

    public void BattleIn_UpdateFirstShop(List<bool> bought) => Keep(static (run, list) => run.firstshopbuy = list, bought);

    /// <summary>
    /// Without a stored list the caller gets a new one, so changes to it last only if passed to
    /// BattleIn_UpdateFirstShop.
    /// </summary>
    public List<bool> BattleIn_GetFirstShop() => mBattleIn?.firstshopbuy ?? [false, false];

    public void BattleIn_UpdatePotions(int id) => Keep(static (run, potion) => run.AddPotion(potion), id);

    public void BattleIn_UpdateGood(int id) => Keep(static (run, good) => run.goodids.Add(good), id);

    public void BattleIn_AddRebornSkill() => mBattleIn?.AddRebornSkill();

    public int BattleIn_GetRebornSkill() => mBattleIn?.reborn_skill_count ?? 0;

    public void BattleIn_AddRebornUI() => mBattleIn?.AddRebornUI();

    public int BattleIn_GetRebornUI() => mBattleIn?.reborn_ui_count ?? 0;

    public int BattleIn_GetFixMaxRelornCount() => mBattleIn?.FixMaxRelornCount ?? 0;

    /// <summary>Adds revivals.</summary>
    public void BattleIn_SetFixMaxRelornCount(int count)
    {
        if (mBattleIn is { } run)
            run.FixMaxRelornCount += count;
    }

    public List<int>? GetFilterSkill() => mBattleIn?.mFilterSkill;

    public void ClearFilterSkill() => mBattleIn?.ClearFilterSkill();

    public void RefreshFilterSkill() => mBattleIn?.Refresh();

    /// <summary>Counts under a name that skills, events and rooms choose themselves.</summary>
    /// <param name="cover">Replaces the count instead of adding to it.</param>
    public void BettleIn_SaveCommonBattleValue(string key, int value, bool cover)
    {
        if (mBattleIn is not { } run)
            return;
        // A missing name counts as 0. With 2 stored, a value of 3 gives 5, or 3 with cover.
        run.CommonBattleValue[key] = cover ? value : run.CommonBattleValue.GetValueOrDefault(key) + value;
        run.Refresh();
    }

    public int BettleIn_GetCommonBattleValue(string key, int defaultValue) => mBattleIn?.CommonBattleValue.GetValueOrDefault(key, defaultValue) ?? defaultValue;

    public void BettleIn_RemoveCommonBattleValue(string key)
    {
        // Refreshes only if the name was there; without a record the comparison with true fails.
        if (mBattleIn?.CommonBattleValue.Remove(key) == true)
            mBattleIn.Refresh();
    }

    public void BattleIn_SmallRoomBegin()
    {
        if (mBattleIn is { } run)
            run.RoomBeginTime = (int)TimeAPI.GetTime();
    }

    public void BattleIn_SmallRoomEnd()
    {
        // The start is not reset, so each end needs its own begin: from 100 to 130 adds 30.
        if (mBattleIn is { } run)
            run.CombatTime += (int)TimeAPI.GetTime() - run.RoomBeginTime;
    }

    public void BattleIn_StageGameEnd(bool isWin)
    {
        if (isWin && mBattleIn is { } run)
            UpdateRankData_StageTime(GameLogic.Hold.BattleData.Level_CurrentStage, run.CombatTime);
    }

    /// <summary>Ranks players by how fast they were.</summary>
    public void UpdateRankData_StageTime(int stage, int time)
    {
        // A CharGUID of -1 sends nothing to the ranking.
        if (CharGUID != -1)
            Rank_lg.UpdateRankData(new() { RankType = 1, UniqueID = CharGUID, SortData = stage, SubSortData = time });
    }
}
