using ClientLogic.Data;

namespace Game.Save;

/// <summary>The last chapter that a player has won, as the ranks show it.</summary>
/// <param name="Week">Its journey, from 0.</param>
/// <param name="Stage">From 1; 0 before the first victory.</param>
/// <param name="Seconds">How long the victory took; 0 when that is not known.</param>
public readonly record struct FurthestChapter(int Week, int Stage, int Seconds)
{
    /// <param name="mode">0 for the adventure, 1 for the hero road.</param>
    public static FurthestChapter Of(DPlayerGameRunData run, CarnivalWeeksModel weeks, int mode)
    {
        var week = run.GetMaxWeeks(mode);
        var reached = run.GetWeeksInfo(mode, week);
        var stage = reached.CurStage - 1;
        if (week >= 1 && reached.CurStage <= weeks.GetConf(mode, week)?.BeginStageIndex)
        {
            week--;
            reached = run.GetWeeksInfo(mode, week);
            stage = weeks.GetConf(mode, week)?.MaxStage ?? 0;
        }

        var isTimed = stage >= 1 && stage < reached.TimeList.GetMaxNum();
        return new(week, Math.Max(0, (int)stage), isTimed ? Math.Max(0, reached.TimeList[stage]) : 0);
    }
}
