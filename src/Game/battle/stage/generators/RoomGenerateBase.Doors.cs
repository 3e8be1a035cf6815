using ClientLogic.GameCommon;
using Game.App;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

// Opens the doors of a cleared room, and leads the hero through one of them.
public abstract partial class RoomGenerateBase
{
    protected const string LeftDoor = "leftdoor";
    protected const string RightDoor = "rightdoor";

    private const float DoorDelay = 1.5f;
    private const int DoorSound = 5000008;

    /// <summary>
    /// Whether the battle was interrupted after the doors of this room had opened. What happens when they open must not happen again.
    /// </summary>
    private bool WereDoorsOpen => Map.isContinue2 && Run.LastSend_EndRoomNum >= currentRoomID;

    public void EnterDoor(string doorName, bool isEndGuide = false)
    {
        OnCreateEventOnCall = null;
        Save.base_lg.TakeOrderedRoom();
        IsEnterWizard = false;
        IsEnterTreasure = false;
        Map.lastRoomID = -1;
        Run.lastRoomID = -1;
        LeaveRoom();
        GameLogic.SetPauseDmg(false);
        Battle.SetLayer(currentRoomID);
        currentRoomID++;
        isKeyUsed = false;
        isInitMap = false;
        var door = doorName switch { LeftDoor => 1, RightDoor => 2, _ => 0 };
        if (door < Run.m_RoomChildList.Count)
            ChooseRoom(door);
        Map.isContinue2 = false;
        if (currentRoomID <= maxRoomID)
            GotoNextDoor(doorName, isWizard: false, isEndGuide ? OnStartGameEnd : null, isTreasure: false);
        Save.BattleIn?.DropHpBallNum = 0;
        Run.ClearBalckShopID();
        Map.CloseCurrency();
        SetWonderfulButton(false);
    }

    /// <summary>Opens the doors, unless the window of an event will do it.</summary>
    public void TryOpenDoor()
    {
        if (Facade.RetrieveProxy(TryCreateEventsProxy.NAME)?.Data is not TryCreateEventsProxy.Transfer { Callback: not null })
            OpenDoor();
    }

    public void OpenDoor() => OpenDoorDelay(DoorDelay);

    /// <summary>Opens the doors of this room, once.</summary>
    /// <param name="isNeedAddTime">Not used.</param>
    public void OpenDoorDelay(float delay, bool isNeedAddTime = false)
    {
        if (!Map.CanHuntingOpen() || Map.IsContinueHunting() || openDoorRoomID == currentRoomID)
            return;
        Map.ResetInCreateEntityCount();
        SkillCircleCtrl.PauseSkillCD(true);
        openDoorRoomID = currentRoomID;
        if (rooms.GetValueOrDefault(currentRoomID)?.IsBossRoom == true && !WereDoorsOpen)
            GameLogic.SendBuff(GameLogic.Self, BossBuff);
        if (delay <= 0)
        {
            OpenDoorDelayCallBack();
            return;
        }

        mSequencePool.Get().Wait(delay).Call(() =>
        {
            Save.BattleIn?.CountTime();
            Save.DoorSkills.CountDoor();
            Notice.Send(NotifyConst.Update_Wizard_Skill);
            GameNode.CameraShake(CameraShakeType.Crit);
            OpenDoorDelayCallBack();
        });
    }

    /// <summary>Opens the doors after the event of a cleared room.</summary>
    public void OpenDoorAction()
    {
        Map.OpenCurrencyPanel();
        SetAbsorb();
        OpenDoor();
        RetrieveProxy();
    }

    /// <summary>Opens the doors at once, after the event of a room without a fight.</summary>
    public void OpenDoorAction2()
    {
        OpenDoorDelay(0);
        Map.OpenCurrencyPanel();
        RetrieveProxy();
    }

    /// <summary>Opens the doors when the wizard has gone.</summary>
    public void OpenDoorAction3()
    {
        Run.WizardRoom = 0;
        Run.Refresh();
        SetAbsorb();
        RoomOpenDoor(Run.m_RoomChildList.Count);
        GameLogic.Hold.Guide.LoadGuideObj();
    }

    /// <summary>Lets everything that lies in the room fly to the hero.</summary>
    public void SetAbsorb() => GameLogic.Self?.SetAbsorb(true);

    public virtual bool IsLastMap()
    {
        var lastRoom = Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(Map.StagetID);
        return Map.RoomID >= lastRoom && currentRoomID >= lastRoom;
    }

    /// <summary>Whether this is the prologue, before the first chapter.</summary>
    public bool IsXuZhangMap() =>
        Save.IsGuideGame || (currentStageID == 0 && Battle.Station is STATION_TYPE.NORMAL or STATION_TYPE.ELITE);

    public bool IsHuntingEnd() => Save.RunData.HuntingRoomIndex >= 1 && currentRoomID >= Save.RunData.HuntingRoomIndex;

    /// <summary>Opens as many doors as there are rooms behind them.</summary>
    protected virtual void RoomOpenDoor(int doorNum)
    {
        var isLast = currentRoomID == maxRoomID;
        if (doorNum > 0 || isLast)
            roomCtrl?.OpenDoor(true);
        roomCtrl?.OpenLeftRightDoor(left: !isLast && HasRoomBehind(1), right: !isLast && HasRoomBehind(2));
    }

    protected virtual void OnOpenDoor()
    {
        Debug.Log($"OnOpenDoor currentRoomID:{currentRoomID}");
        GameLogic.Hold.Guide.LoadGuideObj();
    }

    private static bool HasRoomBehind(int door) => Run.mRoomChildDict.GetValueOrDefault(door, NoRoom) != NoRoom;

    /// <summary>Notes which of the rooms behind the doors the hero has chosen.</summary>
    private void ChooseRoom(int door)
    {
        Run.Battle_Room_ID = Run.m_RoomConfigList[door];
        // Below 0 the room would count as won, and nobody would fight there, not even the last boss.
        Run.Battle_Room_ChildID = Math.Max(0, Run.m_RoomChildList[door]);
        Map.mRoomConfigID = Run.Battle_Room_ID;
        Map.mRoomChildID = Run.Battle_Room_ChildID;
        AddSkillGodList(Tables.RoomConfig.GetSkillRoomChildKey(Run.Battle_Room_ID, Run.Battle_Room_ChildID));
        Run.Refresh();
    }

    /// <summary>Ends the current room, whichever way the hero leaves it.</summary>
    private void LeaveRoom()
    {
        GameLogic.KillSequences();
        SkillCircleCtrl.PauseSkillCD(false);
        OnEnterDoorBefore();
        GameNode.DestroyMonsterNode();
        CacheMap(currentMap);
        GameLogic.Release.Entity.MonstersClear();
        doorIsOpen = false;
        roomStartTime = Qel.Util.Updater.AliveTime;
    }

    private void OpenDoorDelayCallBack()
    {
        GameLogic.SetPauseDmg(true);
        SoundManager.Instance?.PlayUI(DoorSound);
        SendGameEnd(isWin: true);
        if (Run.m_RoomChildList.Count == 0)
            ReSetRoomChildDict();
        Map.opendoorNum = Run.m_RoomChildList.Count;
        RoomOpenDoor(Map.opendoorNum);
        ShowBossDeadEvent();
        OnOpenDoor();
        GameLogic.Self?.OnRemoveArtizanSkill(currentRoomID);
    }
}
