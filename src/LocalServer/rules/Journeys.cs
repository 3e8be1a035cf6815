using TableTool;

namespace LocalServer;

/// <summary>Keeps features closed until the player has reached their journey.</summary>
internal static class Journeys
{
    /// <summary>Refuses a feature whose journey the player has not reached. Records count journeys from 0, tables from 1.</summary>
    /// <param name="feature">The row of <see cref="Tuning"/> that names the journey.</param>
    public static void CheckReached(Request request, [IdOf("Config_config")] int feature)
    {
        if (request.Player.Run.GetMaxWeeks(Station.Story) < request.Server.Constant(feature) - 1)
            throw new Refusal(RefusalCode.Closed, $"this opens with journey {request.Server.Constant(feature)}");
    }
}
