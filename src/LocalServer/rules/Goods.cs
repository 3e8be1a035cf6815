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

    /// <summary>What a slot of the bag holds now.</summary>
    private static void Tell(Request r, int slot)
    {
        var item = r.Player.Bag.GetItem(slot)!;
        r.Session.Tell<PDUpdateItem>(PE_ITEM_UPDATE_SC, a =>
        {
            a.BoxPos = new((byte)ITEM_BOX_TYPE.IB_BAG, (uint)slot);
            a.Item.CopyFrom(item);
        });
    }
}
