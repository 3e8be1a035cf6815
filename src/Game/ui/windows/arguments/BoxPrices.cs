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
    public int GetStartDiamond() => PriceAt(0);

    /// <summary>The price of the next opening.</summary>
    public int GetCurrentDiamond() => PriceAt(NextPriceIndex);

    private int PriceAt(int index)
    {
        if (diamonds.Length > 0)
            return diamonds[Math.Clamp(index, 0, diamonds.Length - 1)];
        SdkManager.CrashReport(proxyName, "diamonds is null");
        return 0;
    }
}
