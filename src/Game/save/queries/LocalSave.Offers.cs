namespace Game.Save;

/// <summary>What is sold at all, and the offers that wait for a window.</summary>
public sealed partial class LocalSave
{
    private const int PaidContent = 2;

    /// <summary>The ids of the packs, by the window that shows them.</summary>
    public readonly List<int> CardPreciseIDList = [], ForwardPreciseIDList = [], ForwardPreciseIDList4 = [];

    /// <summary>The one pack that waits for a window of its own; -1 for none.</summary>
    public int ForwardPreciseID = -1;

    public bool HaveShowForwardGift3;

    /// <summary>Rewards of the elite pass that were asked for at once and have not come yet.</summary>
    public int PassportGetRewardCount { get; set; }

    /// <summary>The row of a pack by the number under which the server keeps it.</summary>
    public RowData? GetPreciseDataByGiftID(int GiftID) =>
        GiftID < 0 ? null : LogicClientConfig.Instance.GetTable("PreciseGift")?.AllData.Find(row => row.GetByte("GiftID", 255) == GiftID);

    /// <summary>Whether the server lets anything be sold for money.</summary>
    public bool IsShowCharge() => IsViewControlMaskIsValid(PaidContent);

    /// <summary>Whether the server shows a kind of entry; each has its bit.</summary>
    public bool IsViewControlMaskIsValid(int controlType) => (controlType & view_control_mask) > 0;
}
