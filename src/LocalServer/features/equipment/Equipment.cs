using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.Logic;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static LocalServer.Pieces;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The player puts on, stores, locks and takes apart equipment.</summary>
internal static class Equipment
{
    public static void Register(HandlerTable on)
    {
        on.Player<PDSwapItem>(PE_ITEM_SWAP_CS, SwapItems);

        on.Command(Ask.CMD_UPDATE_EQUIP_NEW_FLAG, request =>
        {
            request.Item().IsNew = false;
            request.Answer(Told.CMD_UPDATE_EQUIP_NEW_FLAG, request.Raw(0), request.Raw(1));
        });

        on.Command(GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK, request =>
        {
            var item = request.Piece(1).Item;
            var number = request.Expect(2, PlayersLock);
            var isLocked = request.Flag(3);
            if (isLocked)
                item.Locker.Lock(number, uint.MaxValue, request.Server.Now);
            else
                item.Locker.UnLock(number);
            request.Answer(GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK, request.Raw(1), number, isLocked ? 1 : 0);
        });

        on.Command(Ask.CMD_EQUIP_DECOMPOSE, TakeApart);
    }

    private static void SwapItems(Request request, PDSwapItem swap)
    {
        var source = request.Player.Slot(swap.Source);
        var target = request.Player.Slot(swap.Target);
        if (!source.IsValid() || !Fits(request, source, swap.Target) || (target.IsValid() && !Fits(request, target, swap.Source)))
            throw new Refusal(RefusalCode.Item, $"{source.ItemID} cannot go from {swap.Source} to {swap.Target}");
        if (swap is { Source.BoxType: Bank.Box, Target.BoxType: Bag } && !target.IsValid())
            JoinHeaps(request, source, swap.Source);
        var moved = new DItem();
        moved.CopyFrom(source);
        source.CopyFrom(target);
        target.CopyFrom(moved);
        request.Session.Tell<PDSwapItemResult>(PE_ITEM_SWAP_RESULT_SC, answer =>
        {
            answer.Source = swap.Source;
            answer.Target = swap.Target;
        });
        if (swap.Target.BoxType == Worn)
            request.Count(QUEST_HOOK_EVENT.QHE_ON_EQUIP_CHANGED);
    }

    /// <summary>
    /// Adds an item from the bank to the heap of its kind in the bag, if there is one. An item that can lie in heaps has only one slot
    /// there.
    /// </summary>
    private static void JoinHeaps(Request request, DItem stored, BOX_POS position)
    {
        var slot = Array.FindIndex(request.Player.Bag.GetItemList(), item => item.IsValid() && item.ItemID == stored.ItemID);
        if (slot < 0 || !request.Row(stored).IsStack)
            return;
        var heap = request.Player.Bag.GetItem(slot)!;
        heap.StackCount = checked(heap.StackCount + stored.StackCount);
        stored.CleanUp();
        Goods.Tell(request, Bag, slot, heap);
        request.Session.Tell<PDDeleteItemResult>(PE_ITEM_DELETE_RESULT_SC, answer => answer.BoxPos = position);
    }

    private static bool Fits(Request request, DItem item, BOX_POS position) => position.BoxType switch
    {
        Bag => true,
        Bank.Box => Bank.IsOpen(request, position.BoxIndex),
        Worn => position.BoxIndex < Places && request.Row(item) is { IsEquipment: true } row && row.Position == position.BoxIndex,
        _ => false,
    };

    private static void TakeApart(Request request)
    {
        request.Expect(0, Bag);
        var item = request.Item();
        var count = request.Number(2, min: 1, max: item.StackCount);
        item.CheckFree();
        if (request.Row(item).DecomposeMoney is not { Count: > 0 } gains)
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} cannot be taken apart");
        var stardust = Upgrades.Stardust(request, item);
        Goods.TakeAt(request, (int)request.Raw(1), count);
        foreach (var (currency, amount) in gains)
        {
            request.Credit(currency, checked(amount * count));
            request.Answer(Told.CMD_EQUIP_DECOMPOSE, request.Raw(0), request.Raw(1), currency,
                amount * count + (currency == Currency.Stardust ? stardust : 0), 0, 0);
        }
    }
}
