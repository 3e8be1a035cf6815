using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Finding items. Nothing is changed here.</summary>
public sealed partial class ItemLogic
{
    private const string TinderLimitKey = "[火种上限]";

    private readonly List<KeyValuePair<uint, DItem>> foundItems = [];

    /// <summary>The item in a slot; null when the slot is free.</summary>
    public DItem? GetItem(BOX_POS slot) => GetItem(slot.BoxType, slot.BoxIndex);

    /// <inheritdoc cref="GetItem(BOX_POS)"/>
    public DItem? GetItem(int boxType, uint boxIndex)
    {
        var item = GetItemBox(boxType)?.Get(boxIndex);
        return item?.IsValid() == true ? item : null;
    }

    /// <summary>The record of a slot, also of a free one; null outside the boxes.</summary>
    public DItem? GetItemBuf(BOX_POS slot) => GetItemBox(slot.BoxType)?.Get(slot.BoxIndex);

    /// <summary>An item of a box by its id; for 0 the record of the first free slot.</summary>
    public DItem? GetItemByGUID(int boxType, ulong itemGuid) =>
        GetItemBox(boxType) is { } box ? box.GetItem(box.GetPosNum(itemGuid)) : null;

    /// <summary>An item of the bag or the equipment by its id; null when there is none.</summary>
    public DItem? GetItemByGUID(long itemGuid) =>
        GetItemByGUID((int)ITEM_BOX_TYPE.IB_BAG, (ulong)itemGuid) ?? GetItemByGUID((int)ITEM_BOX_TYPE.IB_EQUIP, (ulong)itemGuid);

    /// <summary>All slots with an item; null when there are none. The next search uses the same list.</summary>
    public List<KeyValuePair<uint, DItem>>? GetItemList(byte boxType, uint itemID)
    {
        foundItems.Clear();
        GetItemBox(boxType)?.FindGroup(itemID, foundItems);
        return foundItems.Count > 0 ? foundItems : null;
    }

    public int GetItemFirstSlot(byte boxType, uint itemID) => GetItemList(boxType, itemID) is [var first, ..] ? (int)first.Key : -1;

    public int GetItemNum(uint itemID) => GetItemNum(ClientItem.GetDefaultBoxType(itemID), itemID);

    public int GetItemNum(byte boxType, uint itemID) => GetItemBox(boxType)?.GetItemCount(itemID) ?? 0;

    public bool IsValidBoxPos(BOX_POS slot) =>
        slot.IsValid() && GetItemBox(slot.BoxType)?.IsValidIdx(slot.BoxIndex, TimeAPI.GetTime()) == true;

    /// <summary>How much tinder the player can still take.</summary>
    public int KindItem_GetCanAddNum()
    {
        var level = GetLogicBox().GetLogic<BaseLogic>().GetBuildLevel(Building.Forge);
        if (GetClientConfig().GetBuildListConf(Building.Forge, level) is not { } row)
            return 0;
        var heldTinder = GetItemNum(LocalModelManager.Instance.Config_config.GetValue<uint>(Tuning.Tinder));
        var limit = row.GetSubInt("OtherOption", TinderLimitKey, -1);
        var hasLimit = limit != -1;
        return hasLimit ? Math.Max(limit - heldTinder, 0) : int.MaxValue - heldTinder;
    }
}
