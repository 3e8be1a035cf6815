using ClientLogic.Data;

namespace Game.Save;

/// <summary>How much gold the harvest talent brings. Client and server both use these rules.</summary>
public static class HarvestRules
{
    public const int Talent = 108;

    /// <summary>The service of the server that gives out the harvested gold.</summary>
    public const byte Service = 252;

    /// <summary>How long gold has to gather before the player can collect it.</summary>
    public const int MinMinutes = 60;

    private const int MinutesPerDay = 1440;

    /// <summary>How many points a player has in the harvest talent.</summary>
    public static int PointsOf(DPlayerGameRunData run) =>
        Array.Find(run.TalentData.ToArray(), static talent => talent.GroupID == Talent)?.Point ?? 0;

    public static int GoldPerMinute(LocalModelManager rules, int points) =>
        Math.Max(0, rules.Drop_harvest.GetBeanById(points)?.GoldDrop ?? 0);

    public static int Gold(LocalModelManager rules, int points, long minutes) =>
        (int)Math.Min(minutes, rules.Config_config.GetValue<int>(Tuning.HarvestDays) * MinutesPerDay) * GoldPerMinute(rules, points);
}
