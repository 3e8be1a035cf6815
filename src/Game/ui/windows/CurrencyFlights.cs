namespace Game.Ui;

/// <summary>The icons of gains that are on their way to where their amounts are shown.</summary>
public sealed class CurrencyFlights
{
    private readonly List<Sequence> flights = [];

    /// <summary>Begins a way that goes on while the game is paused.</summary>
    public Sequence Begin()
    {
        flights.RemoveAll(static flight => !flight.IsAlive);
        var flight = Tweens.New().InRealTime();
        flights.Add(flight);
        return flight;
    }

    /// <summary>Lets all icons arrive at once.</summary>
    public void LandAll()
    {
        while (flights.Find(static flight => flight.IsAlive) is { } flight) // one may begin another
            flight.Complete();
    }
}
