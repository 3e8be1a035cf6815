using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What the player wears, and the levels of the places where it is worn.</summary>
internal static class Equipment
{
    private const int Worn = 0, Pet = 3;

    /// <summary>From here on the places are for pets.</summary>
    private const int PetPlaces = 8;

    public static void Register(HandlerTable on)
    {
        on.Player<PDSwapItem>(PE_ITEM_SWAP_CS, Swap);
        on.Command(Ask.CMD_EQUIP_SLOT_UP_LEVELUP, RaiseLevel);
    }

    /// <summary>Two slots of the bag, or one of them and a place where its item can be worn.</summary>
    private static void Swap(GameServer server, Session session, Character player, PDSwapItem wish)
    {
        var (source, target) = (wish.Source, wish.Target);
        var (from, to) = (Slot(server, player, source, target), Slot(server, player, target, source));
        if (!from.IsValid())
            throw new Refusal(RefusalCode.Item, "there is no item to move");
        var moved = new DItem();
        moved.CopyFrom(from);
        from.CopyFrom(to);
        to.CopyFrom(moved);
        session.Tell<PDSwapItemResult>(PE_ITEM_SWAP_RESULT_SC, a => (a.Source, a.Target) = (source, target));
    }

    /// <summary>The item of a slot, once it is sure that it may go where the other one is.</summary>
    private static DItem Slot(GameServer server, Character player, BOX_POS pos, BOX_POS other)
    {
        var box = (ITEM_BOX_TYPE)pos.BoxType switch
        {
            ITEM_BOX_TYPE.IB_BAG => player.Bag,
            ITEM_BOX_TYPE.IB_EQUIP => player.Equipment.EquipBoxInfo,
            _ => null,
        };
        var item = box?.Get(pos.BoxIndex) ?? throw new Refusal(RefusalCode.Argument, $"there is no slot {pos.BoxIndex} in box {pos.BoxType}");
        if (item.IsValid() && other.BoxType == (byte)ITEM_BOX_TYPE.IB_EQUIP && !FitsAt(server, item, other.BoxIndex))
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} cannot be worn at place {other.BoxIndex}");
        return item;
    }

    private static bool FitsAt(GameServer server, DItem item, uint place) =>
        server.Rules.Equip_equip.GetBeanById((int)item.ItemID) is { PropType: Worn or Pet } row && row.Position == Math.Min(place, PetPlaces);

    private static void RaiseLevel(Request r)
    {
        var worn = r.Player.Equipment.EquipBoxInfo;
        var place = r.Number(0, 0, worn.GetMaxNum() - 1);
        var level = worn.GetLevel(place);
        var rules = r.Server.Rules;
        if (rules.Equip_LevelUp.GetBeanById(place) is not { } limits || level >= limits.MaxLevel || rules.Equip_Upgrade.GetBeanById(level) is not { } price
            || rules.Equip_equip.GetBeanById((int)worn.GetItem(place)!.ItemID) is not { } item)
            throw new Refusal(RefusalCode.Item, $"place {place} is empty or has its highest level");
        r.Pay(Currency.Gold, price.UpCoins);
        Goods.Take(r, item.UpgradeNeed, price.UpMaterials);
        worn.SetLevel(place, level + 1);
        r.Answer(Told.CMD_EQUIP_SLOT_UP_LEVELUP, place, level + 1);
    }
}
