using Game.Services;
using Game.Ui;

namespace Game.Battle;

/// <summary>The first rooms of a player's first battle, where he learns to fight. After them the chapter goes on.</summary>
public sealed class RoomGenerateLevelGuide : RoomGenerateLevel
{
    private const int LastRoom = 2;
    private const int FarewellChat = 6;
    private const float ReadingSeconds = 5;

    protected override void OnInit() => ResetMaxRoom();

    protected override void OnStartGame() => ResetMaxRoom();

    protected override int OnGetStageID() => GuideManager.FirstStageID;

    protected override bool IsLastRoom() => true;

    protected override void OnStartGameEnd() => ResetLayer();

    protected override void OnEnterDoorAfter() => ResetLayer();

    protected override int OnGetTmxID(int roomID)
    {
        var roomWithMaps = Math.Min(roomID, LastRoom);
        var mapID = roomID == 0 ? FirstRoomTmx : base.OnGetTmxID(roomWithMaps);
        Debug.Log($"OnGetNextTmxID roomid:{roomWithMaps},ranRoomID:{mapID}");
        return mapID;
    }

    /// <summary>Waves already come in the first room here.</summary>
    protected override bool gotonextdoor_canopen() => Map.IsWaveRoom() ? Map.waveroom_is_clear() : base.gotonextdoor_canopen();

    protected override void OnOpenDoor()
    {
        if (currentRoomID == LastRoom)
        {
            GameLogic.Hold.Guide.ShowGuideChat(FarewellChat, canTapToClose: false, openDelaySeconds: 0, closeAfterSeconds: ReadingSeconds);
            GameLogic.Hold.Guide.SaveBattleGuide();
            SetAbsorb();
        }

        base.OnOpenDoor();
    }

    /// <summary>Opens the way ahead, and in the last room also the one to the left.</summary>
    protected override void RoomOpenDoor(int doorNum)
    {
        if (currentRoomID == LastRoom)
            RandomDoor(ahead: true, left: true, right: false);
        base.RoomOpenDoor(doorNum);
        if (currentRoomID != LastRoom)
            return;
        roomCtrl?.OpenDoor(true);
        roomCtrl?.OpenLeftDoor(true);
    }

    protected override void OnEnd() =>
        WindowUI.ShowLoading(mGuidEndAction, static () => { }, static () => { });

    protected override void OnReceiveEvent(string eventName, object? data)
    {
        // The guide reacts to no event.
    }

    private void ResetMaxRoom() => maxRoomID = LastRoom;

    /// <summary>Hides the number of the room, because these rooms have none.</summary>
    private void ResetLayer()
    {
        roomCtrl?.SetText("");
        roomCtrl?.LayerShow(false);
    }
}
