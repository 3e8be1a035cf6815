namespace Game.Ui;

// What is on offer, by the rows of the tables of offers.

/// <summary>The packs of one page; below 0 for the first page and no pack in particular.</summary>
public sealed class DiscountGiftProxy(DiscountGiftProxy.Transfer? data) : WindowProxy<DiscountGiftProxy, DiscountGiftProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int PageIndex = -1, PayGiftID;
    }
}

/// <summary>An offer made to this player, or a list of them.</summary>
public sealed class ForwardGiftProxy(ForwardGiftProxy.Transfer? data) : WindowProxy<ForwardGiftProxy, ForwardGiftProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int PreciseID = -1;
        public List<int> PreciseIDList = [];
        /// <summary>Set: it asks before it takes diamonds.</summary>
        public bool IsShowSureTips;
    }
}

/// <summary>An offer that has just begun.</summary>
public sealed class LimitNewGiftProxy(LimitNewGiftProxy.Transfer? data) : WindowProxy<LimitNewGiftProxy, LimitNewGiftProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int Type, PreciseID;
    }
}

/// <summary>A cell of the shop that sells gold, and how much of it.</summary>
public interface IGoldPack
{
    long GetGold();
}

/// <summary>Diamonds are about to be spent: on gold, or on an item.</summary>
public sealed class BuyGoldSureProxy(BuyGoldSureProxy.Transfer? data) : WindowProxy<BuyGoldSureProxy, BuyGoldSureProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        /// <summary>The pack of gold, from 0.</summary>
        public int index;
        /// <summary>Below 1 for the price that the shop shows.</summary>
        public int PriceNum = -1;
        public IGoldPack? item;
        public Action<int, IGoldPack?>? callback;
        /// <summary>Set: it is about an item.</summary>
        public bool Isitem;
        public int itemID, itemNum, MoneyNum;
        /// <summary>In which currency the item is paid.</summary>
        public int MoneyType = Currency.Diamonds;
        public Action? Buycallback;
    }
}

/// <summary>How many of something to buy. A price is one currency, or several with their amounts beside them.</summary>
public sealed class PopWindow3Proxy(PopWindow3Proxy.Transfer? data) : WindowProxy<PopWindow3Proxy, PopWindow3Proxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", DescStr = "";
        public int mCurrencyType = -1, PriceNum = -1;
        public int[] mCurrTypeArray = [], PriceNumArray = [];
        /// <summary>The currencies that each one brings.</summary>
        public int[] mRewardCurrTypeArray = [], RewardNumArray = [];
        public int BuyLimitNum = -1;
        /// <summary>Called with the number that the player chose.</summary>
        public Action<int>? OnClickCall;
        public float PanelPosZ;
        public int LayerNum = -1;
    }
}

/// <summary>A purchase that went through, and its receipt.</summary>
public sealed class PurChaseOKProxy(PurChaseOKProxy.Transfer? data) : WindowProxy<PurChaseOKProxy, PurChaseOKProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int purchase_state;
        public string id = "", receipt = "";
    }
}
