using ClientLogic.Data;

namespace Game.Save;

/// <summary>The smithy's orders, and free draws of the boxes.</summary>
public sealed partial class LocalSave
{
    // LATER: the smithy's slots and recipes, the special shop, and the times of free draws

    /// <summary>Whether a free draw is ready.</summary>
    public bool IshaveFreeCount(int type) => false;

    public void InitForgeInfo(ReadOnlySpan<SmithProcessData> orders)
    {
    }

    public void RefreshForgeInfo(SmithProcessData order, int slot)
    {
    }

    public void InitLotteryTime1(int time)
    {
    }

    public void InitLotteryTime2(int time)
    {
    }

    public void InitSpecialShopData()
    {
    }
}
