namespace Game.Battle;

public abstract partial class RoomGenerateBase
{
    public void Clear()
    {
    }

    /// <summary>When the hero entered the room.</summary>
    public float GetCurrentRoomTime() => roomStartTime;

    public static void PreloadMap(int id)
    {
    }

    /// <summary>Somebody to meet in a room that is won; most journeys have nobody.</summary>
    public virtual void ShowEvent()
    {
    }

    /// <summary>Puts another room behind a door, and shows it there. It costs nothing.</summary>
    public void RefreshRoomList(int index)
    {
        if (DrawOtherRoom(index) is not var (choice, child))
            return;
        RefreshRoomList(index, choice, child);
        GameLogic.Hold.Guide.LoadGuideObj();
    }

    public object? GetEvent(string eventName, object? data = null) => OnGetEvent(eventName, data);

    public void GetSeasonSkillRoomOpen() => SeasonReflashSkillRoomOpen(Map.SeasonSkillCid, 0);

    /// <summary>The gods of the season take the doors of other gods, the given one last.</summary>
    public void SeasonReflashSkillRoomOpen(int cid, int rid)
    {
        if (cid == 0)
            return;
        var gods = new Queue<int>(SeasonSkillLimitList().Where(god => god != cid).Append(cid));
        for (var door = 0; door < Run.m_RoomChildList.Count; door++)
        {
            if (Tables.RoomConfig.GetBeanById(Run.m_RoomChildList[door])?.ChildType != 0)
                continue;
            gods.TryDequeue(out var god);
            if (god != Run.m_RoomChildList[door])
                SetDoor(door, rid == 0 ? GodRoomRow : rid, god == 0 ? GetRanCid() : god);
        }

        Run.IsBabyFirstSkill = true;
        Run.Refresh();
    }

    /// <summary>Draws a room that seasons do not choose, and that is behind no door. After many draws the last one is taken anyway.</summary>
    public int GetRanCid()
    {
        var child = DrawOnce(isFirstDoor: false).Child;
        for (var draws = 0; draws < MaxDraws && !CanTake(child); draws++)
            child = DrawOnce(isFirstDoor: false).Child;
        return child;

        static bool CanTake(int child) =>
            Tables.RoomConfig.GetBeanById(child) is { ChildType: not 0 } && !Run.m_RoomChildList.Contains(child);
    }
}
