using TableTool;

namespace LocalServer;

/// <summary>Some features open with a journey.</summary>
internal static class Journeys
{
    /// <summary>The constants that name the journey of each.</summary>
    public const int Sockets = 5013, Recasts = 5014, Sweeps = 5015;

    /// <summary>Refuses what the player has not come far enough for. Journeys are counted from 0 and named from 1.</summary>
    public static void Check(Request r, [IdOf("Config_config")] int feature)
    {
        if (r.Player.Run.GetMaxWeeks(Station.Story) < r.Server.Constant(feature) - 1)
            throw new Refusal(RefusalCode.Closed, $"this opens with journey {r.Server.Constant(feature)}");
    }
}
