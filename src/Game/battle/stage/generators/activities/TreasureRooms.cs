using Game.Ui;

namespace Game.Battle;

/// <summary>
/// The gold stage. In each room some groups of monsters come before the door opens. In the last room there is also a piggy bank that
/// nobody guards.
/// </summary>
public sealed class RoomGenerateGold1 : WaveRooms
{
    private const int PiggyBank = 5011;
    private const int CellsAroundMiddle = 2;

    private WaveData? waves;
    private bool hasBank;

    public override bool CanOpenDoor() => waves?.IsEnd == true && base.CanOpenDoor();

    protected override void OnDeInit() => waves?.Stop();

    protected override void OnStartGame() => maxRoomID = Tables.Stage_Level_activitylevel.GetMaxLayer();

    /// <summary>Draws the map of the next room while the hero is in the current one, and of the same size.</summary>
    protected override int OnGetTmxID(int roomID) => base.OnGetTmxID(currentRoomID);

    protected override bool gotonextdoor_canopen() => waves?.IsEnd == true && base.gotonextdoor_canopen();

    protected override void OnOpenDoor() => Activities.ReportLayer(currentRoomID);

    /// <summary>Leaves out what a chapter has in this room, because each group of monsters brings its own map.</summary>
    protected override void FillRoom(Room room, int roomID)
    {
        var chosenRoom = Map.mRoomChildID;
        Map.mRoomChildID = -1;
        base.FillRoom(room, roomID);
        Map.mRoomChildID = chosenRoom;
        roomCtrl?.ClearGoods();
    }

    protected override void OnEnterDoorAfter()
    {
        CloseDoors();
        waves?.Stop();
        waves = new(firstWaveDelay: 0, LayerRow(currentRoomID)?.Args) { OnCreateWave = OnCreateWave };
        waves.Start();
    }

    private void OnCreateWave()
    {
        CreateWave(currentRoomID, currentRoomID);
        if (currentRoomID < maxRoomID || hasBank)
            return;
        hasBank = true;
        Map.After(NewMapSeconds, static () =>
        {
            Map.RandomItem(System.Numerics.Vector3.Zero, CellsAroundMiddle, out float x, out float z);
            Map.CreateEntityOneWorld(new() { entityid = PiggyBank, x = x, y = z });
        });
    }
}

/// <summary>The chest stage: a wheel decides whether a chest opens, or its guard comes.</summary>
public sealed class RoomGenerateChest1 : WaveRooms
{
    public const string Event_TurnTable_Monster = nameof(Event_TurnTable_Monster);
    public const string Event_TurnTable_Boss = nameof(Event_TurnTable_Boss);
    public const string GetEvent_TurnTable_DropID = nameof(GetEvent_TurnTable_DropID);

    private const int OvenGoods = 9049;
    private const float SecondsToGuard = 0.5f;

    private WaveData? waves;

    public RoomGenerateChest1() : base(Event_TurnTable_Monster, Event_TurnTable_Boss)
    {
    }

    /// <summary>Opens the door when the guard is beaten.</summary>
    public override void CheckOpenDoor()
    {
        if (waves?.IsEnd == true && CanOpenDoor())
            Open(TurnTableType.Boss);
    }

    protected override bool IsLastRoom() => IsBossRoom(currentRoomID);

    protected override void OnDeInit() => waves?.Stop();

    protected override void OnStartGame() => maxRoomID = Tables.Stage_Level_activitylevel.GetMaxLayer();

    protected override int OnGetTmxID(int roomID) => EmptyRoomTmx;

    protected override void OnEnterDoorAfter()
    {
        CloseDoors();
        doorIsOpen = true;
        waves = null;
        Facade.RegisterProxy(new EventChest1Proxy(LayerRow(currentRoomID)?.Args));
        Map.CreateGoodExtra(OvenGoods, Map.width / 2, Map.height / 3);
    }

    protected override void OnReceiveEvent(string eventName, object? data)
    {
        base.OnReceiveEvent(eventName, data);
        if (eventName is not (Event_TurnTable_Monster or Event_TurnTable_Boss))
            return;
        waves?.Stop();
        waves = new(SecondsToGuard, args: null) { OnCreateWave = OnCreateWave };
        waves.Start();
    }

    protected override object? OnGetEvent(string eventName, object? data) =>
        eventName == GetEvent_TurnTable_DropID && LayerRow(currentRoomID)?.Args is [_, _, var drop, ..] && int.TryParse(drop, out var id)
            ? id
            : null;

    /// <summary>Opens the door after the wheel, unless the guard comes.</summary>
    protected override void OnEventClose(EventCloseTransfer data)
    {
        if (data is { windowid: WindowID.WindowID_EventChect1, data: TurnTableType result and not TurnTableType.Boss })
            Open(result);
    }

    private void Open(TurnTableType result)
    {
        if (IsDoorOpen())
            return;
        TryWin();
        var find = result switch { TurnTableType.SmallEquip => 1, TurnTableType.BigEquip => 2, _ => 0 };
        Activities.ReportLayer(currentRoomID, find);
        roomCtrl?.OpenDoor(true);
    }

    private void OnCreateWave()
    {
        var room = Math.Max(1, currentRoomID);
        var maps = Battle.GetTmxIds(Save.IsHeroMode(), week_id, currentStageID, room);
        CreateWave(RandomTmx(maps), room, RoomType.eBoss);
    }
}
