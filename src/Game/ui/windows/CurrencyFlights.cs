namespace Game.Ui;

/// <summary>The icons of gains that are on their way to where their amounts are shown.</summary>
public sealed class CurrencyFlights
{
    /// <summary>What has begun within this time came with the same press as the window that opens.</summary>
    private const float NewSeconds = 0.25f;

    private readonly List<(Sequence Flight, double Start)> flights = [];

    /// <summary>Whether a gain has not arrived yet.</summary>
    public bool IsAnyOnItsWay => flights.Exists(static entry => entry.Flight.IsAlive);

    /// <summary>Begins a way that goes on while the game is paused.</summary>
    public Sequence Begin()
    {
        flights.RemoveAll(static entry => !entry.Flight.IsAlive);
        var flight = Tweens.New().InRealTime();
        flights.Add((flight, GameTime.RealNow));
        return flight;
    }

    /// <summary>Lets all icons arrive at once. Only those that have just begun may fly on: they are to be seen.</summary>
    public void LandOld() => Land(NewSeconds);

    /// <summary>Lets all icons arrive at once, for a window that shows the same gains.</summary>
    public void LandAll() => Land(minSeconds: 0);

    private void Land(float minSeconds)
    {
        var landed = new HashSet<Sequence>();
        while (flights.Find(IsDue).Flight is { } flight) // one may begin another
            flight.Complete();

        bool IsDue((Sequence Flight, double Start) entry) =>
            entry.Flight.IsAlive && GameTime.RealNow - entry.Start >= minSeconds && landed.Add(entry.Flight);
    }
}
