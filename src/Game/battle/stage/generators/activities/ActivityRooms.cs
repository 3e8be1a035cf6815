using Game.App;

namespace Game.Battle;

/// <summary>
/// The rooms of an activity. They look like those of the chapter that its row names, but belong to none: the run cannot be taken up again,
/// and its end wins no chapter.
/// </summary>
/// <param name="heard">The events that it expects.</param>
public abstract class ActivityRooms(params string[] heard) : RoomGenerateBase
{
    public override void UpdateBattleIn()
    {
        // Nobody comes back to it.
    }

    public override bool IsLastMap() => false;

    /// <summary>Behind each door a god waits. Traders and whoever else is met on the way belong to the chapters.</summary>
    public override void ReSetRoomChildDict()
    {
        Run.m_RoomConfigList.Clear();
        Run.m_RoomChildList.Clear();
        Run.mRoomChildDict.Clear();
        if (currentRoomID < maxRoomID)
            AddDoor(GodChoice, Tables.RoomConfig.GetRandomChildID(GodChoice, SeasonSkillLimitList()));
        Run.Refresh();
    }

    /// <summary>Takes away what stands in the room, and what has fallen there.</summary>
    [ForScripts]
    public virtual void ClearCurrentRoom() => roomCtrl?.Clear();

    protected static Stage_Level_activitylevel? Layer(int room) => Battle.GetActiveLevelData(room);

    protected override int OnGetStageID() => int.TryParse(Battle.ActiveData?.StandardRoom, out var stage) ? stage : base.OnGetStageID();

    protected override int OnGetTmxID(int roomid) => RandomTmx(Battle.mModeData?.GetTmxIds(week_id, currentStageID, roomid));

    /// <summary>Behind the last door it is won.</summary>
    protected override void OnEnd()
    {
        Battle.SetLayer(currentRoomID);
        Activities.End(true);
    }

    protected override void OnOpenDoor()
    {
        // Nobody has to be shown the way.
    }

    protected override void OnReceiveEvent(string eventName, object? data)
    {
        if (!heard.Contains(eventName))
            throw new InvalidOperationException($"{GetType().Name}.OnReceiveEvent Receive [{eventName}] is not expected!");
    }

    protected void CloseDoors() => roomCtrl?.OpenDoor(false);
}

/// <summary>Rooms into which monsters come one group after the other.</summary>
public abstract class WaveRooms(params string[] heard) : ActivityRooms([NotifyConst.Mode_Adventure.CreateNextWave, .. heard])
{
    /// <summary>So long after it was called, a group is there. Who was beaten even sooner has opened no door.</summary>
    private const float Arrival = 2.5f;

    /// <summary>So long after it was called, the room has its new map.</summary>
    protected const float NewGround = 0.95f;

    /// <summary>Fills the room anew: with another map, and with the monsters that a room of the chapter has.</summary>
    protected void CreateWave(int map, int room, RoomType type = RoomType.eInvalid)
    {
        if (map < 0)
            return;
        var record = new Room();
        record.SetStageID(currentStageID);
        record.SetRoomID(room);
        record.SetTmx(map, setRoomType: false);
        roomCtrl?.ClearGoods();
        // Nobody comes to a room behind an open door.
        Map.mRoomChildID = Math.Max(0, Map.mRoomChildID);
        Map.CreateMap(new()
        {
            roomctrl = roomCtrl, stageid = currentStageID, roomid = room, week_id = week_id, resourcesid = record.ResourcesID,
            tmxid = map, delay = true, HeroMode = Battle.IsHeroMode(), roomtype = type,
        });
        GameLogic.Release.Path.InitData();
        Map.After(NewGround, StepAside);
        Map.After(Arrival, () =>
        {
            CheckOpenDoor();
            OnCreateEventOnCall?.Invoke();
        });
    }

    /// <summary>Where the hero stands, there may be a stone now.</summary>
    private static void StepAside()
    {
        if (GameLogic.Self is not { } hero)
            return;
        var cell = Map.GetRoomXY(hero.position);
        var free = Map.GetNearestEmpty(cell);
        if (free != cell)
            hero.SetPosition(Map.GetWorldPosition(free));
    }
}
