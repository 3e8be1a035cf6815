using TableTool;
using static LocalServer.Pieces;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Sockets are opened by luck and hold gems; lesser gems become greater ones.</summary>
internal static class Gems
{
    private const int Gem = 2; // a PropType
    private const int Colourful = 4; // kinds of gems from this one on are rare
    private const int FirstColourfulSocket = 2, FirstColourfulStage = 5;

    private const int Grown = 0, Ancient = 1, AncientStep = 2, Bright = 3; // types of recipes

    // Each failure makes the next socket more likely.
    private const int Chance = 30, ChanceByLuck = 10;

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
        var socket = r.Number(2, 0, item.ItemSlots.OpenSlotNum - 1);
        r.Number(3, Bag, Bag);
        var gem = r.Item(3);
        var row = r.Row(item);
        var gemRow = r.Row(gem);
        if (!row.IsEquipment || gemRow.PropType != Gem)
            throw new Refusal(RefusalCode.Item, $"{gem.ItemID} cannot go into socket {socket} of {item.ItemID}");
        var takesColourful = socket >= FirstColourfulSocket && row.StepLevel >= FirstColourfulStage;
        if (gemRow.Type >= Colourful && (!takesColourful || r.Raw(0) == Worn && IsWorn(r, gemRow.Type)))
            throw new Refusal(RefusalCode.Item, $"the colourful gem {gem.ItemID} cannot go into socket {socket} of {item.ItemID}");
        var id = gem.ItemID;
        var old = item.ItemSlots.ItemIDList[socket];
        Goods.TakeAt(r, (int)r.Raw(4), 1);
        if (old is not (0 or Empty))
            Goods.Give(r, (int)old, 1);
        item.ItemSlots.ItemIDList[socket] = id;
        r.Answer(Told.CMD_ITEM_SLOT_INSET, r.Raw(0), r.Raw(1), socket, 0, 0, id);
    }

    /// <summary>Of each colourful kind only one is worn.</summary>
    private static bool IsWorn(Request r, int kind) =>
        r.Player.Equipment.EquipBoxInfo.GetItemList().Where(static item => item.IsValid())
            .SelectMany(static item => item.ItemSlots.ItemIDList.GetBuf())
            .Any(gem => r.Server.Rules.Equip_equip.GetBeanById((int)gem)?.Type == kind);

    private static void TakeOut(Request r)
    {
        var item = r.Item();
        var socket = r.Number(2, 0, item.ItemSlots.OpenSlotNum - 1);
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

        if (isPaid || r.Player.Draw(1, 100) <= Chance + ChanceByLuck * sockets.SlotNum)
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
        var id = r.Number(0, 1, int.MaxValue);
        if (r.Server.Rules.ItemCompound.GetBeanById(id) is not { } recipe || recipe.MaterialSet.Costs() is not { Count: > 0 } price)
            throw new Refusal(RefusalCode.Item, $"nothing is made into {id}");
        ulong made;
        if (recipe.Type is Ancient or AncientStep)
            made = AncientForge.Make(r, recipe);
        else
        {
            if (recipe.Type == Grown && r.Player.Buildings.LevelOf(Building.Forge) < recipe.LockBuildLv)
                throw new Refusal(RefusalCode.Closed, $"the forge has to reach level {recipe.LockBuildLv}");
            if (recipe.Type == Bright)
                TakeGem(r, recipe);
            r.Pay(price);
            made = Goods.Give(r, id, Math.Max(recipe.MainItemNum, 1));
        }

        r.Answer(Told.CMD_ITEM_COMPOUND, id, 0, 0, 0, 0, 0, (long)made);
    }

    /// <summary>A bright gem is made in the workshop, from one that the player chooses.</summary>
    private static void TakeGem(Request r, ItemCompound recipe)
    {
        Artisan.CheckBuilt(r);
        var (box, slot, gem) = r.Piece(1);
        if (box != Bag || recipe.SrcMaterialItemID is not [var source, ..] || gem.ItemID != source.IntValue)
            throw new Refusal(RefusalCode.Item, $"{recipe.MainItemID} is not made from {gem.ItemID}");
        Goods.TakeAt(r, slot, 1);
    }
}
