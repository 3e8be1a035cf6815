using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// Free gifts of gold. There are several, and each one that is taken comes back after a while. Client and server both use these rules.
/// </summary>
/// <param name="Taken">How many gifts were taken and have not come back.</param>
/// <param name="WaitingSince">When the time of the next one began to run, in seconds since 1970.</param>
public readonly record struct FreeGold(int Taken, int WaitingSince)
{
    /// <summary>The SubProductType of the gifts: for all players, or for those with the week card or the pass.</summary>
    public const int ForAll = 0, ForWeekCard = 1, ForPass = 2;

    public static FreeGold Of(DPlayerGameRunData run, Shop_Shop row, long now)
    {
        var usedCount = run.FreeStoneMoneyCountList[row.SubProductType];
        var lastRefresh = run.FreeStoneRefreshTime[row.SubProductType];
        // The clock may have been set back, so the time can be negative.
        var returned = row.RefreshTime > 0 ? (int)Math.Clamp((now - lastRefresh) / row.RefreshTime, 0, usedCount) : 0;
        return new(usedCount - returned, lastRefresh + returned * row.RefreshTime);
    }

    public int GiftsLeft(Shop_Shop row) => Math.Max(0, row.BuyCount - Taken);
}
