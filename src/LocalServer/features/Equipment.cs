using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Equipment is worn, the places where it is worn rise by levels, and the pieces themselves by stars and stages.</summary>
internal static class Equipment
{
    private const int Places = 8;
    private const int Worn = (int)ITEM_BOX_TYPE.IB_EQUIP, Bag = (int)ITEM_BOX_TYPE.IB_BAG;
    private const int EarlierStages = 10078; // journeys by which stages come before their own

    public static void Register(HandlerTable on)
    {
        on.LoggedIn<PDSwapItem>(PE_ITEM_SWAP_CS, (server, session, swap) =>
        {
            if (session.Character is { } player)
                Swap(server, session, player, swap);
        });

        on.Command(Ask.CMD_UPDATE_EQUIP_NEW_FLAG, r =>
        {
            Item(r).IsNew = false;
            r.Answer(Told.CMD_UPDATE_EQUIP_NEW_FLAG, r.Raw(0), r.Raw(1));
        });

        on.Command(Ask.CMD_EQUIP_SLOT_UP_LEVELUP, RaisePlace);
        on.Command(Ask.CMD_EQUIP_STAR_UP, AddStar);
        on.Command(Ask.CMD_EQUIP_STAGE_UP, RaiseStage);
    }

    private static void Swap(GameServer server, Session session, Character player, PDSwapItem swap)
    {
        var (source, target) = (Slot(player, swap.Source), Slot(player, swap.Target));
        if (!source.IsValid() || !Fits(server, source, swap.Target) || target.IsValid() && !Fits(server, target, swap.Source))
            throw new Refusal(RefusalCode.Item, $"{source.ItemID} cannot go from {swap.Source} to {swap.Target}");
        var moved = new DItem();
        moved.CopyFrom(source);
        source.CopyFrom(target);
        target.CopyFrom(moved);
        session.Tell<PDSwapItemResult>(PE_ITEM_SWAP_RESULT_SC, a => (a.Source, a.Target) = (swap.Source, swap.Target));
    }

    private static bool Fits(GameServer server, DItem item, BOX_POS place) => place.BoxType == Bag
        || place.BoxType == Worn && place.BoxIndex < Places && server.Rules.Equip_equip.GetBeanById((int)item.ItemID) is { PropType: 0 } row && row.Position == place.BoxIndex;

    private static DItem Slot(Character player, BOX_POS place) => place.BoxType switch
    {
        Worn => player.Equipment.EquipBoxInfo.Get(place.BoxIndex),
        Bag => player.Bag.Get(place.BoxIndex),
        _ => null,
    } ?? throw new Refusal(RefusalCode.Item, $"there is no place {place}");

    private static void RaisePlace(Request r)
    {
        var place = r.Number(0, 0, Places - 1);
        var box = r.Player.Equipment.EquipBoxInfo;
        var level = box.GetLevel(place);
        r.Number(1, Bag, Bag);
        var slot = r.Number(2, 0, r.Player.Bag.GetMaxNum() - 1);
        if (!box.GetItem(place)!.IsValid() || Row(r, box.GetItem(place)!) is not { } worn || level >= worn.MaxLevel
            || r.Server.Rules.Equip_Upgrade.GetBeanById(level) is not { } cost)
            throw new Refusal(RefusalCode.Item, $"place {place} cannot rise from level {level}");
        if (r.Player.Bag.GetItem(slot)!.ItemID != worn.UpgradeNeed)
            throw new Refusal(RefusalCode.Item, $"slot {slot} does not hold {worn.UpgradeNeed}");
        Goods.Take(r, worn.UpgradeNeed, cost.UpMaterials);
        r.Pay(Currency.Gold, cost.UpCoins);
        box.SetLevel(place, level + 1);
        r.Answer(Told.CMD_EQUIP_SLOT_UP_LEVELUP, place, level + 1);
    }

    private static void AddStar(Request r)
    {
        var item = Item(r);
        if (Stars(r, item) is not { } stars || item.Star >= stars.MaxStarNum)
            throw new Refusal(RefusalCode.Item, $"{item.ItemID} takes no star after {item.Star}");
        if (stars.StarUpComd.TryGetValue(item.Star, out var price))
            r.Pay(Currency.Stardust, price);
        item.Star++;
        r.Answer(Told.CMD_EQUIP_STAR_UP, r.Raw(0), r.Raw(1), item.Exp, item.Star);
    }

    /// <summary>The piece becomes the next one of its series. Its sockets go with the old one unless they are paid for.</summary>
    private static void RaiseStage(Request r)
    {
        var item = Item(r);
        if (Stars(r, item) is not { } stars || item.Star < stars.MaxStarNum || Row(r, item) is not { StageUpID: > 0 } row
            || r.Player.Run.GetMaxWeeks(0) + Math.Max(0, r.Server.Constant(EarlierStages)) < row.StepLevel || item.ItemSlots.ItemIDList.GetBuf().Any(gem => gem is not (0 or uint.MaxValue)))
            throw new Refusal(RefusalCode.Item, $"{item.ItemID} cannot take the next stage");
        Pay(r, stars.StageUpComd);
        if (r.Flag(2))
            item.ItemSlots.CleanUp();
        else
            Pay(r, stars.PayProtectSlot.Costs());
        (item.ItemID, item.Star, item.Exp) = ((uint)row.StageUpID, 0, 0);
        Goods.Tell(r, r.Number(0, Worn, Bag), r.Number(1, 0, int.MaxValue), item);
        r.Answer(Told.CMD_EQUIP_STAGE_UP, r.Raw(0), r.Raw(1));
    }

    private static void Pay(Request r, List<Game.Save.LocalSave.RewardData> costs)
    {
        foreach (var cost in costs)
            if (cost.type == (int)PropType.eCurrency)
                r.Pay(cost.id, cost.count);
            else
                Goods.Take(r, cost.id, cost.count);
    }

    /// <summary>The item that the first two arguments name: its box and its slot there.</summary>
    private static DItem Item(Request r) => Slot(r.Player, new((byte)r.Number(0, Worn, Bag), (uint)r.Number(1, 0, int.MaxValue))) is var item && item.IsValid()
        ? item
        : throw new Refusal(RefusalCode.Item, $"slot {r.Raw(1)} of box {r.Raw(0)} is empty");

    private static Equip_equip? Row(Request r, DItem item) => r.Server.Rules.Equip_equip.GetBeanById((int)item.ItemID);

    private static EquipStarUp? Stars(Request r, DItem item) => r.Server.Rules.EquipStarUp.GetBeanById(Row(r, item)?.StarUpID ?? -1);
}
