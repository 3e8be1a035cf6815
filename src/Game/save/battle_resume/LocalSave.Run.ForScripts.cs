/*
 * Offers the state of a run under flat names and passes most calls on to helpers such as
 * Resumption, Reports, Prepared, DoorSkills, RoomChance and Notes. The rest reads or writes the
 * record in BattleIn directly. Getters replace a missing record with a fixed answer, and setters
 * then drop the value without an error. Writes take two paths: those through Keep call Refresh
 * after the change, while plain assignments to BattleIn do not. Whoever adds a setter has to
 * choose between them.
 */
using ClientLogic.Data;
using Game.Battle;
using Game.Services;

namespace Game.Save;

/// <summary>The record of the run, and the rules beside it, by the names that scripts know. Without a record nothing is kept, and the answers are those of a run that has just begun.</summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// The same object as BattleIn, not a copy, so a change made through it reaches the record
    /// itself.
    /// </summary>
    public BattleInBase? mBattleIn => BattleIn;

    // Whether a run can be taken up again, and how

    public int BattleIn_Mode => Resumption.Mode;

    public bool BattleIn_In => Resumption.IsOffered;

    public bool IsCanContineGame() => Resumption.IsKnown;

    public bool IsNeedShowTips() => Resumption.IsInLastWeek;

    public bool BattleIn_GetIn(bool force_clear_battle_data) => Resumption.IsDue(force_clear_battle_data);

    public void BattleIn_InitInternal() => Resumption.Load();

    public void BattleIn_CheckInit() => Resumption.Find();

    public void BattleIn_Init() => Resumption.Begin();

    /// <summary>
    /// Differs from BattleIn_Init in its check alone: that one calls Begin also while there is no
    /// record, this one then does nothing.
    /// </summary>
    public void BattleIn_InGame()
    {
        if (BattleIn is not null)
            Resumption.Begin();
    }

    public void BattleIn_DeInit() => Resumption.Forget();

    /// <summary>
    /// Changes the mark of an existing record and creates none, so a call before the record is
    /// loaded has no effect.
    /// </summary>
    public void BattleIn_SetHaveBattle(bool have) => BattleIn?.SetHaveBattle(have);

    public void BattleIn_UpdateIn() => Resumption.End();

    public void BattleIn_Check() => Resumption.GoOn();

    public void BattleIn_Restore() => Resumption.Restore();

    // What the server is told

    public void Game_StartGame(bool isfirst, int scene_id, int roomID, int stage_id, int is_elite, int room_type, int room_config_key, int skill_reward_factor, int god) =>
        Reports.EnterRoom(isfirst, scene_id, roomID, stage_id, is_elite, room_type, room_config_key, skill_reward_factor, god);

    public void Game_EndGame(bool isWin, int stageNum, bool init_map, bool is_win_end) => Reports.EndStage(isWin, stageNum, init_map, is_win_end);

    public void Game_GameLeaveGame() => Reports.Leave();

    /// <summary>
    /// Goes straight to the server layer without looking at the record, so it is sent also when
    /// there is none. Game_Relive does the same.
    /// </summary>
    public void Game_GetReward(int stageNum) => base_lg.Game_EndGameGetReward(stageNum);

    public void Game_Relive(int section, int child_section) => base_lg.Game_Relive(section, child_section);

    public void BattleIn_AddGameEnd(int stageNum) => Reports.Await(stageNum);

    public void BattleIn_RemoveGameEnd(int stageNum) => Reports.Answered(stageNum);

    public void BattleIn_ReRequest() => Reports.Repeat();

    public void UpdateBattleReward(params ReadOnlySpan<DGameRunKeyValue> list) => Reports.Add(list);

    /// <summary>
    /// Hands over one finished reward, whereas UpdateBattleReward takes server entries. Without a
    /// record the reward is dropped.
    /// </summary>
    public void AddBattleReward(RewardData reward) => BattleIn?.AddReward(reward);

    // What the run will give

    public List<DGameRunKeyValue> PreRewardData => Prepared.All;

    public List<RewardData> PreRewardList => Prepared.Items;

    public Dictionary<int, int> DropGoldDict => Prepared.Money;

    public Dictionary<int, int> DropGoldDict2 => Prepared.ToShow;

    public Dictionary<int, int> NextGoldDict => Prepared.After;

    public Dictionary<float, List<RewardData>> TreasureRewardDict => Prepared.OfTreasure;

    /// <summary>
    /// Lives in Prepared and not in the record, so reading and writing it needs no run, and Refresh
    /// is not called here. The same holds for the two offering numbers below.
    /// </summary>
    public int DropExpNum { get => Prepared.Experience; set => Prepared.Experience = value; }

    public int DropOblationGold { get => Prepared.Offerings; set => Prepared.Offerings = value; }

    public int DropOblationGold2 { get => Prepared.Spoils; set => Prepared.Spoils = value; }

    /// <summary>
    /// Hands the list to the same Prepared that the properties above read from, so it belongs
    /// before their use. An empty list is allowed by the signature.
    /// </summary>
    public void InitPreRewardData(params ReadOnlySpan<DGameRunKeyValue> list) => Prepared.Prepare(list);

    public void InitTreasureMonsterReward(params ReadOnlySpan<DPlayerGameRewardDataChild> children) => Prepared.PrepareTreasure(children);

    public int GetExtrasBattleGoldNum(int amount) => PreparedRewards.WithSkills(amount);

    public bool CanAddShowGold(int currency) => Prepared.MayShowMore(currency);

    // Skills that change at doors

    public void BattleIn_UpdateSkill(int skill, int level, int newSkill) => DoorSkills.Give(skill, level, newSkill);

    public void BattleIn_AddSkillDoor(int skill, int newSkill) => DoorSkills.Watch(skill, newSkill);

    public void BattleIn_UpdateSkillDoor() => DoorSkills.Pass();

    public void SwitchSpecSkill(int skill) => DoorSkills.Change(skill);

    public void BattleIn_RemoveSkill(int skill) => BattleIn?.RemoveSkill(skill);

    /// <summary>
    /// Needs no record: the answer comes from the row and, for wizard skills, from a bonus of the
    /// present hero. A row of 4 doors with a bonus of 2 gives 6; a null row gives 0.
    /// </summary>
    public int GetExtraRoomNum(Skill_skill? skill) => DoorSkills.DoorsOf(skill);

    // What chance has decided for the room

    public void SetEvent(int id) => RoomChance.Event = id;

    public int GetEvent() => RoomChance.Event;

    public void DeletEvent() => RoomChance.ForgetEvent();

    public void SetRanMonsterID(int id) => RoomChance.Monsters = id;

    public int GetRanMonsterID() => RoomChance.Monsters;

    public void SetCanRanElite(bool can) => RoomChance.HasElite = can;

    public bool GetCanRanElite() => RoomChance.HasElite;

    public void SetRanEliteID(int id) => RoomChance.Elite = id;

    public int GetRanEliteID() => RoomChance.Elite;

    public void SetWaveCreated(bool created) => RoomChance.HadWaves = created;

    public bool GetWaveCreated() => RoomChance.HadWaves;

    public void SetTimeCreated(bool created) => RoomChance.HadTime = created;

    public bool GetTimeCreated() => RoomChance.HadTime;

    public void ClearRanMapInfo() => RoomChance.Clear();

    public void ClearSkill() => RoomChance.ClearSkills();

    public void ClearSeasonRoom() => RoomChance.ClearSeasonRoom();

    public void ClearKillTargetNum() => RoomChance.ClearKills();

    public void ClearHunting() => RoomChance.ClearHunting();

    // Seasons

    public bool IsSeasonRotaryTableOpen() => SeasonRuns.HasTurntable;

    public bool IsSeasonVideoRebornOpen() => SeasonRuns.HasVideoRevival;

    public bool IsSeasonVideoSelectSkillOpen() => SeasonRuns.HasVideoSkills;

    public bool IsOpenSaiJiNewSkill() => SeasonRuns.HasNewSkill;

    public int GetNowOpenSaiJiNum() => SeasonRuns.Edition;

    // Words

    public float GetExtraRecover(string skill, string other) => HealingTexts.Change(skill, other);

    /// <summary>
    /// The text goes on by reference, so the string of the caller may be replaced; a caller who
    /// needs the old one has to copy it first.
    /// </summary>
    public bool CheckExtraRecoverAtt(int id, ref string text) => HealingTexts.Lower(id, ref text);

    public string GetExtraRecoverDes() => HealingTexts.Reason();

    public string GetExtraWizardDes(int id) => HealingTexts.PetShare(id);

    public void Item_BagFullTips() => GainTips.BagFull();

    /// <summary>
    /// Leaves out the flag for battles, so the default of GainTips.Item decides whether the words
    /// appear during one.
    /// </summary>
    public void Item_AddItemTips(DItem item) => GainTips.Item((int)item.ItemID, item.StackCount);

    public void Item_AddItemTips(int item_id, int item_num, bool IsGaming) => GainTips.Item(item_id, item_num, IsGaming);

    public void Currenty_UpdateCurrentyTips(int cur_type, int value, bool IsGaming) => GainTips.Money(cur_type, value, IsGaming);

    // Videos

    public void BattleAd_Set(int count)
    {
        // Replaces the count that BattleAd_CanShow tests and BattleAd_Use lowers by one. It
        // belongs to userInfo, so it can be set without a run.
        userInfo.BattleAdCount = count;
        userInfo.Refresh();
    }

    // What the hero found, chose and learned

    public void BattleIn_UpdateGoldTurn() => Keep(static (run, _) => run.bGoldTurn = true, 0);

    public void BattleIn_UpdateLevelUpSkills(int type, List<int> skills) => BattleIn?.Offer(type, skills);

    /// <summary>The skills that are still to choose from; null when no choice is open.</summary>
    public List<int>? BattleIn_GetLevelUpSkills() => BattleIn?.levelupskills is { Count: > 0 } skills ? skills : null;

    /// <summary>
    /// Gives 0 without a record. It does not look at whether a choice is still open;
    /// BattleIn_GetLevelUpSkills answers that with null.
    /// </summary>
    public int BattleIn_GetLevelUpType() => BattleIn?.leveluptype ?? 0;

    public void BattleIn_UpdateLearnSkill(int skill, int level) => BattleIn?.Learn(skill, level);

    /// <summary>
    /// Passes on the list of the caller itself. A later change to that list is not followed by a
    /// Refresh, so call this again after changing it.
    /// </summary>
    public void BattleIn_UpdateFirstShop(List<bool> bought) => Keep(static (run, list) => run.firstshopbuy = list, bought);

    /// <summary>
    /// The two false entries are a new list at each call, made when there is no record or no list
    /// in it. Writing to that list changes nothing; use BattleIn_UpdateFirstShop to keep a
    /// purchase.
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
    /// Adds to the number in spite of its name: with 1 stored, a call with 2 makes 3. Passing the
    /// wanted total would therefore count the old value twice.
    /// </summary>
    public void BattleIn_SetFixMaxRelornCount(int count) => BattleIn?.FixMaxRelornCount += count;

    /// <summary>
    /// Null means that there is no record or no list. Code that edits the returned list should call
    /// RefreshFilterSkill afterwards, as nothing here notices the edit.
    /// </summary>
    public List<int>? GetFilterSkill() => BattleIn?.mFilterSkill;

    public void ClearFilterSkill() => BattleIn?.ClearFilterSkill();

    /// <summary>
    /// Refreshes the whole record, not just the filter, so other changes that were assigned without
    /// a Refresh are covered too.
    /// </summary>
    public void RefreshFilterSkill() => BattleIn?.Refresh();

    /// <param name="cover">Replaces the number instead of adding to it.</param>
    public void BettleIn_SaveCommonBattleValue(string key, int value, bool cover) => Notes[key] = cover ? value : Notes[key] + value;

    public int BettleIn_GetCommonBattleValue(string key, int defaultValue) => Notes.Get(key, defaultValue);

    public void BettleIn_RemoveCommonBattleValue(string key) => Notes.Forget(key);

    /// <summary>
    /// Opens the pair that BattleIn_SmallRoomEnd closes: this sets RoomBeginTime, and the end then
    /// asks the record to count the time. The fraction of the clock is cut off by the cast.
    /// </summary>
    public void BattleIn_SmallRoomBegin() => BattleIn?.RoomBeginTime = (int)TimeAPI.GetTime();

    public void BattleIn_SmallRoomEnd() => BattleIn?.CountTime();

    public void BattleIn_StageGameEnd(bool isWin)
    {
        // The time of a lost stage is not passed on for the ranking. UpdateRankData_StageTime has
        // no such check and takes its stage and time from the caller.
        if (isWin)
            Reports.RankTime();
    }

    public void UpdateRankData_StageTime(int stage, int time) => Reports.RankTime(stage, time);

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
    /// The key joins CharGUID and cid with an underscore, so two characters do not share a value.
    /// GetCardSkill builds the same key, and both must change together. The number stays in the
    /// settings, outside the record.
    /// </summary>
    public void SetCardSkill(string cid, int skillid) => Singletons.Get<SettingsStore>().Set($"{CharGUID}_{cid}", skillid);

    /// <summary>
    /// Without a record the answer is true, as after BattleIn_UpdateGoldTurn, while the other flags
    /// of the record fall back to false.
    /// </summary>
    public bool BattleIn_GetGoldTurn() => BattleIn?.bGoldTurn ?? true;

    /// <summary>
    /// Takes the stage from the battle data and not from the caller. That is read before Keep looks
    /// for a record, so the battle data must exist in either case.
    /// </summary>
    public void BattleIn_UpdateStage() => Keep(static (run, stage) => run.stage = stage, GameLogic.Hold.BattleData.Level_CurrentStage);

    /// <summary>
    /// Gives null, not an empty list, when there is no record, so callers have to check before they
    /// loop.
    /// </summary>
    public List<int>? BattleIn_GetPotions() => BattleIn?.potions;

    /// <summary>Equipment of a run comes from the server, with its end.</summary>
    public void BattleIn_AddEquip(EquipOne equip)
    {
    }

    public float BattleIn_GetExp() => BattleIn?.exp ?? 0;

    /// <summary>
    /// Falls back to 1 and not to 0, as does BattleIn_GetResourcesID, so a caller without a record
    /// still gets a first level to work with.
    /// </summary>
    public int BattleIn_GetLevel() => BattleIn?.level ?? 1;

    public int BattleIn_GetResourcesID() => BattleIn?.ResourcesID ?? 1;

    // Single numbers

    public void BattleIn_UpdateExp(float value) => Keep(static (run, v) => run.exp = v, value);

    public void BattleIn_UpdateLevel(int value) => Keep(static (run, v) => run.level = v, value);

    /// <summary>
    /// Leaves the change to UpdateHP of the record, unlike the two maximum values below, which are
    /// assigned through Keep.
    /// </summary>
    public void BattleIn_UpdateHP(long value) => BattleIn?.UpdateHP(value);

    /// <summary>
    /// A result of 0 can also mean that there is no record, so it does not prove by itself that the
    /// hero has no hit points.
    /// </summary>
    public long BattleIn_GetHP() => BattleIn?.hp ?? 0;

    public void BattleIn_UpdateMaxHP(long value) => Keep(static (run, v) => run.maxhp = v, value);

    public long BattleIn_GetMaxHP() => BattleIn?.maxhp ?? 0;

    /// <summary>
    /// A field of its own beside maxhp: writing one leaves the other as it is.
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
    /// Assigns without Refresh, as do the setters from here down to
    /// BettleIn_SaveSpringEffectHaveUse. The value is in the record at once, but the follow-up work
    /// of Refresh waits for another call.
    /// </summary>
    public void BattleIn_SetRebornRatioalive(bool value) => BattleIn?.RebornRatioalive = value;

    public bool BattleIn_GetRebornRatioalive2() => BattleIn?.RebornRatioalive2 ?? false;

    /// <summary>
    /// The four RebornRatioalive flags are independent: setting or clearing one here does not touch
    /// the others.
    /// </summary>
    public void BattleIn_SetRebornRatioalive2(bool value) => BattleIn?.RebornRatioalive2 = value;

    public bool BattleIn_GetRebornRatioalive3() => BattleIn?.RebornRatioalive3 ?? false;

    public void BattleIn_SetRebornRatioalive3(bool value) => BattleIn?.RebornRatioalive3 = value;

    public bool BattleIn_GetRebornRatioalive4() => BattleIn?.RebornRatioalive4 ?? false;

    public void BattleIn_SetRebornRatioalive4(bool value) => BattleIn?.RebornRatioalive4 = value;

    public bool BattleIn_SkillAlone1000920_IsActive() => BattleIn?.SkillAlone1000920_IsActive ?? false;

    public void BattleIn_SetSkillAlone1000920_IsActive(bool value) => BattleIn?.SkillAlone1000920_IsActive = value;

    public bool BattleIn_SkillAlone1000920Remove_IsActive() => BattleIn?.SkillAlone1000920Remove_IsActive ?? false;

    /// <summary>
    /// Not the opposite of the flag above: both can be true at the same time, and a caller who
    /// wants to switch from one to the other must set both.
    /// </summary>
    public void BattleIn_SetSkillAlone1000920Remove_IsActive(bool value) => BattleIn?.SkillAlone1000920Remove_IsActive = value;

    public int BettleIn_GetEffect1002000RoomNum() => BattleIn?.Effect1002000RoomNum ?? 0;

    public void BettleIn_SaveEffect1002000RoomNum(int value) => BattleIn?.Effect1002000RoomNum = value;

    /// <summary>
    /// The name has one zero more than the field and than its setter,
    /// BettleIn_SaveEffect1003000RoomNum, yet both use the same number. Scripts call these by name,
    /// so a change of spelling has to be made there too.
    /// </summary>
    public int BettleIn_GetEffect10003000RoomNum() => BattleIn?.Effect1003000RoomNum ?? 0;

    public void BettleIn_SaveEffect1003000RoomNum(int value) => BattleIn?.Effect1003000RoomNum = value;

    public int BettleIn_GetEffect1021005RoomNum() => BattleIn?.Effect1021005RoomNum ?? 0;

    public void BettleIn_SaveEffect1021005RoomNum(int value) => BattleIn?.Effect1021005RoomNum = value;

    /// <summary>
    /// Stored apart from Effect1021005RoomNum; the two numbers of this effect are read and written
    /// separately.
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
    /// Goes through Keep, unlike the numbers above, so the record is refreshed at each change.
    /// </summary>
    public void BettleIn_SaveDropHpBallNum(int value) => Keep(static (run, v) => run.DropHpBallNum = v, value);

    /// <summary>
    /// The common path for a change that must be followed by Refresh. The value travels as an
    /// argument, so the lambdas can be static and capture nothing.
    /// </summary>
    private void Keep<T>(Action<BattleInBase, T> write, T value)
    {
        if (BattleIn is not { } run)
            return;
        // Comes before Refresh, which would otherwise work on the old value. If write throws,
        // Refresh is not reached.
        write(run, value);
        run.Refresh();
    }
}
