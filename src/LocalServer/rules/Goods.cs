using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.Save;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Puts things into a player's bag and tells the client of it.</summary>
internal static class Goods
{
    private const byte Bag = (byte)ITEM_BOX_TYPE.IB_BAG;

    /// <summary>Puts so many of an item into the bag.</summary>
    /// <returns>The number of what came last; 0 when nothing did.</returns>
    public static ulong Give(Request r, int item, int count, int source = 0)
    {
        if (count <= 0 || r.Server.Rules.Equip_equip.GetBeanById(item) is not { } row || SeasonGifts.Bless(r, item))
            return 0;
        var bag = r.Player.Bag;
        var isStack = row.IsStack;
        var stack = isStack ? Array.FindIndex(bag.GetItemList(), held => held.IsValid() && held.ItemID == item) : -1;
        if (stack >= 0)
        {
            var pile = bag.GetItem(stack)!;
            pile.StackCount = checked(pile.StackCount + count);
            Tell(r, Bag, stack, pile, isNew: true, source);
            return pile.ItemGUID;
        }

        ulong last = 0;
        var inOne = isStack ? count : 1;
        for (var left = count; left > 0; left -= inOne)
        {
            last = NewNumber(r);
            var newItem = new DItem { ItemGUID = last, ItemID = (uint)item, IsNew = true, StackCount = inOne };
            Recasts.Roll(r, row, newItem);
            row.TeachTo(newItem, Pieces.DrawLuck(r.Player));
            var slot = bag.Add(newItem);
            if (slot == uint.MaxValue)
                throw new Refusal(RefusalCode.BagFull, "the bag is full");
            r.Session.Tell<PDAddItem>(PE_ITEM_ADD_SC, a =>
            {
                a.BoxPos = new(Bag, slot);
                a.Source = source;
                a.Item.CopyFrom(newItem);
            });
        }

        return last;
    }

    /// <summary>A number that no other item has, whoever owns it.</summary>
    public static ulong NewNumber(Request r)
    {
        r.Player.Progress.Things++;
        return r.Player.Progress.Things | (ulong)r.Player.Id << 32;
    }

    public static bool HasRoom(Request r, int item, int count) =>
        r.Player.Bag.HasRoomFor(r.Server.Rules, new LocalSave.RewardData(Rewards.Item, item, count));

    /// <summary>Takes items out of the bag, from as many stacks as it needs.</summary>
    public static void Take(Request r, int item, int count)
    {
        var bag = r.Player.Bag;
        if (count < 0 || bag.GetItemCount((uint)item) < count)
            throw new Refusal(RefusalCode.Item, $"{count} of item {item} are asked for, {bag.GetItemCount((uint)item)} are there");
        for (var slot = 0; count > 0; slot++)
        {
            var stack = bag.GetItem(slot)!;
            if (stack.IsValid() && stack.ItemID == item)
                count -= TakeAt(r, slot, count);
        }
    }

    /// <summary>Takes what a slot of the bag holds, at most so many, and says how many that were.</summary>
    public static int TakeAt(Request r, int slot, int count)
    {
        var stack = r.Player.Bag.GetItem(slot)!;
        var taken = Math.Min(count, stack.StackCount);
        stack.StackCount -= taken;
        if (stack.StackCount > 0)
        {
            Tell(r, Bag, slot, stack);
            return taken;
        }

        var stardust = Upgrades.Stardust(r, stack);
        if (stardust > 0)
            r.Earn(Currency.Stardust, stardust);
        Clear(r.Player, r.Session, slot);
        return taken;
    }

    /// <summary>Takes all that a player has of an item, also while he is away, and says how many that were.</summary>
    public static int TakeAll(Character player, Session? session, int item)
    {
        var taken = 0;
        foreach (var (slot, stack) in player.Bag.GetItemList().Index())
            if (stack.IsValid() && stack.ItemID == item)
            {
                taken += stack.StackCount;
                Clear(player, session, slot);
            }

        return taken;
    }

    private static void Clear(Character player, Session? session, int slot)
    {
        player.Bag.GetItem(slot)!.CleanUp();
        session?.Tell<PDDeleteItemResult>(PE_ITEM_DELETE_RESULT_SC, a => a.BoxPos = new(Bag, (uint)slot));
    }

    /// <summary>Tells the client what a slot holds now.</summary>
    public static void Tell(Request r, int box, int slot, DItem item, bool isNew = false, int source = 0) =>
        r.Session.Tell<PDUpdateItem>(PE_ITEM_UPDATE_SC, a =>
        {
            a.IsNewAdd = isNew;
            a.Source = source;
            a.BoxPos = new((byte)box, (uint)slot);
            a.Item.CopyFrom(item);
        });
}
