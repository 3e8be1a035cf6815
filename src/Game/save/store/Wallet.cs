using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// The player's money by <see cref="Currency"/>: how much he owns, and how much of it is still flying to the bar on the screen. The bar
/// shows the rest.
/// </summary>
public sealed class Wallet
{
    /// <summary>Seconds after which a flying amount is shown, even if its icon has not reached the bar.</summary>
    public const float MaxFlightSeconds = 3;

    private readonly Balance[] balances = new Balance[CurrencyHelper.CharCurrencyNum];

    /// <summary>How much the player owns. An amount that is set here is shown at once.</summary>
    public long this[int currency]
    {
        get => balances[currency].Owned;
        set => balances[currency] = new(value, Flying: 0, LandsBy: 0);
    }

    public long ShownAmount(int currency) => Math.Max(0, this[currency] - Flying(currency));

    /// <summary>Sets how much the player owns, when a part of it is flying to the bar.</summary>
    /// <param name="maxSeconds">Seconds after which that part is shown in any case.</param>
    public void Receive(int currency, long owned, long flying, float maxSeconds = MaxFlightSeconds)
    {
        var alreadyFlying = Flying(currency);
        var landsBy = GameTime.RealNow + maxSeconds;
        if (alreadyFlying > 0)
            landsBy = Math.Max(landsBy, balances[currency].LandsBy);
        balances[currency] = new(owned, alreadyFlying + flying, landsBy);
    }

    /// <summary>Counts a part that has reached the bar; false when none was flying.</summary>
    public bool Land(int currency, long count)
    {
        var flying = Flying(currency);
        if (flying <= 0)
            return false;
        balances[currency] = balances[currency] with { Flying = Math.Max(0, flying - count) };
        return true;
    }

    private long Flying(int currency) => GameTime.RealNow < balances[currency].LandsBy ? balances[currency].Flying : 0;

    private readonly record struct Balance(long Owned, long Flying, double LandsBy);
}
