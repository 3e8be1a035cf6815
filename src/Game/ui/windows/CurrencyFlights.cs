using Engine.Ui;

namespace Game.Ui;

/// <summary>The icons of gains that are on their way to where their amounts are shown.</summary>
public sealed class CurrencyFlights
{
    /// <summary>What has begun within this time came with the same press as the window that opens.</summary>
    private const float NewSeconds = 0.25f;

    /// <summary>Each with the control that was pressed for it; null for an icon that follows later, and for a gain without a press.</summary>
    private readonly List<(Sequence Flight, double Start, Control? Press)> flights = [];

    /// <summary>Whether a gain has not arrived yet.</summary>
    public bool IsAnyOnItsWay => flights.Exists(static entry => entry.Flight.IsAlive);

    /// <summary>Begins a way that goes on while the game is paused.</summary>
    public Sequence Begin()
    {
        flights.RemoveAll(static entry => !entry.Flight.IsAlive);
        var flight = Tweens.New().InRealTime();
        flights.Add((flight, GameTime.RealNow, ServerWait.PressAtWork));
        return flight;
    }

    /// <summary>Lets all icons arrive at once. Only those that have just begun may fly on: they are to be seen.</summary>
    public void LandOld() => Land(mayBeNew: static _ => false);

    /// <summary>
    /// The same for a window that lists what a press has brought: these icons arrive, too. What another press has just brought flies on, since
    /// the player reads of it nowhere else.
    /// </summary>
    public void LandListed()
    {
        var listedPress = ServerWait.PressAtWork;
        Land(mayBeNew: press => press == listedPress);
    }

    /// <summary>Lets all icons arrive at once, for a window that shows something greater.</summary>
    public void LandAll() => Land(mayBeNew: static _ => true);

    /// <param name="mayBeNew">Whether icons that have just begun arrive, too, by the control that was pressed for them.</param>
    private void Land(Predicate<Control?> mayBeNew)
    {
        var landed = new HashSet<Sequence>();
        while (flights.Find(IsDue).Flight is { } flight) // one may begin another
            flight.Complete();

        bool IsDue((Sequence Flight, double Start, Control? Press) entry)
        {
            var isNew = GameTime.RealNow - entry.Start < NewSeconds;
            return entry.Flight.IsAlive && (!isNew || mayBeNew(entry.Press)) && landed.Add(entry.Flight);
        }
    }
}
