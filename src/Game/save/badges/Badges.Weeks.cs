using ClientLogic.Data;

namespace Game.Save;

/// <summary>The weeks of the chapters, and the boxes that wait in them.</summary>
public sealed partial class Badges
{
    /// <summary>The week whose boxes are shown; -1 for the current one.</summary>
    public int ClickZhouMuNum = -1;

    internal static Box_ChapterBoxModel Boxes => LocalModelManager.Instance.Box_ChapterBox;

    /// <summary>The last room of a week, as a <see cref="RoomNumber"/>; 0 when there is no such week.</summary>
    public int LastRoomOf(int week)
    {
        var chapter = save.GetTableRowData("CarnivalWeeks", week + 1)?.GetInt("MaxStage", -1) ?? -1;
        return chapter >= 1 ? RoomNumber(chapter, LocalSave.Chapters.GetCurrentMaxLevel(chapter)) : 0;
    }

    /// <summary>How many boxes of a week the player has reached and not opened.</summary>
    public int WaitingBoxCount(int week)
    {
        var reached = save.RunData.GetWeeksInfo(Station.Story, week);
        return Boxes.GetOpenCount(ReachedRoom(reached), Boxes.GetChapterID(LastOpenedBox(reached)));
    }

    /// <summary>Whether the player has reached the next box of the week that he has chosen.</summary>
    public bool HasChapterBox()
    {
        var week = save.RunData.GetCurWeeksInfo(Station.Story);
        return ReachedRoom(week) >= Boxes.GetNextLevel(Boxes.GetChapterID(LastOpenedBox(week)) + 1);
    }

    /// <summary>Whether there is a week that the player has not looked at, or boxes in one that he has not chosen.</summary>
    public bool HasJourney()
    {
        var weeks = save.RunData.GetMaxWeeks(Station.Story);
        if (save.CustomData[PlayerSlot.SeenJourney] < weeks)
            return true;
        for (var week = 0; week <= weeks; week++)
            if (week != save.RunData.GetCurWeeks(Station.Story) && WaitingBoxCount(week) > 0)
                return true;
        return false;
    }

    /// <summary>The last box that the player has opened. All boxes of earlier weeks count as opened, whatever the record says.</summary>
    internal static int LastOpenedBox(DWeeksInfo week)
    {
        var previousBox = Boxes.GetCurrentList(week.WeeksID) is [var first, ..] ? Boxes.GetBeanById(first.ID - 1) : null;
        return Math.Max(week.GetStageNum, previousBox?.Chapter ?? 0);
    }

    /// <summary>The number by which tables and records name a room of a chapter.</summary>
    private static int RoomNumber(int chapter, int room) => chapter * 100 + room;

    /// <summary>The furthest room that was reached in a week, as a <see cref="RoomNumber"/>.</summary>
    private int ReachedRoom(DWeeksInfo week) => Math.Min(LastRoomOf(week.WeeksID), RoomNumber(week.CurStage, week.StageNum));
}
