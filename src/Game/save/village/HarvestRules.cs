using ClientLogic.Data;

namespace Game.Save;

/// <summary>What falls into the basket of the harvest talent, on both sides.</summary>
public static class HarvestRules
{
    public const int Talent = 108;

    /// <summary>Asks the server for the basket's gold.</summary>
    public const byte Service = 252;

    public const int LeastMinutes = 60;

    private const int MinutesOfDay = 1440;

    /// <summary>How far a player has the talent.</summary>
    public static int PointsOf(DPlayerGameRunData run) =>
        Array.Find(run.TalentData.ToArray(), static talent => talent.GroupID == Talent)?.Point ?? 0;

    public static int GoldOfMinute(LocalModelManager rules, int points) =>
        Math.Max(0, rules.Drop_harvest.GetBeanById(points)?.GoldDrop ?? 0);

    public static int Gold(LocalModelManager rules, int points, long minutes) =>
        (int)Math.Min(minutes, rules.Config_config.GetValue<int>(Tuning.HarvestDays) * MinutesOfDay) * GoldOfMinute(rules, points);
}
