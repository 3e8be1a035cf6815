using ClientLogic.GameCommon;
using Com.Define;
using Com.Manager;
using Game.App;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

// A cleared room opens its doors, and the hero goes on through one of them.
public abstract partial class RoomGenerateBase
{
    protected const string LeftDoor = "leftdoor";
    protected const string RightDoor = "rightdoor";

    private const float DoorDelay = 1.5f;
    private const int DoorSound = 5000008;

    /// <summary>Blessings for a cleared room of a boss, and for a won stage.</summary>
    private const int BossBuff = 1100, VictoryBuff = 4003;

    private const int LandingEffect = 10007014;

    /// <summary>How fast the view follows a hero who drops into a side room.</summary>
    private const float LandingView = 5;

    public void EnterDoor(string doorName, bool isEndGuide = false)
    {
        OnCreateEventOnCall = null;
        GameLogic.Self?.ShowRefreshBtn?.Invoke(-1);
        IsEnterWizard = IsEnterTreasure = false;
        Map.lastRoomID = Run.lastRoomID = -1;
        LeaveRoom();
        GameLogic.SetPauseDmg(false);
        Battle.SetLayer(currentRoomID);
        currentRoomID++;
        isUsekey = isInitMap = false;
        var index = doorName switch { LeftDoor => 1, RightDoor => 2, _ => 0 };
        if (index < Run.m_RoomChildList.Count)
        {
            (Run.Battle_Room_ID, Run.Battle_Room_ChildID) = (Run.m_RoomConfigList[index], Run.m_RoomChildList[index]);
            (Map.mRoomConfigID, Map.mRoomChildID) = (Run.Battle_Room_ID, Run.Battle_Room_ChildID);
            AddSkillGodList(Tables.RoomConfig.GetSkillRoomChildKey(Run.Battle_Room_ID, Run.Battle_Room_ChildID));
            Run.Refresh();
        }

        Map.isContinue2 = false;
        if (currentRoomID <= maxRoomID)
            GotoNextDoor(doorName, false, isEndGuide ? OnStartGameEnd : null, false);
        Save.BattleIn?.DropHpBallNum = 0;
        Run.ClearBalckShopID();
        Map.CloseCurrency();
        SetWonderfulButton(false);
    }

    /// <summary>Leaves the numbered rooms for the treasure room of this one.</summary>
    public void EnterTreasureRoom()
    {
        Run.lastRoomID = currentRoomID;
        IsEnterTreasure = true;
        GameLogic.SetPauseDmg(false);
        EnterSideRoom(Map.GetTreasureRoomChildID(), dropFirst: true);
    }

    /// <summary>Leaves the numbered rooms for the wizard's, where nobody is hurt.</summary>
    public void EnterWizArdRoom()
    {
        IsEnterWizard = true;
        EnterSideRoom(Map.WizardChildID, dropFirst: false);
    }

    /// <summary>Whether nobody is left to fight, and nobody comes any more: somebody may be rising from a grave right now.</summary>
    public virtual bool CanOpenDoor() => IsEmpty && Map.CanTowerDoor() && !Battle.IsTraining();

    protected static bool IsEmpty =>
        GameLogic.Release.Entity.GetActiveEntityCount() == 0 && Map.GetInCreateEntityCount() == 0 && Tables.Level_monsterMain.GetRanCount() == 0;

    /// <summary>A monster has died: perhaps it was the last one.</summary>
    public virtual void CheckOpenDoor()
    {
        if (Battle.IsTraining() && IsEmpty)
            Map.After(DoorDelay, Map.ComeAgain);
        if (!CanOpenDoor())
            return;
        if (GameLogic.Release.Game.RoomState == RoomState.Throughing)
            GameLogic.Release.Game.SetRunning();
        var lastMap = IsLastMap();
        Map.StopMonstrMove();
        Map.ShowTowerResult(true, lastMap);
        Map.ClearLightRoom();
        Map.ClearHuntingRoom(IsHuntingEnd());
        Run.isTreasure = false;
        if (lastMap)
            WinStage();
        else
            OnCreateEventOnCall = OnRoomCleared;
    }

    /// <summary>Opens the doors, unless the window of an event will do it.</summary>
    public void TryOpenDoor()
    {
        if (Facade.RetrieveProxy(TryCreateEventsProxy.NAME)?.Data is not TryCreateEventsProxy.Transfer { Callback: not null })
            OpenDoor();
    }

    public void OpenDoor() => OpenDoorDelay(DoorDelay);

    /// <summary>Opens the doors of this room, once.</summary>
    public void OpenDoorDelay(float delay, bool IsNeedAddTime = false)
    {
        if (!Map.CanHuntingOpen() || Map.IsContinueHunting() || opendoorIndex == currentRoomID)
            return;
        Map.ResetInCreateEntityCount();
        SkillCircleCtrl.PauseSkillCD(true);
        opendoorIndex = currentRoomID;
        if (roomList.GetValueOrDefault(currentRoomID)?.IsBossRoom == true)
            GameLogic.SendBuff(GameLogic.Self, BossBuff, 1, 0);
        if (delay <= 0)
        {
            OpenDoorDelayCallBack();
            return;
        }

        mSequencePool.Get().Wait(delay).Call(() =>
        {
            Save.BattleIn?.CountTime();
            Save.DoorSkills.Pass();
            Notice.Send(NotifyConst.Update_Wizard_Skill);
            GameNode.CameraShake(CameraShakeType.Crit);
            OpenDoorDelayCallBack();
        });
    }

    /// <summary>An event is over: the doors open after a moment.</summary>
    public void OpenDoorAction()
    {
        Map.OpenCurrencyPanel();
        SetAbsorb();
        OpenDoor();
        RetrieveProxy();
    }

    /// <summary>An event of a room without a fight is over: the doors open at once.</summary>
    public void OpenDoorAction2()
    {
        OpenDoorDelay(0);
        Map.OpenCurrencyPanel();
        RetrieveProxy();
    }

    /// <summary>The wizard has gone.</summary>
    public void OpenDoorAction3()
    {
        SetAbsorb();
        RoomOpenDoor(Run.m_RoomChildList.Count);
        GameLogic.Hold.Guide.LoadGuideObj();
    }

    public void OpenTreasureMapDoor(float delay) => mSequencePool.Get().Wait(delay).Call(() =>
    {
        SoundManager.Instance?.PlayUI(DoorSound);
        GameNode.CameraShake(CameraShakeType.Crit);
        SendGameEnd(true);
        OpenDoorAction3();
    });

    /// <summary>Everything that lies in the room flies to the hero.</summary>
    public void SetAbsorb() => GameLogic.Self?.SetAbsorb(true);

    /// <summary>Opens as many doors as there are rooms behind them.</summary>
    protected virtual void RoomOpenDoor(int doorNum)
    {
        var last = currentRoomID == maxRoomID;
        if (doorNum > 0 || last)
            roomCtrl?.OpenDoor(true);
        roomCtrl?.OpenLeftRightDoor(!last && Run.mRoomChildDict.ContainsKey(1), !last && Run.mRoomChildDict.ContainsKey(2));
    }

    protected virtual void OnOpenDoor()
    {
        Debug.Log($"OnOpenDoor currentRoomID:{currentRoomID}");
        GameLogic.Hold.Guide.LoadGuideObj();
    }

    public virtual bool IsLastMap() =>
        Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(Map.StagetID) is var last && Map.RoomID >= last && currentRoomID >= last;

    /// <summary>Whether this is the prologue, before the first chapter.</summary>
    public bool IsXuZhangMap() => Save.IsGuideGame || (Battle.Station is STATION_TYPE.NORMAL or STATION_TYPE.ELITE && currentStageID == 0);

    public bool IsHuntingEnd() => Save.RunData.HuntingRoomIndex is >= 1 and var last && currentRoomID >= last;

    /// <summary>What every way out of a room has in common.</summary>
    private void LeaveRoom()
    {
        SkillCircleCtrl.PauseSkillCD(false);
        OnEnterDoorBefore();
        GameNode.DestroyMonsterNode();
        CacheMap(currentMap);
        GameLogic.Release.Entity.MonstersClear();
        doorIsOpen = false;
        mCurrentRoomTime = Qel.Util.Updater.AliveTime;
    }

    private void EnterSideRoom(int child, bool dropFirst)
    {
        (Map.NotReSetRoom, Map.lastRoomID) = (true, currentRoomID);
        RandomWizardRoom(child);
        LeaveRoom();
        isUsekey = isInitMap = false;
        if (currentRoomID <= maxRoomID)
        {
            WindowUI.ShowLoading(
                () =>
                {
                    GameLogic.Release.Game.SetRoomState(RoomState.Throughing);
                    GotoNextDoor("", IsEnterWizard, null, IsEnterTreasure);
                },
                () =>
                {
                    GameLogic.Release.Game.JoyEnable(false, 0);
                    CameraControlM.Instance.ResetCameraPosition();
                    CameraControlM.Instance.SetCameraSpeed(LandingView);
                    GameLogic.PlayEffect(LandingEffect, GameLogic.Self?.position ?? default);
                    if (!dropFirst)
                        GameLogic.Release.Mode.startdrop();
                },
                () =>
                {
                    GameLogic.Release.Game.JoyEnable(true, 0);
                    CameraControlM.Instance.ResetCameraSpeed();
                    GameLogic.Release.Game.SetRunning();
                },
                BattleLoadProxy.LoadingType.eMiss, dropFirst ? 0 : 1);
            if (dropFirst)
                GameLogic.Release.Mode.startdrop();
        }

        OnEnterDoorAfter();
        Map.CloseCurrency();
    }

    private void OpenDoorDelayCallBack()
    {
        GameLogic.SetPauseDmg(true);
        SoundManager.Instance?.PlayUI(DoorSound);
        SendGameEnd(true);
        if (Run.m_RoomChildList.Count == 0)
            ReSetRoomChildDict();
        Map.opendoorNum = Run.m_RoomChildList.Count;
        RoomOpenDoor(Map.opendoorNum);
        ShowBossDeadEvent();
        OnOpenDoor();
        OpenLevelUpPanel();
        GameLogic.Self?.OnRemoveArtizanSkill(currentRoomID);
    }

    private void OnRoomCleared()
    {
        if (doorIsOpen)
            return;
        if (IsEnterWizard && GameLogic.Self is { } hero)
            MeetWizard(hero);
        else if (IsEnterTreasure)
            OpenTreasureMapDoor(DoorDelay);
        else
        {
            CreateProxy();
            if (Map.isRanMonster && Map.IsTimeRoom() && !Map.IsSkillSurvialTime())
                ShowTimeOver();
            else
                CreateEventOrOpen();
        }

        doorIsOpen = true;
    }

    private void CreateEventOrOpen()
    {
        if (HasEvent())
            return;
        SetAbsorb();
        OpenDoor();
    }

    private void ShowTimeOver()
    {
        mRanCloseEffectKey = GameLogic.PlayUIEffect(CloseEffect, Map.GetBattleTrans()?.Transform, mRanCloseEffect, true, true, (o, isNew) =>
        {
            if (isNew && mRanCloseEffect.Exists())
                mRanCloseEffect.Destroy();
            mRanCloseEffect = o;
        });
        mSequencePool.Get().Wait(3.2f).Call(() =>
        {
            if (mRanCloseEffect.Exists())
                mRanCloseEffect.Destroy();
            (mRanCloseEffect, mRanCloseEffectKey) = (null, -1);
            CreateEventOrOpen();
        });
    }

    private void WinStage()
    {
        var hero = GameLogic.Self;
        if (hero?.GetIsDead() == false)
            GameLogic.SendBuff(hero, VictoryBuff, 1, 0);
        if (IsXuZhangMap())
            Notice.Tell(UI_EVENT_TYPE.UI_EVENT_LOCK_WEEK_STAGE_UCCESS, 0, 0, 0);
        var mode = Battle.IsHeroMode();
        if (Battle.Station != STATION_TYPE.ELITE)
        {
            Save.GameEndTime = (int)TimeAPI.GetTime();
            Save.base_lg.UpdateCustomData(PlayerSlot.RunIsWon, 1, false);
        }

        Battle.SetLayer(currentRoomID);
        Save.Reports.EndStage(true, currentRoomID, isInitMap, Map.IsWonderfulFight() && hero?.IsSkillActive(9900099) == true);
        if (Save.IsSeaSonModel(mode))
            Save.RunData.IsSeasonNeedRollBack = false;
        Save.Reports.RankTime();
        Save.Progress.Finish(Battle.GetLayer(), mode);
        // While things still fall, the way out waits for the last of them.
        var waits = Save.Prepared.Items.Count > 0 || hero?.IsDropGoodIng == true;
        if (hero is not null)
            hero.IsThronesGame = waits;
        if (!waits)
            Map.CreateDropGood(Tables.Config_config.GetValue<int>(Battle.Station == STATION_TYPE.SECRET ? Tuning.RealmWayOut : Tuning.WayOut));
    }
}
