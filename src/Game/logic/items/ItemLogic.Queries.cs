using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Finding items. Nothing is changed here.</summary>
public sealed partial class ItemLogic
{
    private const string FireSeedLimit = "[火种上限]";

    private readonly List<KeyValuePair<uint, DItem>> found = [];

    /// <summary>The item at a place; null when there is none.</summary>
    public DItem? GetItem(BOX_POS pos) => GetItemBox(pos.BoxType)?.Get(pos.BoxIndex) is { } item && item.IsValid() ? item : null;

    public DItem? GetItem(int box_type, uint box_index) => GetItemBox(box_type)?.Get(box_index) is { } item && item.IsValid() ? item : null;

    /// <summary>The record of a slot, also of a free one; null outside the boxes.</summary>
    public DItem? GetItemBuf(BOX_POS pos) => GetItemBox(pos.BoxType)?.Get(pos.BoxIndex);

    /// <summary>With 0 the first free slot.</summary>
    public DItem? GetItemByGUID(int box_type, ulong item_guid) => GetItemBox(box_type) is { } box ? box.GetItem(box.GetPosNum(item_guid)) : null;

    /// <summary>From the bag or the equipment.</summary>
    public DItem? GetItemByGUID(long item_guid) =>
        GetItemByGUID((int)ITEM_BOX_TYPE.IB_BAG, (ulong)item_guid) ?? GetItemByGUID((int)ITEM_BOX_TYPE.IB_EQUIP, (ulong)item_guid);

    /// <summary>All slots with that item. The list holds until the next search.</summary>
    public List<KeyValuePair<uint, DItem>>? GetItemList(byte box_type, uint item_id)
    {
        found.Clear();
        GetItemBox(box_type)?.FindGroup(item_id, found);
        return found.Count > 0 ? found : null;
    }

    public int GetItemFirstSlot(byte box_type, uint item_id) => GetItemList(box_type, item_id) is [var first, ..] ? (int)first.Key : -1;

    public int GetItemNum(uint item_id) => GetItemNum(ClientItem.GetDefaultBoxType(item_id), item_id);

    public int GetItemNum(byte box_type, uint item_id) => GetItemBox(box_type)?.GetItemCount(item_id) ?? 0;

    public bool IsValidBoxPos(BOX_POS pos) => pos.IsValid() && GetItemBox(pos.BoxType)?.IsValidIdx(pos.BoxIndex, TimeAPI.GetTime()) == true;

    /// <summary>How many fire seeds the player can still take.</summary>
    public int KindItem_GetCanAddNum()
    {
        var level = GetLogicBox().GetLogic<BaseLogic>().GetBuildLevel(Building.Forge);
        if (GetClientConfig().GetBuildListConf(Building.Forge, level) is not { } row)
            return 0;
        var held = GetItemNum(LocalModelManager.Instance.Config_config.GetValue<uint>(Tuning.Tinder));
        var limit = row.GetSubInt("OtherOption", FireSeedLimit, -1);
        return limit == -1 ? int.MaxValue - held : Math.Max(limit - held, 0);
    }
}
