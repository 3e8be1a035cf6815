using Game.Services;

namespace Game.Ui;

/// <summary>The prices of a box. They change with each opening, until the last one of the list stays.</summary>
public abstract class BoxPrices(string proxyName)
{
    public int[] diamonds = [];
    public int count = 1;

    /// <summary>The index of the next price in the list.</summary>
    protected abstract int NextPriceIndex { get; }

    [ForScripts]
    public int GetStartDiamond() => Price(0);

    /// <summary>The price of the next opening.</summary>
    public int GetCurrentDiamond() => Price(NextPriceIndex);

    private int Price(int draw)
    {
        if (diamonds.Length > 0)
            return diamonds[Math.Clamp(draw, 0, diamonds.Length - 1)];
        SdkManager.CrashReport(proxyName, "diamonds is null");
        return 0;
    }
}
