using Mvc.Patterns;

namespace Game.Ui;

/// <summary>The arguments of the window that offers gold for diamonds, when the player has too little gold.</summary>
public sealed class GoldBuyModuleProxy(GoldBuyModuleProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = "GoldBuy";

    public sealed class Transfer
    {
        public CoinExchangeSource buytype;
        public long gold;
        /// <summary>Called with the number of diamonds that were paid.</summary>
        public Action<int>? callback;
    }
}

/// <summary>What the player has too little gold for.</summary>
public enum CoinExchangeSource
{
    EKEY = 0,
    EEQUIP_UPGRADE = 1,
    ETALENT = 2,
    EBLACK_SHOP = 3,
    EFIRST_SHOP = 4,
}

/// <summary>The part of the shop that is shown.</summary>
public sealed class ShopSingleProxy(ShopSingleProxy.Transfer? data) : WindowProxy<ShopSingleProxy, ShopSingleProxy.Transfer>(data)
{
    public enum SingleType
    {
        eDiamond = 0,
        eGold = 1,
    }

    public sealed class Transfer
    {
        public SingleType type;
    }
}

/// <summary>The rewards that the player has just got.</summary>
public sealed class RewardShowProxy(RewardShowProxy.Transfer? data) : WindowProxy<RewardShowProxy, RewardShowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public List<DropData> list = [];
    }
}

/// <summary>The arguments of the window that shows a video of the game itself.</summary>
public sealed class AdInsideProxy(AdInsideProxy.Transfer? data) : WindowProxy<AdInsideProxy, AdInsideProxy.Transfer>(data)
{
    public enum EnterSource
    {
        eKey = 0,
        eGameTurn = 1,
    }

    public sealed class Transfer
    {
        public EnterSource source;
        public Action? finish_callback;
    }
}
