using TableTool;

namespace LocalServer;

/// <summary>Keeps features closed until the player has reached their journey.</summary>
internal static class Journeys
{
    /// <summary>Refuses a feature whose journey the player has not reached. Records count journeys from 0, tables from 1.</summary>
    /// <param name="feature">The row of <see cref="Tuning"/> that names the journey.</param>
    public static void Check(Request r, [IdOf("Config_config")] int feature)
    {
        if (r.Player.Run.GetMaxWeeks(Station.Story) < r.Server.Constant(feature) - 1)
            throw new Refusal(RefusalCode.Closed, $"this opens with journey {r.Server.Constant(feature)}");
    }
}
