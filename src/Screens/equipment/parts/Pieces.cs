using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>Finds and sorts pieces of equipment for the screens that change them or use them up.</summary>
public static class Pieces
{
    /// <summary>The boxes in which pieces lie.</summary>
    public const int WornBox = 1, Bag = 2;

    /// <summary>The lock that the player sets on a piece, so that it is neither sold nor used up.</summary>
    public const int PlayersLock = 1;

    /// <summary>All items in the bag, in its order.</summary>
    public static IEnumerable<DItem> BagItems =>
        Save.mEquip.equipbag_box.GetItemList().Where(static item => item.IsValid() && item.StackCount > 0);

    public static Equip_equip? RowOf(DItem item) => Tables.Equip_equip.GetBeanById((int)item.ItemID);

    /// <summary>Sorts items by kind, with the best of each kind first.</summary>
    public static IOrderedEnumerable<DItem> BestFirst(this IEnumerable<DItem> items) =>
        items.OrderBy(static item => RowOf(item)?.PropType ?? int.MaxValue).ThenByBest();

    public static IOrderedEnumerable<DItem> ThenByBest(this IOrderedEnumerable<DItem> items) => items
        .ThenByDescending(static item => RowOf(item)?.Quality)
        .ThenByDescending(static item => RowOf(item)?.SubQuality)
        .ThenByDescending(static item => RowOf(item)?.StepLevel)
        .ThenBy(static item => item.ItemID);

    /// <summary>The box in which an item of the player lies, and its slot there; the slot is -1 when the item is gone.</summary>
    public static (int Box, int Slot) Place(this DItem item)
    {
        var wornSlot = Save.mEquip.equipsuit_box.GetPosNum(item.ItemGUID);
        return wornSlot >= 0 ? (WornBox, wornSlot) : (Bag, Save.mEquip.equipbag_box.GetPosNum(item.ItemGUID));
    }

    /// <summary>
    /// Offers to take the gems out of pieces that are about to be changed or used up. It only does so if the bag has room for all gems.
    /// </summary>
    /// <returns>Whether there are gems, so that the caller has to stop for now.</returns>
    public static bool TryOfferGemRemoval(params IEnumerable<DItem> items)
    {
        var gems = (from item in items
                    from socket in Enumerable.Range(0, item.ItemSlots.OpenSlotNum)
                    where item.ItemSlots.ItemIDList[socket] is not (0 or uint.MaxValue)
                    select (Item: item, Socket: socket,
                        Gem: LocalSave.RewardData.OfItem((int)item.ItemSlots.ItemIDList[socket], count: 1))).ToList();
        if (gems.Count == 0)
            return false;
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2, new PopWindow2Proxy(new()
        {
            title = Text("UICommon_Tip"),
            DescStr = Text("一键卸下宝石"),
            OnClickCall = () =>
            {
                if (!Save.HasRoomFor(gems.Select(static gem => gem.Gem)))
                    Questions.ShowMessage(Text("背包已满"));
                else
                    foreach (var (item, socket, _) in gems)
                        Save.base_lg.Item_ItemSlotUnInset(item.Place().Box, item.Place().Slot, socket);
            },
        }));
        return true;
    }
}
