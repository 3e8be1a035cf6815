namespace Game.Battle;

/// <summary>The rooms of a chapter: a first one without monsters, then one for each level. Each map is chosen at random.</summary>
public partial class RoomGenerateLevel : RoomGenerateBase
{
    /// <summary>The last room whose doors have been opened.</summary>
    private int openedRoomID = -1;

    private static int LevelCount => Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(Battle.Level_CurrentStage);

    public void room_update() => roomCtrl?.SetText(currentRoomID == 0 ? "" : currentRoomID.ToString());

    /// <summary>In a room of waves, ends the current wave once its monsters are dead. Returns whether the doors can open.</summary>
    public override bool CanOpenDoor()
    {
        if (!base.CanOpenDoor())
            return false;
        if (!Map.IsWaveRoom())
            return true;
        Map.waveroom_currentwave_clear();
        return Map.waveroom_is_clear();
    }

    protected override bool IsLastRoom() => IsBossRoom(currentRoomID);

    protected override void OnStartGame()
    {
        maxRoomID = LevelCount;
        if (Map.IsWaveRoom())
            Map.waveroom_battlecache_init();
    }

    protected override void OnStartGameEnd() => room_update();

    protected override bool gotonextdoor_canopen() =>
        Map.IsWaveRoom() ? currentRoomID == 0 || Map.waveroom_is_clear() : base.gotonextdoor_canopen();

    protected override void OnEnterDoorBefore()
    {
        if (Map.IsWaveRoom())
            Map.waveroom_killseq();
    }

    protected override void OnEnterDoorAfter() => room_update();

    protected override int OnGetTmxID(int roomID) => RandomTmx(Battle.mModeData?.GetTmxIds(week_id, currentStageID, roomID));

    protected override void OnOpenDoor()
    {
        if (openedRoomID == currentRoomID)
            return;
        openedRoomID = currentRoomID;
        base.OnOpenDoor();
    }

    protected override void OnReceiveEvent(string eventName, object? data) =>
        throw new InvalidOperationException($"{nameof(RoomGenerateLevel)}.OnReceiveEvent Receive [{eventName}] is not expected!");
}
