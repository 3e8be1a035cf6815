using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Puts items into a player's bag, takes them out, and tells the client of it.</summary>
internal static class Goods
{
    private const byte Bag = (byte)ITEM_BOX_TYPE.IB_BAG;

    /// <summary>Puts items into the bag: on a stack, or each into a slot of its own.</summary>
    /// <returns>The number of the last item; 0 when none was put there.</returns>
    public static ulong Give(Request request, int item, int count, int source = 0)
    {
        if (count <= 0 || request.Server.Rules.Equip_equip.GetBeanById(item) is not { } row)
            return 0;
        // A season's blessing is only noted. It takes no place in the bag.
        if (SeasonGifts.TryBless(request, item))
            return 0;
        if (!row.IsStack)
        {
            ulong lastNumber = 0;
            for (var i = 0; i < count; i++)
                lastNumber = AddNew(request, row, item, count: 1, source);
            return lastNumber;
        }

        var slot = Array.FindIndex(request.Player.Bag.GetItemList(), stored => stored.IsValid() && stored.ItemID == item);
        if (slot < 0)
            return AddNew(request, row, item, count, source);
        var stack = request.Player.Bag.GetItem(slot)!;
        stack.StackCount = checked(stack.StackCount + count);
        SendSlot(request, Bag, slot, stack, isNew: true, source);
        return stack.ItemGUID;
    }

    /// <summary>A number that no other item has, not even one of another player.</summary>
    public static ulong NewItemNumber(Request request)
    {
        request.Player.Progress.Things++;
        return request.Player.Progress.Things | (ulong)request.Player.Id << 32;
    }

    public static bool HasRoom(Request request, int item, int count) =>
        request.Player.Bag.HasRoomFor(request.Server.Rules, new LocalSave.RewardData(Rewards.Item, item, count));

    /// <summary>Takes items out of the bag, from as many stacks as it needs.</summary>
    public static void Take(Request request, int item, int count)
    {
        var bag = request.Player.Bag;
        if (count < 0 || bag.GetItemCount((uint)item) < count)
            throw new Refusal(RefusalCode.Item, $"{count} of item {item} are asked for, {bag.GetItemCount((uint)item)} are there");
        for (var slot = 0; count > 0; slot++)
        {
            var stack = bag.GetItem(slot)!;
            if (stack.IsValid() && stack.ItemID == item)
                count -= TakeAt(request, slot, count);
        }
    }

    /// <summary>Takes up to <paramref name="count"/> items out of a slot of the bag, and returns how many it took.</summary>
    public static int TakeAt(Request request, int slot, int count)
    {
        var stack = request.Player.Bag.GetItem(slot)!;
        var taken = Math.Min(count, stack.StackCount);
        stack.StackCount -= taken;
        if (stack.StackCount > 0)
        {
            SendSlot(request, Bag, slot, stack);
            return taken;
        }

        var stardust = Upgrades.StardustIn(request, stack);
        if (stardust > 0)
            request.Credit(Currency.Stardust, stardust, Rewards.ShownAsMessage);
        ClearSlot(request.Session, Bag, slot, stack);
        return taken;
    }

    /// <summary>Takes all items of a kind out of a player's bag and store house, and returns how many they were. He may be offline.</summary>
    public static int TakeAll(Character player, Session? session, int item)
    {
        var taken = 0;
        foreach (var (boxType, box) in new[] { (Bag, player.Bag), ((byte)Bank.Box, player.Bank.BankBox) })
            foreach (var (slot, stack) in box.GetItemList().Index())
                if (stack.IsValid() && stack.ItemID == item)
                {
                    taken += stack.StackCount;
                    ClearSlot(session, boxType, slot, stack);
                }

        return taken;
    }

    /// <summary>Tells the client what a slot holds now.</summary>
    public static void SendSlot(Request request, int box, int slot, DItem item, bool isNew = false, int source = 0) =>
        request.Session.SendPacket<PDUpdateItem>(PE_ITEM_UPDATE_SC, answer =>
        {
            answer.IsNewAdd = isNew;
            answer.Source = source;
            answer.BoxPos = new((byte)box, (uint)slot);
            answer.Item.CopyFrom(item);
        });

    /// <summary>Puts a new item, or a new stack, into a free slot of the bag.</summary>
    private static ulong AddNew(Request request, Equip_equip row, int item, int count, int source)
    {
        var newItem = new DItem { ItemGUID = NewItemNumber(request), ItemID = (uint)item, IsNew = true, StackCount = count };
        Recasts.DrawProperties(request, row, newItem);
        row.WriteGiftTo(newItem, Pieces.DrawLuck(request.Player));
        var slot = request.Player.Bag.Add(newItem);
        if (slot == uint.MaxValue)
            throw new Refusal(RefusalCode.BagFull, "the bag is full");
        request.Session.SendPacket<PDAddItem>(PE_ITEM_ADD_SC, answer =>
        {
            answer.BoxPos = new(Bag, slot);
            answer.Source = source;
            answer.Item.CopyFrom(newItem);
        });
        return newItem.ItemGUID;
    }

    private static void ClearSlot(Session? session, byte box, int slot, DItem item)
    {
        item.CleanUp();
        session?.SendPacket<PDDeleteItemResult>(PE_ITEM_DELETE_RESULT_SC, answer => answer.BoxPos = new(box, (uint)slot));
    }
}
