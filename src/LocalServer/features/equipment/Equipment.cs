using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.Logic;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static LocalServer.Pieces;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The player puts on, stores, locks and takes apart equipment.</summary>
internal static class Equipment
{
    public static void Register(HandlerTable on)
    {
        on.PacketFromPlayer<PDSwapItem>(PE_ITEM_SWAP_CS, SwapItems);

        on.Command(Command.CMD_UPDATE_EQUIP_NEW_FLAG, request =>
        {
            request.Item().IsNew = false;
            request.Answer(Result.CMD_UPDATE_EQUIP_NEW_FLAG, request.RawArgument(0), request.RawArgument(1));
        });

        on.Command(GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK, request =>
        {
            var item = request.FindPiece(1).Item;
            var lockNumber = request.ExpectArgument(2, PlayersLock);
            var isLocked = request.FlagArgument(3);
            if (isLocked)
                item.Locker.Lock(lockNumber, uint.MaxValue, request.Server.Now);
            else
                item.Locker.UnLock(lockNumber);
            request.Answer(GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK, request.RawArgument(1), lockNumber, isLocked ? 1 : 0);
        });

        on.Command(Command.CMD_EQUIP_DECOMPOSE, TakeApart);
    }

    private static void SwapItems(Request request, PDSwapItem swap)
    {
        var source = request.Player.ItemAt(swap.Source);
        var target = request.Player.ItemAt(swap.Target);
        if (!source.IsValid() || !Fits(request, source, swap.Target) || (target.IsValid() && !Fits(request, target, swap.Source)))
            throw new Refusal(RefusalCode.Item, $"{source.ItemID} cannot go from {swap.Source} to {swap.Target}");
        if (swap.Source.BoxType != swap.Target.BoxType && (!target.IsValid() || target.ItemID == source.ItemID))
            JoinStacks(request, source, swap);
        if (swap.Target.BoxType == Worn)
            MoveStars(request, source, target, swap);
        if (source.IsValid())
            Exchange(source, target);
        request.Session.SendPacket<PDSwapItemResult>(PE_ITEM_SWAP_RESULT_SC, answer =>
        {
            answer.Source = swap.Source;
            answer.Target = swap.Target;
        });
        if (swap.Target.BoxType == Worn)
            request.Count(QUEST_HOOK_EVENT.QHE_ON_EQUIP_CHANGED);
    }

    /// <summary>
    /// Gives a piece that is put on the stars of the one that was worn there before. The client hears of it before they change places.
    /// </summary>
    private static void MoveStars(Request request, DItem next, DItem worn, PDSwapItem swap)
    {
        var rules = request.Server.Rules.EquipStarUp;
        var bag = request.Player.Bag.GetItemList();
        if (rules.FindStarGiver(next, worn, bag) is not { } giver || rules.StardustIn(giver) == 0)
            return;
        rules.MoveStars(giver, next);
        Goods.SendSlot(request, swap.Source.BoxType, (int)swap.Source.BoxIndex, next);
        if (giver == worn)
            Goods.SendSlot(request, swap.Target.BoxType, (int)swap.Target.BoxIndex, worn);
        else
            Goods.SendSlot(request, Bag, Array.IndexOf(bag, giver), giver);
    }

    private static void Exchange(DItem source, DItem target)
    {
        var sourceCopy = new DItem();
        sourceCopy.CopyFrom(source);
        source.CopyFrom(target);
        target.CopyFrom(sourceCopy);
    }

    /// <summary>
    /// Adds items to the heap of their kind, if there is one in the bag, or on the page of the store house to which they are moved.
    /// </summary>
    private static void JoinStacks(Request request, DItem moved, PDSwapItem swap)
    {
        var (box, begin, end) = swap.Target.BoxType == Bank.Box && Bank.PageAt(request, swap.Target.BoxIndex) is { } page
            ? (request.Player.Bank.BankBox, page.Begin, page.End)
            : (request.Player.Bag, 0, request.Player.Bag.GetMaxNum());
        var slot = Array.FindIndex(box.GetItemList(), begin, end - begin, item => item.IsValid() && item.ItemID == moved.ItemID);
        if (slot < 0 || !request.RowOf(moved).IsStack)
            return;
        var heap = box.GetItem(slot)!;
        heap.StackCount = checked(heap.StackCount + moved.StackCount);
        moved.CleanUp();
        Goods.SendSlot(request, swap.Target.BoxType, slot, heap);
        request.Session.SendPacket<PDDeleteItemResult>(PE_ITEM_DELETE_RESULT_SC, answer => answer.BoxPos = swap.Source);
    }

    private static bool Fits(Request request, DItem item, BOX_POS position) => position.BoxType switch
    {
        Bag => true,
        Bank.Box => Bank.IsOpen(request, position.BoxIndex),
        Worn => position.BoxIndex < PlaceCount && request.RowOf(item) is { IsEquipment: true } row && row.Position == position.BoxIndex,
        _ => false,
    };

    private static void TakeApart(Request request)
    {
        request.ExpectArgument(0, Bag);
        var item = request.Item();
        var count = request.Argument(2, min: 1, max: item.StackCount);
        item.CheckCanUseUp();
        if (request.RowOf(item).DecomposeMoney is not { Count: > 0 } gains)
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} cannot be taken apart");
        var starPrice = Upgrades.StardustIn(request, item);
        item.Star = item.Exp = 0; // the window lists its stardust with the rest
        Goods.TakeAt(request, (int)request.RawArgument(1), count);
        foreach (var (currency, amount) in gains)
        {
            var gain = checked(amount * count) + (currency == Currency.Stardust ? starPrice : 0);
            request.Credit(currency, gain);
            request.Answer(Result.CMD_EQUIP_DECOMPOSE, request.RawArgument(0), request.RawArgument(1), currency, gain, 0, 0);
        }
    }
}
