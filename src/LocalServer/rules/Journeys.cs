using TableTool;

namespace LocalServer;

/// <summary>Some features open with a journey.</summary>
internal static class Journeys
{
    /// <summary>Refuses what the player has not come far enough for. Journeys are counted from 0 and named from 1.</summary>
    /// <param name="feature">The row of <see cref="Tuning"/> that names the journey.</param>
    public static void Check(Request r, [IdOf("Config_config")] int feature)
    {
        if (r.Player.Run.GetMaxWeeks(Station.Story) < r.Server.Constant(feature) - 1)
            throw new Refusal(RefusalCode.Closed, $"this opens with journey {r.Server.Constant(feature)}");
    }
}
