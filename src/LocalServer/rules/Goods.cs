using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Puts things into a player's bag and tells the client of it.</summary>
internal static class Goods
{
    public static void Give(Request r, int item, int count)
    {
        if (count <= 0 || r.Server.Rules.Equip_equip.GetBeanById(item) is not { } row)
            return;
        var bag = r.Player.Bag;
        if (row.Overlying > 0 && Array.FindIndex(bag.GetItemList(), i => i.IsValid() && i.ItemID == item) is >= 0 and var stack)
        {
            bag.GetItem(stack)!.StackCount += count;
            Tell(r, stack);
            return;
        }

        for (var left = count; left > 0; left -= row.Overlying > 0 ? count : 1)
        {
            var thing = new DItem
            {
                ItemGUID = ++r.Player.Progress.Things | (ulong)r.Player.Id << 32, ItemID = (uint)item, IsNew = true,
                StackCount = row.Overlying > 0 ? count : 1,
            };
            var slot = bag.Add(thing);
            if (slot == uint.MaxValue)
                throw new Refusal(RefusalCode.BagFull, "the bag is full");
            r.Session.Tell<PDAddItem>(PE_ITEM_ADD_SC, a =>
            {
                a.BoxPos = new((byte)ITEM_BOX_TYPE.IB_BAG, slot);
                a.Item.CopyFrom(thing);
            });
        }
    }

    /// <summary>Takes items out of the bag, from as many stacks as it needs.</summary>
    public static void Take(Request r, int item, int count)
    {
        var bag = r.Player.Bag;
        if (count < 0 || bag.GetItemCount((uint)item) < count)
            throw new Refusal(RefusalCode.Item, $"{count} of item {item} are asked for, {bag.GetItemCount((uint)item)} are there");
        for (var slot = 0; count > 0; slot++)
        {
            var stack = bag.GetItem(slot)!;
            if (!stack.IsValid() || stack.ItemID != item)
                continue;
            var taken = Math.Min(count, stack.StackCount);
            (count, stack.StackCount) = (count - taken, stack.StackCount - taken);
            if (stack.StackCount > 0)
            {
                Tell(r, slot);
                continue;
            }

            stack.CleanUp();
            var gone = new BOX_POS((byte)ITEM_BOX_TYPE.IB_BAG, (uint)slot);
            r.Session.Tell<PDDeleteItemResult>(PE_ITEM_DELETE_RESULT_SC, a => a.BoxPos = gone);
        }
    }

    /// <summary>What a slot holds now.</summary>
    public static void Tell(Request r, int box, int slot, DItem item) => r.Session.Tell<PDUpdateItem>(PE_ITEM_UPDATE_SC, a =>
    {
        a.BoxPos = new((byte)box, (uint)slot);
        a.Item.CopyFrom(item);
    });

    private static void Tell(Request r, int slot) => Tell(r, (int)ITEM_BOX_TYPE.IB_BAG, slot, r.Player.Bag.GetItem(slot)!);
}
