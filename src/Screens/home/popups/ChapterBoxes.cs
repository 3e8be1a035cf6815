using Screens.Shared;

namespace Screens.Home;

/// <summary>The boxes on the way through the chapters, as far as the player has come.</summary>
internal static class ChapterBoxes
{
    /// <summary>How far the player has come: the chapter times 100, plus the room.</summary>
    public static int Progress => Save.mStage.CurrentStage * 100 + Save.mStage.StageLayerNum;

    /// <summary>How many boxes he can still double today.</summary>
    public static int VideosLeft => Save.Videos.DailyCounts(VideoFor.ChapterBox).Left;

    /// <summary>Opens all boxes of a journey that the player has reached. As long as he can double one, he is asked about the best.</summary>
    /// <param name="pressedBox">The one that he opens by his own hand, if any.</param>
    public static void OpenReached(List<Box_ChapterBox> boxes, Box_ChapterBox? pressedBox = null)
    {
        var bestBox = VideosLeft > 0 ? boxes.FindLast(static box => box.Chapter <= Progress && EndsChapter(box)) : null;
        Claims.TakeAll(
            () => boxes.SkipWhile(static box => box.ID != Save.Progress.NextBox(force: true))
                .TakeWhile(box => box.Chapter <= Progress && (box == pressedBox || box != bestBox)),
            static box => Save.base_lg.HallGreat_GetSectionReward(box.ID, Save.RunData.GetCurWeeks(Station.Story), isVideo: false),
            areBoxes: true);
    }

    /// <summary>Whether a box is the last one of its chapter, which holds the most.</summary>
    private static bool EndsChapter(Box_ChapterBox box) => Tables.Box_ChapterBox.GetNextLevel(box.ID + 1) / 100 > box.Chapter / 100;
}
