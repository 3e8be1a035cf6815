using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// The player's money by <see cref="Currency"/>: what he owns, and how much
/// of it still flies to its place on the screen, which shows the rest.
/// </summary>
public sealed class Wallet
{
    /// <summary>Seconds after which an amount has landed, whatever became of its icon.</summary>
    public const float LongestFlight = 3;

    private readonly Balance[] balances = new Balance[CurrencyHelper.CharCurrencyNum];

    /// <summary>What he owns. An amount that is set shows at once.</summary>
    public long this[int currency]
    {
        get => balances[currency].Owned;
        set => balances[currency] = new(value, 0, 0);
    }

    public long Shown(int currency) => Math.Max(0, this[currency] - Flying(currency));

    /// <summary>Sets what he owns now. A part of it is still on its way to the bar.</summary>
    public void Receive(int currency, long owned, long flying) =>
        balances[currency] = new(owned, Flying(currency) + flying, GameTime.Real + LongestFlight);

    /// <summary>A part has arrived; false when none was on its way.</summary>
    public bool Land(int currency, long count)
    {
        var flying = Flying(currency);
        if (flying <= 0)
            return false;
        balances[currency] = balances[currency] with { Flying = Math.Max(0, flying - count) };
        return true;
    }

    private long Flying(int currency) => GameTime.Real < balances[currency].LandsBy ? balances[currency].Flying : 0;

    private readonly record struct Balance(long Owned, long Flying, double LandsBy);
}
