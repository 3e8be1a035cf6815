/*
 * Starts a stage, either as a new run or from the record of an interrupted one. StartGame clears
 * what the last run left, then hands over to ResumeRun or BeginRun. Both settle currentStageID and
 * currentRoomID and put that room's data into rooms. The order matters: OnCheckStageID may still
 * move the stage, and AddRoom copies currentStageID into the room, so the check has to come first.
 * Only then are the start values recorded, maxRoomID read and the room entered through
 * GotoNextDoor.
 */
using ClientLogic.GameCommon;
using Game.App;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

// Starts a stage, from its first room or from where it was interrupted.
public abstract partial class RoomGenerateBase
{
    private const int RunSecondsRow = 10001; // the row of Config_config with the time of an endless run

    /// <summary>
    /// With isEndGuide set, the pets' skills, the layer and the entry through GotoNextDoor are all
    /// skipped, and a new run begins at room 2.
    /// </summary>
    public void StartGame(bool isEndGuide)
    {
        if (GameLogic.Self is not { } hero)
            return;
        if (!isEndGuide)
        {
            hero.InitBabySkills();
            Battle.SetLayer(0);
        }

        hero.IsNeedDropDoorItem = Battle.Station == STATION_TYPE.SECRET;
        Debug.Log("StartGame");
        hero.IsThronesGame = false;
        hero.IsDropGoodIng = false;
        ForgetLastRun();
        week_id = Save.RunData.GetCurWeeks(Battle.IsHeroMode());
        var isTreasure = false;
        // Training takes the resume path even when no interrupted run is offered; ResumeRoom then
        // places it in room 1.
        if (Save.Resumption.CheckOffer() || Battle.IsTraining())
            isTreasure = ResumeRun(hero);
        else
            BeginRun(hero, isEndGuide);
        RecordStart();
        maxRoomID = Battle.mModeData?.GetMaxLayer() ?? 0;
        // An offered run keeps the play time it had; any other start, training included, counts
        // from zero.
        if (!Save.Resumption.CheckOffer())
        {
            PlayerPrefsMgr.Instance.gametime.value = 0;
            PlayerPrefsMgr.Instance.gametime.flush();
        }

        OnStartGame();
        if (!isEndGuide)
            GotoNextDoor(doorName: "", IsEnterWizard, OnStartGameEnd, isTreasure);
    }

    /// <summary>Moves the stage into the range of the player's week.</summary>
    public void OnCheckStageID()
    {
        var mode = Battle.IsHeroMode();
        if (Save.IsGuideGame || !Battle.isEnterSourceMain() || Battle.Station is not (STATION_TYPE.NORMAL or STATION_TYPE.ELITE)
            || Tables.CarnivalWeeks.GetConf(mode, Save.RunData.GetCurWeeks(mode)) is not { } week)
            return;
        if (currentStageID >= week.BeginStageIndex && currentStageID <= week.MaxStage)
            return;
        // A stage above the range drops to its end and one below rises to its beginning: with a
        // range of 5 to 8, 10 becomes 8 and 3 becomes 5. An elite range that begins at 0 gives 1
        // instead, so -1 becomes 1.
        if (currentStageID >= week.BeginStageIndex)
            currentStageID = week.MaxStage;
        else if (Battle.Station == STATION_TYPE.ELITE && week.BeginStageIndex == 0)
            currentStageID = 1;
        else
            currentStageID = week.BeginStageIndex;
        Battle.Level_CurrentStage = currentStageID;
    }

    /// <summary>Sets how many revivals are left.</summary>
    public void OnBattleDataReborn() =>
        Battle.SetRebornCount(Battle.GetMode() == GameMode.eLevel
            ? GameConfig.GetRebornCount() - (Save.BattleIn?.reborn_ui_count ?? 0)
            : 0);

    private void ForgetLastRun()
    {
        // RandomWizardRoom keeps a room that is already listed, so entries left here would bring
        // back the last run's maps.
        rooms.Clear();
        openDoorRoomID = -1;
        Battle.Outcome = Outcome.Open;
        SkillCircleCtrl.PauseSkillCD(false); // the last run may have ended at open doors
        Map.ClearLevelData();
        Battle.ClearEliteSkills();
    }

    private static void RecordStart()
    {
        var weapon = Save.mEquip.equipsuit_box.GetItem(WornPlace.Weapon);
        Run.GameStartTime = Save.RunData.FirstTime;
        // Read on resumed runs too, so the record then holds the weapon worn now; -1 means no
        // valid one.
        Run.GameStartWeaponID = weapon?.IsValid() == true ? (int)weapon.ItemID : -1;
        Run.Refresh();
    }

    /// <summary>Goes on with an interrupted run. Returns whether that was in a treasure room.</summary>
    private bool ResumeRun(EntityHero hero)
    {
        if (IsMasterOffered() && Save.CustomData[PlayerSlot.MasterRuns] == 0)
            Save.base_lg.UpdateCustomData(PlayerSlot.MasterRuns, 1, resetsDaily: false);
        // Doors found in the record are kept: ReSetRoomChildDict sees this flag, clears it and
        // returns without drawing. With no doors recorded, it draws as usual.
        Map.NotReSetRoom = Run.mRoomChildDict.Count > 0;
        Map.NotReSetGodWish = true;
        Save.RoomChance.ForgetEvent(); // the event of this room comes again, unless its window was answered
        Save.PreparedRewards.Prepare(Save.RunData.PreRewardData.AsSpan());
        Save.PreparedRewards.PrepareTreasure(Save.RunData.StageMonsterData.PreMonRewardTotalList[1].RewardList.AsSpan());
        ResumeRoom();
        hero.mFirstSkillType = Run.Battle_FirstSkill_Key;
        foreach (var attribute in Run.ZongShiAttrList)
            if (!attribute.Contains("HPMax"))
                hero.m_EntityData.ExcuteAttributes(attribute);
        Save.base_lg.DeliverOrder();
        // Waits while a first skill or a chosen room is still pending; CleanRoomSkillData sets
        // both keys to -1 once they are used.
        if (Run.Battle_FirstSkill_Key < 1 && Run.Battle_Room_ID < 1 && NeedRemoveSkill())
            WindowUI.ShowWindow(WindowID.WindowID_RemoveSkill);
        if (Run.NeedReborn)
            WindowUI.ShowWindow(WindowID.WindowID_XuanZeShiZhuangUI);
        return Run.isTreasure;
    }

    private void ResumeRoom()
    {
        // Must precede any draw below, so that RandomTmx passes over the maps this run has already
        // shown.
        usedMapIDs.AddRange(Run.VisitedMaps);
        IsEnterTreasure = Run.isTreasure;
        IsEnterWizard = Run.WizardRoom > 0;
        currentStageID = OnGetStageID();
        OnCheckStageID();
        currentRoomID = Save.BattleIn?.RoomID ?? 0;
        // The layer is one behind the room: room 5 gives layer 4, and room 0 stays at 0.
        Battle.SetLayer(Math.Max(0, currentRoomID - 1));
        if (IsEnterWizard)
        {
            Map.WizardChildID = Run.WizardRoom;
            Map.lastRoomID = currentRoomID;
        }

        Map.isContinue = !IsEnterWizard && currentRoomID != 0;
        Map.isContinue2 = true;
        OnBattleDataReborn();
        isKeyUsed = false;
        isInitMap = !Battle.IsTraining();
        if (isInitMap)
        {
            // A newer version of the game may not have the map any more.
            if (!Map.HaveTmx(Run.TmxID))
                Run.TmxID = OnGetTmxID(currentRoomID);
            AddRoom(currentRoomID, Run.TmxID);
        }
        else
        {
            // Training ignores the recorded room and map. Stage 0 goes into the room's data only;
            // currentStageID keeps its value.
            currentRoomID = 1;
            AddRoom(1, OnGetTmxID(1), stageID: 0);
        }

        Map.mRoomConfigID = Run.Battle_Room_ID;
        Map.mRoomChildID = Battle.IsTraining() ? 0 : Run.Battle_Room_ChildID;
    }

    private void BeginRun(EntityHero hero, bool isEndGuide)
    {
        BeginRecord(hero);
        if (IsMasterOffered())
            Save.base_lg.UpdateCustomData(PlayerSlot.MasterRuns,
                Math.Max(0, Save.CustomData[PlayerSlot.MasterRuns]) + 1, resetsDaily: false);
        Map.NotReSetGodWish = false;
        Save.RoomChance.Clear();
        currentStageID = OnGetStageID();
        OnCheckStageID();
        // The later AddRoom uses the first room's map for either number.
        currentRoomID = isEndGuide ? 2 : OnGetFirstRoomID();
        isKeyUsed = !isEndGuide;
        isInitMap = !isEndGuide;
        Map.NotReSetRoom = false;
        if (!isEndGuide)
            Run.LastSend_EndRoomNum = Run.LastSend_StartRoomNum = -1;
        Map.SetLimitRoomHit(false);
        GameLogic.SelfAttribute?.InitTalent();
        GameLogic.SelfAttribute?.InitCardPrivilege();
        OnBattleDataReborn();
        AddRoom(currentRoomID, OnGetFirstRoomTMX());
        UpdateBattleIn();
        if (!isEndGuide)
            hero.NowSkillType = -1;
        Save.BattleIn?.Refresh();
    }

    private void BeginRecord(EntityHero hero)
    {
        // While this is set, GetBabySkillRoomOpen puts no pet's room behind a door; AddFirstSkill
        // clears it.
        Run.IsNeedFirstSkill = hero.m_EntityData.attribute.ExtraSkill.Value > 0;
        Run.BattleHeroModel = Battle.IsHeroMode();
        if (Battle.IsEndlessGame() || Battle.IsImmortalGame())
        {
            // Both times start equal, and AddEndlessLeftTime later raises them by the same
            // seconds.
            Run.EndlessAllTime = Tables.Config_config.GetValue<int>(RunSecondsRow);
            Run.EndlessLeftTime = Run.EndlessAllTime;
        }

        // Taken before BeginRun calls OnCheckStageID, so it holds the stage as it was before any
        // move into the week's range.
        Run.gochapter = Battle.Level_CurrentStage;
        Run.CanGetHuoZhongNum = Save.item_lg.KindItem_GetCanAddNum();
        // The call does more than return a list: it also adds the drawn gods' rooms to
        // Run.SkillGodList.
        if (Save.SeasonRuns.HasNewSkill)
            Run.SaiJiExtraGodList = GetSaiJiExtraGodList();
        if (Battle.IsDefence)
        {
            Run.GuardTribeWeekID = Save.RunData.GuardTribe.CurWeekID;
            Run.GuardTribeProcessType = Save.RunData.GuardTribe.ProcessType;
        }

        Run.Refresh();
    }

    private static bool IsMasterOffered() => Save.Videos.AreShown() && Save.Videos.IsReached(VideoFor.Master);
}
