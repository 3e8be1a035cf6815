using TableTool;
using static LocalServer.Pieces;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Gems and the sockets of equipment that hold them. Opening a socket needs luck. Gems can be made into greater ones.</summary>
internal static class Gems
{
    /// <summary>The <see cref="Equip_equip.PropType"/> of gems.</summary>
    private const int GemType = 2;

    // A gem is colourful if its Type is this one or a later one.
    private const int FirstColourfulKind = 4;

    // Values of ItemCompound.Type.
    private const int GrownGem = 0;
    private const int AncientPiece = 1;
    private const int NextAncientStep = 2;
    private const int ColourfulGem = 3;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_ITEM_SLOT_INSET, SetGem);
        on.Command(Command.CMD_ITEM_SLOT_UNINSET, TakeOutGem);
        on.Command(Command.CMD_EQUIP_SLOT_RESET_SLOT, OpenSocket);
        on.Command(Command.CMD_ITEM_COMPOUND, Combine);
    }

    private static void SetGem(Request request)
    {
        var item = request.Item();
        var socket = request.Argument(2, max: item.ItemSlots.OpenSlotNum - 1);
        request.ExpectArgument(3, Bag);
        var gem = request.Item(3);
        var row = request.RowOf(item);
        var gemRow = request.RowOf(gem);
        if (!row.IsEquipment || gemRow.PropType != GemType)
            throw new Refusal(RefusalCode.Item, $"{gem.ItemID} cannot go into socket {socket} of {item.ItemID}");
        var takesColourful = Gem_gemModel.TakesColoured(socket, row.StepLevel);
        var isColourful = gemRow.Type >= FirstColourfulKind;
        if (isColourful && (!takesColourful || (request.RawArgument(0) == Worn && IsKindWorn(request, gemRow.Type))))
            throw new Refusal(RefusalCode.Item, $"the colourful gem {gem.ItemID} cannot go into socket {socket} of {item.ItemID}");
        var id = gem.ItemID;
        var oldGem = item.ItemSlots.ItemIDList[socket];
        Goods.TakeAt(request, (int)request.RawArgument(4), 1);
        if (oldGem is not (0 or Empty))
            Goods.Give(request, (int)oldGem, 1);
        item.ItemSlots.ItemIDList[socket] = id;
        request.Answer(Result.CMD_ITEM_SLOT_INSET, request.RawArgument(0), request.RawArgument(1), socket, 0, 0, id);
    }

    /// <summary>Whether the player wears a gem of a kind already. He may wear only one of each colourful kind.</summary>
    private static bool IsKindWorn(Request request, int kind) =>
        request.Player.Equipment.EquipBoxInfo.GetItemList().Where(static item => item.IsValid())
            .SelectMany(static item => item.ItemSlots.ItemIDList.GetBuf())
            .Any(gem => request.Server.Rules.Equip_equip.GetBeanById((int)gem)?.Type == kind);

    private static void TakeOutGem(Request request)
    {
        var item = request.Item();
        var socket = request.Argument(2, max: item.ItemSlots.OpenSlotNum - 1);
        var gem = item.ItemSlots.ItemIDList[socket];
        if (gem is 0 or Empty)
            throw new Refusal(RefusalCode.Item, $"socket {socket} of {item.ItemID} is empty");
        item.ItemSlots.ItemIDList[socket] = Empty;
        Goods.Give(request, (int)gem, 1);
        request.Answer(Result.CMD_ITEM_SLOT_UNINSET, request.RawArgument(0), request.RawArgument(1), socket);
    }

    private static void OpenSocket(Request request)
    {
        Journeys.CheckReached(request, Tuning.SocketJourney);
        var item = request.Item();
        var sockets = item.ItemSlots;
        var row = request.RowOf(item);
        if (sockets.OpenSlotNum >= row.MaxSlotNum)
            throw new Refusal(RefusalCode.Highest, $"item {item.ItemID} has all its sockets");
        if (item.HasGems())
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} holds gems");
        var prices = request.Server.Rules.Store.GetRow("Equip_equipSlot", row.ReRandSlotPool is [var pool, ..] ? pool.IntValue : 0);
        var isPaid = !request.FlagArgument(2);
        request.Pay(prices?.GetDBCList("GeneralConsumeSet").Costs() ?? []);
        if (isPaid)
            request.Pay(prices?.GetDBCList("PayConsumeSet").Costs()
                ?? throw new Refusal(RefusalCode.Argument, $"item {item.ItemID} has no safe way to a socket"));

        if (isPaid || request.Player.Draw(1, 100) <= sockets.OpenPercent)
        {
            sockets.OpenSlotNum++;
            sockets.SlotNum = 0;
        }
        else
            sockets.SlotNum++;
        request.Answer(Result.CMD_EQUIP_SLOT_RESET_SLOT, request.RawArgument(0),
            request.RawArgument(1), 0, sockets.OpenSlotNum, sockets.SlotNum);
    }

    private static void Combine(Request request)
    {
        var id = request.Argument(0, min: 1);
        if (request.Server.Rules.ItemCompound.GetBeanById(id) is not { } recipe || recipe.MaterialSet.Costs() is not { Count: > 0 } price)
            throw new Refusal(RefusalCode.Item, $"nothing is made into {id}");
        ulong itemGuid;
        if (recipe.Type is AncientPiece or NextAncientStep)
            itemGuid = AncientForge.ForgePiece(request, recipe);
        else
        {
            if (recipe.Type == GrownGem && request.Player.Buildings.LevelOf(Building.Forge) < recipe.LockBuildLv)
                throw new Refusal(RefusalCode.Closed, $"the forge has to reach level {recipe.LockBuildLv}");
            if (recipe.Type == ColourfulGem)
                TakeSourceGem(request, recipe);
            request.Pay(price);
            itemGuid = Goods.Give(request, id, Math.Max(recipe.MainItemNum, 1));
        }

        request.Answer(Result.CMD_ITEM_COMPOUND, id, 0, 0, 0, 0, 0, (long)itemGuid);
    }

    /// <summary>Takes the gem from which a colourful gem is made. The player chooses it, and needs the workshop for it.</summary>
    private static void TakeSourceGem(Request request, ItemCompound recipe)
    {
        Artisan.CheckBuilt(request);
        var (box, slot, gem) = request.FindPiece(1);
        if (box != Bag || recipe.SrcMaterialItemID is not [var source, ..] || gem.ItemID != source.IntValue)
            throw new Refusal(RefusalCode.Item, $"{recipe.MainItemID} is not made from {gem.ItemID}");
        Goods.TakeAt(request, slot, 1);
    }
}
