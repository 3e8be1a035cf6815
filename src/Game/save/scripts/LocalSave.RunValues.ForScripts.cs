/*
 * Reads and writes the single values of the run's record, BattleIn, for scripts. Getters answer
 * with a default when there is no record: mostly 0, false or null, but 1 for the level and
 * ResourcesID and true for the gold turn. Writers come in two kinds: those through Keep set a
 * value and then call Refresh on the record, the others set a property or call a method of the
 * record and leave any Refresh to it. Named numbers go to Notes, stage times to Reports and card
 * skills to SettingsStore.
 */
using Game.Battle;

namespace Game.Save;

/// <summary>
/// What a run keeps, by the names that scripts know. Without a record
/// nothing is kept, and the answers are those of a run that has just begun.
/// </summary>
public sealed partial class LocalSave
{
    // What the hero found, chose and learned

    public void BattleIn_UpdateGoldTurn() => Keep(static (run, _) => run.bGoldTurn = true, 0);

    /// <summary>
    /// Offers the skills together with the type of the choice; BattleIn_GetLevelUpSkills and
    /// BattleIn_GetLevelUpType read the two back separately.
    /// </summary>
    public void BattleIn_UpdateLevelUpSkills(int type, List<int> skills) => BattleIn?.SetSkillOffer(type, skills);

    /// <summary>The skills that are still to choose from; null when no choice is open.</summary>
    public List<int>? BattleIn_GetLevelUpSkills() => BattleIn?.levelupskills is { Count: > 0 } skills ? skills : null;

    /// <summary>
    /// Reads the type without looking at the skills, so it does not tell whether a choice is open;
    /// for that, test BattleIn_GetLevelUpSkills for null.
    /// </summary>
    public int BattleIn_GetLevelUpType() => BattleIn?.leveluptype ?? 0;

    public void BattleIn_UpdateLearnSkill(int skill, int level) => BattleIn?.Learn(skill, level);

    /// <summary>
    /// Hands over the caller's own list, with no copy made here, so the caller should not go on
    /// using it for something else.
    /// </summary>
    public void BattleIn_UpdateFirstShop(List<bool> bought) => Keep(static (run, list) => run.firstshopbuy = list, bought);

    /// <summary>
    /// Without a record or a list the answer is a fresh list of two places, neither bought. Changes
    /// to that fresh list are kept nowhere; they have to come back through
    /// BattleIn_UpdateFirstShop.
    /// </summary>
    public List<bool> BattleIn_GetFirstShop() => BattleIn?.firstshopbuy ?? [false, false];

    public void BattleIn_UpdatePotions(int id) => Keep(static (run, potion) => run.AddPotion(potion), id);

    public void BattleIn_UpdateGood(int id) => BattleIn?.AddGood(id);

    public void BattleIn_AddRebornSkill() => BattleIn?.AddRebornSkill();

    public int BattleIn_GetRebornSkill() => BattleIn?.reborn_skill_count ?? 0;

    public void BattleIn_AddRebornUI() => BattleIn?.AddRebornUI();

    public int BattleIn_GetRebornUI() => BattleIn?.reborn_ui_count ?? 0;

    public int BattleIn_GetFixMaxRelornCount() => BattleIn?.FixMaxRelornCount ?? 0;

    /// <summary>
    /// Adds to the stored number instead of replacing it: with 2 stored, a count of 1 makes 3.
    /// </summary>
    public void BattleIn_SetFixMaxRelornCount(int count) => BattleIn?.FixMaxRelornCount += count;

    public List<int>? GetFilterSkill() => BattleIn?.mFilterSkill;

    public void ClearFilterSkill() => BattleIn?.ClearFilterSkill();

    /// <summary>
    /// Calls Refresh on the whole record, not just on the filtered skills, and changes no value
    /// itself.
    /// </summary>
    public void RefreshFilterSkill() => BattleIn?.Refresh();

    /// <param name="cover">Replaces the number instead of adding to it.</param>
    public void BettleIn_SaveCommonBattleValue(string key, int value, bool cover) => Notes[key] = cover ? value : Notes[key] + value;

    /// <summary>
    /// The caller chooses what a missing key is worth here. Adding in
    /// BettleIn_SaveCommonBattleValue starts instead from what the indexer of Notes gives for the
    /// key.
    /// </summary>
    public int BettleIn_GetCommonBattleValue(string key, int defaultValue) => Notes.Get(key, defaultValue);

    public void BettleIn_RemoveCommonBattleValue(string key) => Notes.Forget(key);

    /// <summary>
    /// Stamps the start of a room, with the fraction of the time cut off by the cast.
    /// BattleIn_SmallRoomEnd is its counterpart when the room is over. Without a record the clock
    /// is not even read.
    /// </summary>
    public void BattleIn_SmallRoomBegin() => BattleIn?.RoomBeginTime = (int)TimeAPI.GetTime();

    public void BattleIn_SmallRoomEnd() => BattleIn?.CountTime();

    public void BattleIn_StageGameEnd(bool isWin)
    {
        // Only a won stage is ranked by its time; after a lost one nothing is sent.
        // UpdateRankData_StageTime is the way to rank a given stage and time.
        if (isWin)
            Reports.RankByTime();
    }

    public void UpdateRankData_StageTime(int stage, int time) => Reports.RankByTime(stage, time);

    // What is not the server's business

    /// <summary>These events of a room are the client's own; the server hears of their outcome.</summary>
    public void Game_LuckTurntable(int select_Idx)
    {
    }

    /// <inheritdoc cref="Game_LuckTurntable"/>
    public void Game_Angel(int select_Idx, int SkillID)
    {
    }

    /// <inheritdoc cref="Game_LuckTurntable"/>
    public void Game_Demon(int SkillID)
    {
    }

    /// <inheritdoc cref="Game_LuckTurntable"/>
    public void Game_BuyEquip(int itemID, int itemNum, int PriceType)
    {
    }

    /// <summary>
    /// Kept in the settings and not in the record, so it works without a run. The key joins the
    /// character and the card, as in "12_7" for character 12 and card "7", which keeps the choices
    /// of two characters apart.
    /// </summary>
    public void SetCardSkill(string cid, int skillid) => Singletons.Get<SettingsStore>().Set($"{CharGUID}_{cid}", skillid);

    /// <summary>
    /// True without a record, unlike the other yes-or-no values here, which fall back to false.
    /// BattleIn_UpdateGoldTurn only ever sets it to true.
    /// </summary>
    public bool BattleIn_GetGoldTurn() => BattleIn?.bGoldTurn ?? true;

    /// <summary>
    /// Takes the stage from the battle data and not from the caller. That value is read before Keep
    /// looks for a record, so the battle data must be there even when nothing will be kept.
    /// </summary>
    public void BattleIn_UpdateStage() => Keep(static (run, stage) => run.stage = stage, GameLogic.Hold.BattleData.Level_CurrentStage);

    public List<int>? BattleIn_GetPotions() => BattleIn?.potions;

    /// <summary>Equipment of a run comes from the server, with its end.</summary>
    public void BattleIn_AddEquip(EquipOne equip)
    {
    }

    public float BattleIn_GetExp() => BattleIn?.exp ?? 0;

    /// <summary>
    /// A hero starts at level 1, so 1 and not 0 is the answer without a record.
    /// </summary>
    public int BattleIn_GetLevel() => BattleIn?.level ?? 1;

    /// <summary>
    /// Falls back to 1, whereas the room and the TmxID fall back to 0.
    /// </summary>
    public int BattleIn_GetResourcesID() => BattleIn?.ResourcesID ?? 1;

    // Single numbers

    public void BattleIn_UpdateExp(float value) => Keep(static (run, v) => run.exp = v, value);

    public void BattleIn_UpdateLevel(int value) => Keep(static (run, v) => run.level = v, value);

    /// <summary>
    /// Goes through the record's own UpdateHP, while the two maximums are plain values written by
    /// Keep.
    /// </summary>
    public void BattleIn_UpdateHP(long value) => BattleIn?.UpdateHP(value);

    public long BattleIn_GetHP() => BattleIn?.hp ?? 0;

    public void BattleIn_UpdateMaxHP(long value) => Keep(static (run, v) => run.maxhp = v, value);

    public long BattleIn_GetMaxHP() => BattleIn?.maxhp ?? 0;

    /// <summary>
    /// Separate from maxhp: writing one of the two leaves the other as it was.
    /// </summary>
    public void BattleIn_UpdateMaxHPInit(long value) => Keep(static (run, v) => run.maxhpInit = v, value);

    public long BattleIn_GetMaxHPInit() => BattleIn?.maxhpInit ?? 0;

    public void BattleIn_UpdateRoomID(int value) => Keep(static (run, v) => run.RoomID = v, value);

    public int BattleIn_GetRoomID() => BattleIn?.RoomID ?? 0;

    public void BattleIn_UpdateResourcesID(int value) => Keep(static (run, v) => run.ResourcesID = v, value);

    public void BattleIn_UpdateTmxID(int value) => Keep(static (run, v) => run.TmxID = v, value);

    public int BattleIn_GetTmxID() => BattleIn?.TmxID ?? 0;

    public bool BattleIn_GetRebornRatioalive() => BattleIn?.RebornRatioalive ?? false;

    /// <summary>
    /// Sets the flag without Keep, so no Refresh is called here. The four RebornRatioalive flags
    /// are independent of each other.
    /// </summary>
    public void BattleIn_SetRebornRatioalive(bool value) => BattleIn?.RebornRatioalive = value;

    public bool BattleIn_GetRebornRatioalive2() => BattleIn?.RebornRatioalive2 ?? false;

    public void BattleIn_SetRebornRatioalive2(bool value) => BattleIn?.RebornRatioalive2 = value;

    public bool BattleIn_GetRebornRatioalive3() => BattleIn?.RebornRatioalive3 ?? false;

    public void BattleIn_SetRebornRatioalive3(bool value) => BattleIn?.RebornRatioalive3 = value;

    public bool BattleIn_GetRebornRatioalive4() => BattleIn?.RebornRatioalive4 ?? false;

    public void BattleIn_SetRebornRatioalive4(bool value) => BattleIn?.RebornRatioalive4 = value;

    public bool BattleIn_SkillAlone1000920_IsActive() => BattleIn?.SkillAlone1000920_IsActive ?? false;

    public void BattleIn_SetSkillAlone1000920_IsActive(bool value) => BattleIn?.SkillAlone1000920_IsActive = value;

    public bool BattleIn_SkillAlone1000920Remove_IsActive() => BattleIn?.SkillAlone1000920Remove_IsActive ?? false;

    public void BattleIn_SetSkillAlone1000920Remove_IsActive(bool value) => BattleIn?.SkillAlone1000920Remove_IsActive = value;

    public int BettleIn_GetEffect1002000RoomNum() => BattleIn?.Effect1002000RoomNum ?? 0;

    public void BettleIn_SaveEffect1002000RoomNum(int value) => BattleIn?.Effect1002000RoomNum = value;

    /// <summary>
    /// Reads Effect1003000RoomNum, the number that BettleIn_SaveEffect1003000RoomNum writes, though
    /// the digits in the two names differ.
    /// </summary>
    public int BettleIn_GetEffect10003000RoomNum() => BattleIn?.Effect1003000RoomNum ?? 0;

    public void BettleIn_SaveEffect1003000RoomNum(int value) => BattleIn?.Effect1003000RoomNum = value;

    public int BettleIn_GetEffect1021005RoomNum() => BattleIn?.Effect1021005RoomNum ?? 0;

    public void BettleIn_SaveEffect1021005RoomNum(int value) => BattleIn?.Effect1021005RoomNum = value;

    /// <summary>
    /// A number of its own beside Effect1021005RoomNum; the two are saved and read separately.
    /// </summary>
    public int BettleIn_GetEffect1021005Num() => BattleIn?.Effect1021005Num ?? 0;

    public void BettleIn_SaveEffect1021005Num(int value) => BattleIn?.Effect1021005Num = value;

    public int BettleIn_GetEffect9003012RoomNum() => BattleIn?.Effect9003012RoomNum ?? 0;

    public void BettleIn_SaveEffect9003012RoomNum(int value) => BattleIn?.Effect9003012RoomNum = value;

    public int BettleIn_GetWolfEquipAngryNum() => BattleIn?.WolfEquipAngryNum ?? 0;

    public void BettleIn_SaveWolfEquipAngryNum(int value) => BattleIn?.WolfEquipAngryNum = value;

    public bool BettleIn_GetSpringEffectHaveUse() => BattleIn?.SpringEffectHaveUse ?? false;

    public void BettleIn_SaveSpringEffectHaveUse(bool value) => BattleIn?.SpringEffectHaveUse = value;

    public int BettleIn_GetDropHpBallNum() => BattleIn?.DropHpBallNum ?? 0;

    /// <summary>
    /// Written through Keep, so Refresh follows, unlike for the effect numbers above.
    /// </summary>
    public void BettleIn_SaveDropHpBallNum(int value) => Keep(static (run, v) => run.DropHpBallNum = v, value);

    /// <summary>
    /// Writes one value into the record and then calls Refresh on it; without a record it does
    /// neither. The value travels as a parameter, which lets callers pass static lambdas that
    /// capture nothing.
    /// </summary>
    private void Keep<T>(Action<BattleInBase, T> write, T value)
    {
        // The record is taken once, so the write and the Refresh are sure to reach the same
        // object.
        if (BattleIn is not { } run)
            return;
        write(run, value);
        // Has to follow the write, or Refresh would still find the old value.
        run.Refresh();
    }
}
