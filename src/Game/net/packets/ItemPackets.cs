using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Packet 546: two items change places.</summary>
[PacketBody]
public partial class PDSwapItem
{
    [Wire] public BOX_POS Source;
    [Wire] public BOX_POS Target;

    /// <summary>Does nothing: both places are set anew before each use.</summary>
    public void CleanUp()
    {
    }
}

/// <summary>Packet 547: two items have changed places.</summary>
public sealed class PDSwapItemResult : PDSwapItem;

/// <summary>Packet 548: two items were merged into one.</summary>
[PacketBody]
public sealed partial class PDMergeItemResult
{
    [Wire] public BOX_POS BoxPos = BOX_POS.None;
    [Wire] public readonly DItem Item = new();
}

/// <summary>Packet 535: the player has a new item.</summary>
[PacketBody]
public sealed partial class PDAddItem
{
    [Wire] public int Error;
    [Wire] public BOX_POS BoxPos = BOX_POS.None;
    [Wire] public readonly DItem Item = new();
    [Wire] public int Source = -1; // why the item was gained
}

/// <summary>Packet 543: an item has changed.</summary>
[PacketBody]
public sealed partial class PDUpdateItem
{
    [Wire] public int Error;
    [Wire] public bool IsNewAdd;
    [Wire] public BOX_POS BoxPos = BOX_POS.None;
    [Wire] public readonly DItem Item = new();
    [Wire] public int Source = -1; // why the item has changed
}

/// <summary>Packet 545: an item is gone.</summary>
[PacketBody]
public sealed partial class PDDeleteItemResult
{
    [Wire] public int Error;
    [Wire] public BOX_POS BoxPos = BOX_POS.None;
}

/// <summary>One thing of a reward.</summary>
[DataRecord]
public sealed partial class ItemRewardNotice
{
    [Wire] public uint ItemID = uint.MaxValue;
    [Wire] public int ItemNum = -1;
    [Wire] public byte DataType = byte.MaxValue;
    [Wire] public long Param = -1;

    [ForScripts]
    public bool IsValid() => DataType <= (byte)REWARD_DATA_TYPE.RDT_EXP;
}

/// <summary>Packet 556: a part of a reward, to be shown when all of it is there.</summary>
[PacketBody]
public sealed partial class PDItemRewardNoticeResult
{
    [Wire] public byte NoticeType = byte.MaxValue; // a value of ITEM_NOTICE_TYPE
    [Wire] public byte NoticeState = byte.MaxValue; // a value of ITEM_NOTICE_STATE
    [Wire] public readonly CustomArray<ItemRewardNotice> ItemList = new(10);

    /// <summary>What the parts have brought so far. It is not sent.</summary>
    public readonly List<ItemRewardNotice> ClientItemList = [];

    /// <summary>The gathered entry for the same thing, or null.</summary>
    public ItemRewardNotice? FindClientItemList(ItemRewardNotice entry) =>
        ClientItemList.Find(item => item.DataType == entry.DataType && item.ItemID == entry.ItemID);
}

/// <summary>Which part of a reward a notice brings: the first, a further one, or the last.</summary>
public enum ITEM_NOTICE_STATE
{
    INS_START,
    INS_RECEIVE,
    INS_COMPLETE,
}

/// <summary>What a reward was given for. Each kind is gathered by itself.</summary>
public enum ITEM_NOTICE_TYPE
{
    INT_OFFFINE_RWARD,
    INT_QUICK_GAME_END1,
    INT_QUICK_GAME_END2,
    INT_QUICK_GAME_END3,
    INT_QUICK_GAME_END4,
    INT_LOTTERY_BABY_REWARD,
    INT_NOTICE_NOT_NEED_MERGE,
    INT_NOTICE_TYPE_MAX,
}

/// <summary>What a part of a reward is.</summary>
public enum REWARD_DATA_TYPE : byte
{
    RDT_ITEM = 0,
    RDT_CURRENCY = 1,
    RDT_ADD_HP = 2,
    RDT_EXP = 3,
}
