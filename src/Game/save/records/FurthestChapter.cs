using ClientLogic.Data;

namespace Game.Save;

/// <summary>The last chapter that a player has won, as the ranks show it.</summary>
/// <param name="Journey">The journey that the chapter belongs to, from 0.</param>
/// <param name="Stage">The chapter, from 1; 0 before the first victory.</param>
/// <param name="Seconds">How long the victory took; 0 when that is not known.</param>
public readonly record struct FurthestChapter(int Journey, int Stage, int Seconds)
{
    /// <param name="mode">0 for the adventure, 1 for the hero road.</param>
    public static FurthestChapter Of(DPlayerGameRunData run, CarnivalWeeksModel weeks, int mode)
    {
        var journey = run.GetMaxWeeks(mode);
        var reached = run.GetWeeksInfo(mode, journey);
        var lastWon = reached.CurStage - 1;
        // In a new journey nothing is won yet: the last chapter of the one before counts.
        if (journey >= 1 && reached.CurStage <= weeks.GetConf(mode, journey)?.BeginStageIndex)
        {
            journey--;
            reached = run.GetWeeksInfo(mode, journey);
            lastWon = weeks.GetConf(mode, journey)?.MaxStage ?? 0;
        }

        var isTimed = lastWon >= 1 && lastWon < reached.TimeList.GetMaxNum();
        return new(journey, Math.Max(0, (int)lastWon), isTimed ? Math.Max(0, reached.TimeList[lastWon]) : 0);
    }
}
