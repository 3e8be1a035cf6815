using TableTool;
using static LocalServer.Pieces;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Gems and the sockets of equipment that hold them. Opening a socket needs luck. Gems can be made into greater ones.</summary>
internal static class Gems
{
    /// <summary>The <see cref="Equip_equip.PropType"/> of gems.</summary>
    private const int GemType = 2;

    // A gem is colourful if its Type is this one or a later one. Only some sockets of good equipment can hold it.
    private const int FirstColourfulKind = 4;
    private const int FirstColourfulSocket = 2;
    private const int MinStepForColourful = 5;

    // Values of ItemCompound.Type.
    private const int GrownGem = 0;
    private const int AncientPiece = 1;
    private const int NextAncientStep = 2;
    private const int BrightGem = 3;

    // The chance to open a socket grows with each failure.
    private const int SocketPercent = 30;
    private const int PercentForFailure = 10;

    public static void Register(HandlerTable on)
    {
        on.Command(Ask.CMD_ITEM_SLOT_INSET, Set);
        on.Command(Ask.CMD_ITEM_SLOT_UNINSET, TakeOut);
        on.Command(Ask.CMD_EQUIP_SLOT_RESET_SLOT, OpenSocket);
        on.Command(Ask.CMD_ITEM_COMPOUND, Compound);
    }

    private static void Set(Request r)
    {
        var item = r.Item();
        var socket = r.Number(2, max: item.ItemSlots.OpenSlotNum - 1);
        r.Expect(3, Bag);
        var gem = r.Item(3);
        var row = r.Row(item);
        var gemRow = r.Row(gem);
        if (!row.IsEquipment || gemRow.PropType != GemType)
            throw new Refusal(RefusalCode.Item, $"{gem.ItemID} cannot go into socket {socket} of {item.ItemID}");
        var takesColourful = socket >= FirstColourfulSocket && row.StepLevel >= MinStepForColourful;
        if (gemRow.Type >= FirstColourfulKind && (!takesColourful || (r.Raw(0) == Worn && IsWorn(r, gemRow.Type))))
            throw new Refusal(RefusalCode.Item, $"the colourful gem {gem.ItemID} cannot go into socket {socket} of {item.ItemID}");
        var id = gem.ItemID;
        var oldGem = item.ItemSlots.ItemIDList[socket];
        Goods.TakeAt(r, (int)r.Raw(4), 1);
        if (oldGem is not (0 or Empty))
            Goods.Give(r, (int)oldGem, 1);
        item.ItemSlots.ItemIDList[socket] = id;
        r.Answer(Told.CMD_ITEM_SLOT_INSET, r.Raw(0), r.Raw(1), socket, 0, 0, id);
    }

    /// <summary>Whether the player wears a gem of a kind already. He may wear only one of each colourful kind.</summary>
    private static bool IsWorn(Request r, int kind) =>
        r.Player.Equipment.EquipBoxInfo.GetItemList().Where(static item => item.IsValid())
            .SelectMany(static item => item.ItemSlots.ItemIDList.GetBuf())
            .Any(gem => r.Server.Rules.Equip_equip.GetBeanById((int)gem)?.Type == kind);

    private static void TakeOut(Request r)
    {
        var item = r.Item();
        var socket = r.Number(2, max: item.ItemSlots.OpenSlotNum - 1);
        var gem = item.ItemSlots.ItemIDList[socket];
        if (gem is 0 or Empty)
            throw new Refusal(RefusalCode.Item, $"socket {socket} of {item.ItemID} is empty");
        item.ItemSlots.ItemIDList[socket] = Empty;
        Goods.Give(r, (int)gem, 1);
        r.Answer(Told.CMD_ITEM_SLOT_UNINSET, r.Raw(0), r.Raw(1), socket);
    }

    private static void OpenSocket(Request r)
    {
        Journeys.Check(r, Tuning.SocketJourney);
        var item = r.Item();
        var sockets = item.ItemSlots;
        var row = r.Row(item);
        if (sockets.OpenSlotNum >= row.MaxSlotNum)
            throw new Refusal(RefusalCode.Highest, $"item {item.ItemID} has all its sockets");
        if (item.HasGems())
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} holds gems");
        var prices = r.Server.Rules.Store.GetRow("Equip_equipSlot", row.ReRandSlotPool is [var pool, ..] ? pool.IntValue : 0);
        var isPaid = !r.Flag(2);
        r.Pay(prices?.GetDBCList("GeneralConsumeSet").Costs() ?? []);
        if (isPaid)
            r.Pay(prices?.GetDBCList("PayConsumeSet").Costs()
                ?? throw new Refusal(RefusalCode.Argument, $"item {item.ItemID} has no safe way to a socket"));

        // SlotNum counts the failures since the last success.
        if (isPaid || r.Player.Draw(1, 100) <= SocketPercent + PercentForFailure * sockets.SlotNum)
        {
            sockets.OpenSlotNum++;
            sockets.SlotNum = 0;
        }
        else
            sockets.SlotNum++;
        r.Answer(Told.CMD_EQUIP_SLOT_RESET_SLOT, r.Raw(0), r.Raw(1), 0, sockets.OpenSlotNum, sockets.SlotNum);
    }

    private static void Compound(Request r)
    {
        var id = r.Number(0, min: 1);
        if (r.Server.Rules.ItemCompound.GetBeanById(id) is not { } recipe || recipe.MaterialSet.Costs() is not { Count: > 0 } price)
            throw new Refusal(RefusalCode.Item, $"nothing is made into {id}");
        ulong itemGuid;
        if (recipe.Type is AncientPiece or NextAncientStep)
            itemGuid = AncientForge.Make(r, recipe);
        else
        {
            if (recipe.Type == GrownGem && r.Player.Buildings.LevelOf(Building.Forge) < recipe.LockBuildLv)
                throw new Refusal(RefusalCode.Closed, $"the forge has to reach level {recipe.LockBuildLv}");
            if (recipe.Type == BrightGem)
                TakeGem(r, recipe);
            r.Pay(price);
            itemGuid = Goods.Give(r, id, Math.Max(recipe.MainItemNum, 1));
        }

        r.Answer(Told.CMD_ITEM_COMPOUND, id, 0, 0, 0, 0, 0, (long)itemGuid);
    }

    /// <summary>Takes the gem from which a bright gem is made. The player chooses it, and needs the workshop for it.</summary>
    private static void TakeGem(Request r, ItemCompound recipe)
    {
        Artisan.CheckBuilt(r);
        var (box, slot, gem) = r.Piece(1);
        if (box != Bag || recipe.SrcMaterialItemID is not [var source, ..] || gem.ItemID != source.IntValue)
            throw new Refusal(RefusalCode.Item, $"{recipe.MainItemID} is not made from {gem.ItemID}");
        Goods.TakeAt(r, slot, 1);
    }
}
