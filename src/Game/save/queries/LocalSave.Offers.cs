namespace Game.Save;

/// <summary>Switches by which a server shows or hides parts of the game, with a bit for each.</summary>
public enum VIEW_CONTROL_TYPE
{
    GIFT_CODE = 1,
    CHARGE = 2,
    RETURN_REWARD = 16,
    /// <summary>Packs that lead from one to the next are not sold.</summary>
    HIDE_CHAINS = 32,
    IS_SHOW_DJ = 64,
}

/// <summary>Whether things are sold at all, and the offers that wait to be shown in a window.</summary>
public sealed partial class LocalSave
{
    /// <summary>The ids of the packs, by the window that shows them.</summary>
    public readonly List<int> CardPreciseIDList = [], ForwardPreciseIDList = [], ForwardPreciseIDList4 = [];

    /// <summary>The one pack that waits for a window of its own; -1 for none.</summary>
    public int ForwardPreciseID = -1;

    public bool HaveShowForwardGift3;

    /// <summary>Rewards of the elite pass that were asked for at once and have not come yet.</summary>
    public int PassportGetRewardCount { get; set; }

    /// <summary>Called when the server has confirmed a purchase in a shop.</summary>
    public Action? QualityShopBuy;

    /// <summary>Set by a shop that shows by itself what was bought, while it is open.</summary>
    public Action<long, int>? QualityShopBuy2;

    /// <summary>Set once the player's purchases are known.</summary>
    public bool getFirstChargeTime;

    /// <summary>The row of a pack by the number under which the server keeps it.</summary>
    public RowData? GetPreciseDataByGiftID(int giftID) =>
        giftID < 0 ? null : LogicClientConfig.Instance.GetTable("PreciseGift")?.AllData.Find(row => row.GetByte("GiftID", 255) == giftID);

    /// <summary>Whether the server lets anything be sold for money.</summary>
    public bool IsShowCharge() => IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.CHARGE);

    public bool IsViewControlMaskIsValid(int controlType) => (controlType & view_control_mask) > 0;

    public bool IsViewControlMaskIsValid(VIEW_CONTROL_TYPE controlType) => IsViewControlMaskIsValid((int)controlType);

    public int GetFestivalShopBought(int offerID) => item_lg.GetPlayerDBShopBox().FindFestivalItem((ushort)offerID).ItemNum;
}
