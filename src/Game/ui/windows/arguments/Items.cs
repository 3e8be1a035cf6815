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
        /// <summary>Called when the item was changed, when the player puts it on or takes it off, and when the window closes.</summary>
        public Action? updatecallback, wearcallback, closecallback;
        /// <summary>Put the item on a workbench, and take it back from there. The main button does so if they are set.</summary>
        public Action? ElderEquipCallBack, RemoveClickAction;
        /// <summary>Whether the window shows what has just been made: in the ancient forge, by moving a skill, or in the furnace.</summary>
        public bool IsElderForgeBack, IsSkillShiftBack, IsFormulaReward;
        /// <summary>The skill that the item had before another one was moved to it.</summary>
        public string LastSkillDescStr = "";
        public bool IsHideAllBtn, IsOtherPlayer;
        /// <summary>The level of the place where another player wears the item, from 0 on; -1 for none.</summary>
        public int OtherLevelNum = -1;
        /// <summary>Whether the item can be used, worn or bought in the window.</summary>
        public bool IsShowWearParent = true;
        /// <summary>Whether the window shows the ranges from which attributes are drawn.</summary>
        public bool IsShowRandomAttr;
        public bool IsShowStarUpBtn = true, IsShowDecomposeBtn = true, IsShowCount;
        /// <summary>Whether a bright gem is only looked at. Otherwise it can be taken apart.</summary>
        public bool IsPreview = true;
        public float PanelPosZ;
        /// <summary>The drawing order of the window; -1 for the usual one.</summary>
        public int LayerNum = -1;
        /// <summary>Whether the main button moves the item to the player's store, or from there to his bag.</summary>
        public bool IsSwapToCangKu, IsSwapToBag;
        /// <summary>The slots of the page that is open in the store. The item goes to one of them.</summary>
        public int[] CangKuPageArray = [];
        /// <summary>For a box of the tribe's booty: the offer that sells it, and how many the player has bought.</summary>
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
        public ulong piece; // the only one that is ticked; 0 ticks what the filter says
    }
}

/// <summary>The arguments of the warning that a promotion would remove sockets.</summary>
public sealed class StarUpNoticeProxy(StarUpNoticeProxy.Transfer? data) : WindowProxy<StarUpNoticeProxy, StarUpNoticeProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? SelectEquip;
        /// <summary>Called with true when the player lets the sockets go, and with false when he pays to keep them.</summary>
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
