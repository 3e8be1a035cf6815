using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Save;

namespace Game.Ui;

/// <summary>An item in all its detail.</summary>
public sealed class EquipInfoModuleProxy(EquipInfoModuleProxy.Transfer? data)
    : WindowProxy<EquipInfoModuleProxy, EquipInfoModuleProxy.Transfer>(data)
{
    public enum InfoType
    {
        /// <summary>The player's own, with all that he can do with it.</summary>
        eNormal = 0,
        eBuy = 1,
        /// <summary>A look at something that he may get.</summary>
        eClickInfo = 2,
    }

    public sealed class Transfer
    {
        public LocalSave.EquipOne? one;
        /// <summary>What the server knows of it; null for what the player does not have.</summary>
        public DItem? ditem;
        public InfoType type;
        /// <summary>What a shop asks for it, and what buys it there.</summary>
        public IOffer? buy_itemone;
        public Action<IOffer>? buy_callback;
        public Action? updatecallback, wearcallback, closecallback, ElderEquipCallBack, RemoveClickAction;
        public bool IsElderForgeBack, IsSkillShiftBack;
        public string LastSkillDescStr = "";
        public bool IsHideAllBtn, IsOtherPlayer;
        public int OtherLevelNum = -1;
        public bool IsShowWearParent = true, IsShowRandomAttr, IsShowStarUpBtn = true,
            IsShowDecomposeBtn = true, IsShowCount, IsPreview = true;
        public float PanelPosZ;
        public int LayerNum = -1;
        public int[] CangKuPageArray = [];
        public bool IsSwapToCangKu, IsSwapToBag, IsFormulaReward;
        public int BuyBuLuoShopID = -1, BuLuoBoxNowBuyCount;
    }
}

/// <summary>Something in a shop: a currency of the player's purse, and how much of it.</summary>
public interface IOffer
{
    int PriceType { get; }

    int Price { get; }
}

/// <summary>An item beside what is worn in its place.</summary>
public sealed class EquipContrastProxy(EquipContrastProxy.Transfer? data)
    : WindowProxy<EquipContrastProxy, EquipContrastProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? one;
        public DItem? ditem;
        public Action? updatecallback, wearcallback, closecallback;
        public bool IsOtherPlayer;
        public int OtherLevelNum = -1;
        public bool IsShowWearParent = true;
        /// <summary>Whether it is on offer: the player cannot wear it yet.</summary>
        public bool IsBuyType;
        public int LayerNum = -1;
    }
}

/// <summary>What is taken apart: 0 equipment, 1 pieces of pets, 2 bright gems.</summary>
public sealed class DecomposeModuleProxy(DecomposeModuleProxy.Transfer? data)
    : WindowProxy<DecomposeModuleProxy, DecomposeModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int type;
    }
}

/// <summary>A promotion that would lose sockets.</summary>
public sealed class StarUpNoticeProxy(StarUpNoticeProxy.Transfer? data) : WindowProxy<StarUpNoticeProxy, StarUpNoticeProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? SelectEquip;
        /// <summary>Called with true when the player lets the sockets go.</summary>
        public Action<bool>? OnCallBack;
    }
}

/// <summary>A piece of equipment that gets stars.</summary>
public sealed class StarUpModuleProxy(StarUpModuleProxy.Transfer? data) : WindowProxy<StarUpModuleProxy, StarUpModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? one;
        public DItem? ditem;
    }
}

/// <summary>What a currency is good for.</summary>
public sealed class CurrencyInfoModuleProxy(CurrencyInfoModuleProxy.Transfer? data)
    : WindowProxy<CurrencyInfoModuleProxy, CurrencyInfoModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? closecallback;
        public int LayerNum = -1;
        public float PanelPosZ;
        public string TitleStr = "", AttrStr = "";
        /// <summary>What a shop asks for it, and what buys it there.</summary>
        public IOffer? buy_itemone;
        public Action<IOffer>? buy_callback;
    }
}

/// <summary>What a hunt or a dismantled item has brought.</summary>
public sealed class ShowLieRewardProxy(ShowLieRewardProxy.Transfer? data)
    : WindowProxy<ShowLieRewardProxy, ShowLieRewardProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool IsQuick, RankReward;
        /// <summary>The hunters have brought it in their own time.</summary>
        public bool IsHarvest;
        public List<LocalSave.RewardData> RewardDataList = [];
    }
}

/// <summary>Rewards that came while the player was elsewhere, by the kind of their notice.</summary>
public sealed class RaidRewardProxy(RaidRewardProxy.Transfer? data) : WindowProxy<RaidRewardProxy, RaidRewardProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Dictionary<int, List<ItemRewardNotice>> RewardDict = [];

        /// <summary>Copies the list, which may soon hold the next reward. What waits already stays.</summary>
        public void Add(int kind, List<ItemRewardNotice> things)
        {
            if (!RewardDict.TryGetValue(kind, out var waiting))
                RewardDict[kind] = waiting = [];
            waiting.AddRange(things);
        }
    }
}
