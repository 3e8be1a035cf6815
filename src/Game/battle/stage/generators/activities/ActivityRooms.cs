using System.Numerics;
using Game.App;

namespace Game.Battle;

/// <summary>
/// The rooms of an activity. They look like those of the chapter that its row names, but do not belong to it: the run cannot be taken up
/// again, and its end wins no chapter.
/// </summary>
/// <param name="expectedEvents">The events to which the rooms react. Any other one is a fault.</param>
public abstract class ActivityRooms(params string[] expectedEvents) : RoomGenerateBase
{
    public override void UpdateBattleIn()
    {
        // Nothing is noted, because the run cannot be taken up again.
    }

    public override bool IsLastMap() => false;

    protected override bool IsLastFight => currentRoomID >= maxRoomID;

    /// <summary>Puts the room of a god behind each door. Traders and others come only in chapters.</summary>
    public override void ReSetRoomChildDict()
    {
        Run.m_RoomConfigList.Clear();
        Run.m_RoomChildList.Clear();
        Run.mRoomChildDict.Clear();
        if (currentRoomID < maxRoomID)
            AddDoor(GodRoomRow, Tables.RoomConfig.GetRandomChildID(GodRoomRow, SeasonSkillLimitList()));
        Run.Refresh();
    }

    /// <summary>Removes what stands in the room and what was dropped there.</summary>
    [ForScripts]
    public virtual void ClearCurrentRoom() => roomCtrl?.Clear();

    protected static Stage_Level_activitylevel? LayerRow(int room) => Battle.GetActiveLevelData(room);

    protected override int OnGetStageID() => int.TryParse(Battle.ActiveData?.StandardRoom, out var stage) ? stage : base.OnGetStageID();

    protected override int OnGetTmxID(int roomID) => RandomTmx(Battle.mModeData?.GetTmxIds(week_id, currentStageID, roomID));

    /// <summary>Ends the activity as won, behind the last door.</summary>
    protected override void OnEnd()
    {
        Battle.SetLayer(currentRoomID);
        Activities.End(isWin: true);
    }

    protected override void OnOpenDoor()
    {
        // The guide has nothing to show here.
    }

    protected override void OnReceiveEvent(string eventName, object? data)
    {
        if (!expectedEvents.Contains(eventName))
            throw new InvalidOperationException($"{GetType().Name}.OnReceiveEvent Receive [{eventName}] is not expected!");
    }

    protected void CloseDoors() => roomCtrl?.OpenDoor(false);
}

/// <summary>Rooms into which monsters come one group after the other.</summary>
public abstract class WaveRooms(params string[] expectedEvents) : ActivityRooms(expectedEvents)
{
    /// <summary>Seconds until a group of monsters is there. Then the doors are checked, in case the group is already beaten.</summary>
    private const float ArrivalSeconds = 2.5f;

    /// <summary>Seconds until the room has its new map.</summary>
    protected const float NewMapSeconds = 0.95f;

    /// <summary>The groups come by themselves: the event that calls for the next one is expected, and changes nothing.</summary>
    protected WaveRooms() : this(NotifyConst.Mode_Adventure.CreateNextWave)
    {
    }

    /// <summary>Fills the room anew: with another map, and with the monsters that a room of the chapter has.</summary>
    protected void CreateWave(int mapID, int roomID, RoomType type = RoomType.eInvalid)
    {
        if (mapID < 0)
            return;
        var newRoom = new Room();
        newRoom.SetStageID(currentStageID);
        newRoom.SetRoomID(roomID);
        newRoom.SetTmx(mapID, setRoomType: false);
        roomCtrl?.ClearGoods();
        // Below 0 the room would count as open, and no monsters would come.
        Map.mRoomChildID = Math.Max(0, Map.mRoomChildID);
        Map.CreateMap(new()
        {
            roomctrl = roomCtrl,
            stageid = currentStageID,
            roomid = roomID,
            week_id = week_id,
            resourcesid = newRoom.ResourcesID,
            tmxid = mapID,
            delay = true,
            HeroMode = Battle.IsHeroMode(),
            roomtype = type,
        });
        GameLogic.Release.Path.InitData();
        Map.After(NewMapSeconds, LeaveStones);
        Map.After(ArrivalSeconds, () =>
        {
            CheckOpenDoor();
            OnCreateEventOnCall?.Invoke();
        });
    }

    /// <summary>Moves everybody who walks, and what lies there, out of the stones of the new map.</summary>
    private static void LeaveStones()
    {
        if (GameLogic.Self is { } hero)
            LeaveStones(hero);
        foreach (var monster in GameLogic.Release.Entity.GetEntities())
            if (!monster.GetFlying())
                LeaveStones(monster);
        foreach (var pickup in Map.mFoodsList)
            pickup.Transform.Position = BesideStones(pickup.Transform.Position);
    }

    /// <summary>The fighter slides: a player would lose sight of one that leaps.</summary>
    private static void LeaveStones(EntityBase fighter)
    {
        const float Seconds = 0.2f;
        var start = fighter.position;
        var end = BesideStones(start);
        if (end != start)
            Tweens.New().Change(Seconds, progress => fighter.SetPosition(Vector3.Lerp(start, end, progress))).EndWith(fighter);
    }

    private static Vector3 BesideStones(Vector3 position) =>
        Map.IsEmpty(Map.GetRoomXY(position)) ? position : Map.GetFreePosition(position);
}
