using Engine.Ui;

namespace Game.Ui;

/// <summary>The icons of gains that are on their way to where their amounts are shown.</summary>
public sealed class CurrencyFlights
{
    /// <summary>What has begun within this time came with the same press as the window that opens.</summary>
    private const float NewSeconds = 0.25f;

    private readonly List<Entry> flights = [];

    /// <summary>Whether a gain has not arrived yet.</summary>
    public bool IsAnyOnItsWay => flights.Exists(static entry => entry.Flight.IsAlive);

    /// <summary>Begins a way that goes on while the game is paused.</summary>
    public Sequence Begin()
    {
        flights.RemoveAll(static entry => !entry.Flight.IsAlive);
        var flight = Tweens.New().InRealTime();
        flights.Add(new(flight, GameTime.RealNow, ServerWait.PressAtWork));
        return flight;
    }

    /// <summary>Lets all icons arrive at once. Only those that have just begun may fly on: they are to be seen.</summary>
    public void LandOld() => Land(static entry => entry.IsOld);

    /// <summary>
    /// The same for a window that lists what a press has brought: these icons arrive, too. What another press has just brought flies on, since
    /// the player reads of it nowhere else.
    /// </summary>
    public void LandListed()
    {
        var press = ServerWait.PressAtWork;
        Land(entry => entry.IsOld || entry.Press == press);
    }

    /// <summary>Lets all icons arrive at once, for a window that shows something greater.</summary>
    public void LandAll() => Land(static _ => true);

    private void Land(Predicate<Entry> isDue)
    {
        var landed = new HashSet<Sequence>();
        while (flights.Find(entry => entry.Flight.IsAlive && isDue(entry) && landed.Add(entry.Flight)) is { } next) // one may begin another
            next.Flight.Complete();
    }

    /// <param name="Press">The control that was pressed for the gain; null for an icon that follows later, and for a gain without a press.</param>
    private sealed record Entry(Sequence Flight, double Start, Control? Press)
    {
        public bool IsOld => GameTime.RealNow - Start >= NewSeconds;
    }
}
