using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// Gold that can be had for nothing: some gifts wait, and each that is taken
/// comes back after a while. Client and server count by themselves, and alike.
/// </summary>
/// <param name="Used">How many are still away.</param>
/// <param name="Since">When the next of them set out to come back, in seconds since 1970.</param>
public readonly record struct FreeGold(int Used, int Since)
{
    /// <summary>Whose it is: everybody's, or that of who has the week card or the pass.</summary>
    public const int ForAll = 0, ForWeekCard = 1, ForPass = 2;

    public static FreeGold Of(DPlayerGameRunData run, Shop_Shop row, long now)
    {
        var used = run.FreeStoneMoneyCountList[row.SubProductType];
        var since = run.FreeStoneRefreshTime[row.SubProductType];
        var back = row.RefreshTime > 0 ? (int)Math.Clamp((now - since) / row.RefreshTime, 0, used) : 0; // the clock may have been set back
        return new(used - back, since + back * row.RefreshTime);
    }

    public int LeftOf(Shop_Shop row) => Math.Max(0, row.BuyCount - Used);
}
