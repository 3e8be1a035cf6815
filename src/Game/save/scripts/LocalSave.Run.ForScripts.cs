/*
 * Hands script calls about a run to the helpers that hold the rules: Resumption for taking a run
 * up again, Reports and base_lg for the server, then PreparedRewards, DoorSkills, RoomChance,
 * SeasonRuns, HealingTexts and GainTips. Nearly every member passes its arguments straight on, so
 * a rule is changed in the helper and not here. A few calls go to the record itself, BattleIn,
 * which can be null; they use "?." and then do nothing.
 */
using ClientLogic.Data;
using Game.Services;

namespace Game.Save;

/// <summary>
/// The record of the run, and the rules beside it, by the names that scripts know. Without
/// a record nothing is kept, and the answers are those of a run that has just begun.
/// </summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// Looks up BattleIn at each access and is null while there is no record, so a caller has to
    /// test it.
    /// </summary>
    public BattleInBase? mBattleIn => BattleIn;

    // Whether a run can be taken up again, and how

    public int BattleIn_Mode => Resumption.Mode;

    public bool BattleIn_In => Resumption.IsOffered;

    /// <summary>
    /// Asks whether a run is known, which is another question than BattleIn_In, whether one is
    /// offered.
    /// </summary>
    public bool IsCanContineGame() => Resumption.IsRunKnown;

    public bool IsNeedShowTips() => Resumption.IsInLastWeek;

    /// <summary>
    /// The flag picks one of two different steps, and the answer comes from the step taken: true
    /// leads to KeepOrForget, which can end with the record given up, false only to CheckOffer.
    /// </summary>
    public bool BattleIn_GetIn(bool force_clear_battle_data) =>
        force_clear_battle_data ? Resumption.KeepOrForget() : Resumption.CheckOffer();

    public void BattleIn_InitInternal() => Resumption.Load();

    public void BattleIn_CheckInit() => Resumption.Find();

    public void BattleIn_Init() => Resumption.Begin();

    /// <summary>
    /// Begins only when a record is already there, whereas BattleIn_Init calls the same Begin
    /// without that test.
    /// </summary>
    public void BattleIn_InGame()
    {
        if (BattleIn is not null)
            Resumption.Begin();
    }

    public void BattleIn_DeInit() => Resumption.Forget();

    public void BattleIn_SetHaveBattle(bool have) => BattleIn?.SetHaveBattle(have);

    public void BattleIn_UpdateIn() => Resumption.End();

    public void BattleIn_Check() => Resumption.ResumeBattle();

    public void BattleIn_Restore() => Resumption.Restore();

    // What the server is told

    public void Game_StartGame(bool isfirst, int scene_id, int roomID, int stage_id,
        int is_elite, int room_type, int room_config_key, int skill_reward_factor, int god) =>
        Reports.ReportRoom(isfirst, scene_id, roomID, stage_id, is_elite, room_type, room_config_key, skill_reward_factor, god);

    public void Game_EndGame(bool isWin, int stageNum, bool init_map, bool is_win_end) =>
        Reports.ReportStageEnd(isWin, stageNum, init_map, is_win_end);

    public void Game_GameLeaveGame() => Reports.ReportLeaving();

    /// <summary>
    /// This call and Game_Relive go to base_lg directly, without passing through Reports as their
    /// neighbours do.
    /// </summary>
    public void Game_GetReward(int stageNum) => base_lg.Game_EndGameGetReward(stageNum);

    public void Game_Relive(int section, int child_section) => base_lg.Game_Relive(section, child_section);

    /// <summary>
    /// Puts the end of a stage among those that await an answer. BattleIn_RemoveGameEnd has to be
    /// given the same stage number once the answer is there; until then BattleIn_ReRequest may
    /// repeat it.
    /// </summary>
    public void BattleIn_AddGameEnd(int stageNum) => Reports.AwaitAnswer(stageNum);

    public void BattleIn_RemoveGameEnd(int stageNum) => Reports.OnAnswered(stageNum);

    public void BattleIn_ReRequest() => Reports.RepeatUnanswered();

    /// <summary>
    /// The span lives only as long as the call and cannot be stored in a field of a class, so
    /// whatever Reports keeps of it must be copied before Add returns.
    /// </summary>
    public void UpdateBattleReward(params ReadOnlySpan<DGameRunKeyValue> list) => Reports.Add(list);

    /// <summary>
    /// Goes to the record and not to Reports or PreparedRewards, so without a record the reward is
    /// dropped silently.
    /// </summary>
    public void AddBattleReward(RewardData reward) => BattleIn?.AddReward(reward);

    // What the run will give

    public List<DGameRunKeyValue> PreRewardData => PreparedRewards.All;

    public List<RewardData> PreRewardList => PreparedRewards.Items;

    public Dictionary<int, int> DropGoldDict => PreparedRewards.Money;

    public Dictionary<int, int> DropGoldDict2 => PreparedRewards.AmountsToShow;

    public Dictionary<int, int> NextGoldDict => PreparedRewards.AmountsAfter;

    public Dictionary<float, List<RewardData>> TreasureRewardDict => PreparedRewards.TreasureRewards;

    /// <summary>
    /// No copy is held here: a script that adds to this number reads PreparedRewards and then
    /// writes the sum back to it. The two Oblation numbers below work alike, each with a value of
    /// its own.
    /// </summary>
    public int DropExpNum { get => PreparedRewards.Experience; set => PreparedRewards.Experience = value; }

    public int DropOblationGold { get => PreparedRewards.Offerings; set => PreparedRewards.Offerings = value; }

    public int DropOblationGold2 { get => PreparedRewards.Spoils; set => PreparedRewards.Spoils = value; }

    public void InitPreRewardData(params ReadOnlySpan<DGameRunKeyValue> list) => PreparedRewards.Prepare(list);

    public void InitTreasureMonsterReward(params ReadOnlySpan<DPlayerGameRewardDataChild> children) =>
        PreparedRewards.PrepareTreasure(children);

    public int GetExtrasBattleGoldNum(int amount) => PreparedRewards.AmountWithBonus(amount);

    public bool CanAddShowGold(int currency) => PreparedRewards.CanShowMore(currency);

    // Skills that change at doors

    public void BattleIn_UpdateSkill(int skill, int level, int newSkill) => DoorSkills.Give(skill, level, newSkill);

    public void BattleIn_AddSkillDoor(int skill, int newSkill) => DoorSkills.StartCounting(skill, newSkill);

    public void BattleIn_UpdateSkillDoor() => DoorSkills.CountDoor();

    public void SwitchSpecSkill(int skill) => DoorSkills.ReplaceSkill(skill);

    /// <summary>
    /// Asks the record directly, while the other skill calls here go through DoorSkills; without a
    /// record nothing happens.
    /// </summary>
    public void BattleIn_RemoveSkill(int skill) => BattleIn?.RemoveSkill(skill);

    public int GetExtraRoomNum(Skill_skill? skill) => DoorSkills.DoorsOf(skill);

    // What chance has decided for the room

    public void SetEvent(int id) => RoomChance.Event = id;

    public int GetEvent() => RoomChance.Event;

    public void DeletEvent() => RoomChance.ForgetEvent();

    public void SetRanMonsterID(int id) => RoomChance.MonsterGroup = id;

    public int GetRanMonsterID() => RoomChance.MonsterGroup;

    public void SetCanRanElite(bool can) => RoomChance.CanHaveElite = can;

    public bool GetCanRanElite() => RoomChance.CanHaveElite;

    public void SetRanEliteID(int id) => RoomChance.EliteMonster = id;

    public int GetRanEliteID() => RoomChance.EliteMonster;

    public void SetWaveCreated(bool created) => RoomChance.HadWaveRoom = created;

    public bool GetWaveCreated() => RoomChance.HadWaveRoom;

    public void SetTimeCreated(bool created) => RoomChance.HadTimedRoom = created;

    public bool GetTimeCreated() => RoomChance.HadTimedRoom;

    /// <summary>
    /// Clears RoomChance as a whole call of its own; the four methods after it each clear one named
    /// part, for callers that must leave the rest alone.
    /// </summary>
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

    public int GetNowOpenSaiJiNum() => SeasonRuns.SeasonNumber;

    // Words

    public float GetExtraRecover(string skill, string other) => HealingTexts.HealingChange(skill, other);

    /// <summary>
    /// Tells by its result whether the text was changed. If LoweredPercentage turns "20%" into
    /// "15%", the caller's text becomes "15%" and the answer is true; if it gives null, the text
    /// stays "20%" and the answer is false.
    /// </summary>
    public bool CheckExtraRecoverAtt(int id, ref string text)
    {
        var loweredText = HealingTexts.LoweredPercentage(id, text);
        // Null means that nothing is lowered, so the caller's text must survive; it may not be
        // overwritten with null.
        text = loweredText ?? text;
        return loweredText is not null;
    }

    public string GetExtraRecoverDes() => HealingTexts.ReasonText();

    public string GetExtraWizardDes(int id) => HealingTexts.PetBonusText(id);

    public void Item_BagFullTips() => GainTips.WarnIfBagFull();

    /// <summary>
    /// Takes the id and the count from the item and calls ShowItem without the flag for being in a
    /// battle; the overload below passes that flag on.
    /// </summary>
    public void Item_AddItemTips(DItem item) => GainTips.ShowItem((int)item.ItemID, item.StackCount);

    public void Item_AddItemTips(int item_id, int item_num, bool IsGaming) => GainTips.ShowItem(item_id, item_num, IsGaming);

    public void Currenty_UpdateCurrentyTips(int cur_type, int value, bool IsGaming) => GainTips.ShowCurrency(cur_type, value, IsGaming);

    // Videos

    public void BattleAd_Set(int count)
    {
        // Replaces the count rather than adding to it. Refresh comes second, so that it already
        // finds the new number.
        userInfo.BattleAdCount = count;
        userInfo.Refresh();
    }
}
