using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Save;

namespace Game.Ui;

/// <summary>The arguments of the window that explains an item.</summary>
public sealed class EquipInfoModuleProxy(EquipInfoModuleProxy.Transfer? data)
    : WindowProxy<EquipInfoModuleProxy, EquipInfoModuleProxy.Transfer>(data)
{
    public enum InfoType
    {
        /// <summary>The player's own item, with all that he can do with it.</summary>
        eNormal = 0,
        eBuy = 1,
        /// <summary>An item that the player only looks at.</summary>
        eClickInfo = 2,
    }

    public sealed class Transfer
    {
        public LocalSave.EquipOne? one;
        /// <summary>The item as the server keeps it; null for one that the player does not have.</summary>
        public DItem? ditem;
        public InfoType type;
        /// <summary>The offer of a shop for it, which <see cref="buy_callback"/> buys.</summary>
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

/// <summary>A thing in a shop, with its price and the currency of the price.</summary>
public interface IOffer
{
    int PriceType { get; }

    int Price { get; }
}

/// <summary>The arguments of the window that compares an item with the worn one.</summary>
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
        /// <summary>Whether the item is in a shop, so that the player cannot wear it yet.</summary>
        public bool IsBuyType;
        public int LayerNum = -1;
    }
}

/// <summary>The arguments of the window that takes things apart: 0 for equipment, 1 for pieces of pets, 2 for bright gems.</summary>
public sealed class DecomposeModuleProxy(DecomposeModuleProxy.Transfer? data)
    : WindowProxy<DecomposeModuleProxy, DecomposeModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int type;
    }
}

/// <summary>The arguments of the warning that a promotion would remove sockets.</summary>
public sealed class StarUpNoticeProxy(StarUpNoticeProxy.Transfer? data) : WindowProxy<StarUpNoticeProxy, StarUpNoticeProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? SelectEquip;
        /// <summary>Called with true when the player agrees.</summary>
        public Action<bool>? OnCallBack;
    }
}

/// <summary>The piece of equipment whose stars are raised.</summary>
public sealed class StarUpModuleProxy(StarUpModuleProxy.Transfer? data) : WindowProxy<StarUpModuleProxy, StarUpModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? one;
        public DItem? ditem;
    }
}

/// <summary>The arguments of the window that explains a currency.</summary>
public sealed class CurrencyInfoModuleProxy(CurrencyInfoModuleProxy.Transfer? data)
    : WindowProxy<CurrencyInfoModuleProxy, CurrencyInfoModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? closecallback;
        public int LayerNum = -1;
        public float PanelPosZ;
        public string TitleStr = "", AttrStr = "";
        /// <summary>The offer of a shop for it, which <see cref="buy_callback"/> buys.</summary>
        public IOffer? buy_itemone;
        public Action<IOffer>? buy_callback;
    }
}

/// <summary>The rewards of a hunt, or of an item that was taken apart.</summary>
public sealed class ShowLieRewardProxy(ShowLieRewardProxy.Transfer? data)
    : WindowProxy<ShowLieRewardProxy, ShowLieRewardProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool IsQuick, RankReward;
        /// <summary>Whether the hunters have brought the rewards after their full time.</summary>
        public bool IsHarvest;
        public List<LocalSave.RewardData> RewardDataList = [];
    }
}

/// <summary>The rewards of sweeps, by the kind of the notice that has brought them.</summary>
public sealed class RaidRewardProxy(RaidRewardProxy.Transfer? data) : WindowProxy<RaidRewardProxy, RaidRewardProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Dictionary<int, List<ItemRewardNotice>> RewardDict = [];

        /// <summary>Adds rewards to those that are waiting. The list is copied, since it is used again for the next notice.</summary>
        public void Add(int kind, List<ItemRewardNotice> rewards)
        {
            if (!RewardDict.TryGetValue(kind, out var waiting))
                RewardDict[kind] = waiting = [];
            waiting.AddRange(rewards);
        }
    }
}
