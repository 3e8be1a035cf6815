using ClientLogic.Data;

namespace Game.Save;

/// <summary>What hunters bring. Client and server both use these rules.</summary>
public static class HuntRules
{
    /// <summary>The chapter in which the player's hunters hunt: the last one that he has reached.</summary>
    public static int ChapterOf(LocalModelManager tables, DPlayerGameRunData run)
    {
        var journey = run.GetMaxWeeks(Station.Story);
        return Math.Min(run.GetWeeksInfo(Station.Story, journey).CurStage,
            tables.CarnivalWeeks.GetConf(Station.Story, journey)?.MaxStage ?? 1);
    }

    /// <summary>What hunters bring in a number of seconds. It depends on the player's chapter.</summary>
    /// <param name="level">The level of the hunting ground.</param>
    public static (int Experience, int Gold) LootOf(LocalModelManager tables, DPlayerGameRunData run, int level, int seconds)
    {
        var (experience, gold) = tables.Stage_Level_stagechapter.GetBeanByChapter(ChapterOf(tables, run))
            ?.HourOfHunting(run.GetMaxWeeks(Station.Story)) ?? default;
        var percent = tables.BuildList.GetBuildDictByType(Building.HuntingGround).GetValueOrDefault(level)?.RewardValue ?? 100;
        return (Worth(experience), Worth(gold));

        int Worth(int perHour) => (int)((long)perHour * seconds * percent / 100 / TimeAPI.Hour);
    }
}
