namespace LocalServer;

/// <summary>
/// Measures how long a player plays a battle. Pauses do not count, nor does the time for which the game was closed or the machine slept.
/// </summary>
internal static class RunClock
{
    public static void Start(GameServer server, Journey journey)
    {
        journey.PlayedSeconds = 0;
        journey.ClockReadAt = server.Now;
    }

    public static void Pause(GameServer server, Journey journey)
    {
        Read(server, journey);
        journey.ClockReadAt = 0;
    }

    public static void EndPause(GameServer server, Journey journey)
    {
        if (journey.ClockReadAt == 0)
            journey.ClockReadAt = server.Now;
    }

    /// <summary>
    /// Goes on after the game was closed. What came after the last reading does not count, since the hero enters that room again.
    /// </summary>
    public static void Resume(GameServer server, Journey journey) => journey.ClockReadAt = server.Now;

    /// <summary>Leaves out some seconds that have just passed.</summary>
    public static void Skip(Journey journey, uint seconds)
    {
        if (journey.ClockReadAt > 0)
            journey.ClockReadAt += seconds;
    }

    /// <summary>How many seconds the player has played until now.</summary>
    public static int Read(GameServer server, Journey journey)
    {
        if (journey.ClockReadAt == 0)
            return journey.PlayedSeconds;
        journey.PlayedSeconds += (int)Math.Max(0, (long)server.Now - journey.ClockReadAt); // clocks can be set back
        journey.ClockReadAt = server.Now;
        return journey.PlayedSeconds;
    }
}
