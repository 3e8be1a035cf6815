using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>Tells the client which items the player has, and sorts his bag.</summary>
internal static class Boxes
{
    public static void Register(HandlerTable on)
    {
        on.Command(CMD_ITEM_BOX_REQUEST, request =>
        {
            var boxType = request.Argument(0, min: (int)ITEM_BOX_TYPE.IB_EQUIP, max: (int)ITEM_BOX_TYPE.IB_BANK);
            SendBox(request, (ITEM_BOX_TYPE)boxType);
        });
        on.PacketFromPlayer<PDBoxItemSort>(PE_BOX_ITEM_SORT_CS, Sort);
        // The client must not change items. It gets the real item back.
        on.PacketFromPlayer<PDUpdateItemCS>(PE_ITEM_UPDATE_CS,
            (request, body) =>
                Goods.SendSlot(request, body.BoxPos.BoxType, (int)body.BoxPos.BoxIndex, request.Player.ItemAt(body.BoxPos)));
    }

    private static void SendBox(Request request, ITEM_BOX_TYPE type)
    {
        var player = request.Player;
        switch (type)
        {
            case ITEM_BOX_TYPE.IB_EQUIP:
                request.Session.SendPacket<PDGetEquipBoxResult>(PE_GET_EQUIP_BOX_RESULT_SC,
                    answer => answer.EquipBox.CopyFrom(player.Equipment));
                break;
            case ITEM_BOX_TYPE.IB_BAG:
                request.Session.SendPacket<PDGetBagResult>(PE_GET_BAG_RESULT_SC, answer => answer.Bag.CopyFrom(player.Bag));
                break;
            case ITEM_BOX_TYPE.IB_PRODUCE:
                request.Session.SendPacket<PDGetProduceResult>(PE_GET_PRODUCE_RESULT_SC,
                    answer => answer.ProduceBox.CopyFrom(player.Produce));
                break;
            case ITEM_BOX_TYPE.IB_BANK:
                request.Session.SendPacket<PDBankBoxResult>(PE_GET_PLAYER_BANK_RESULT_SC, answer => answer.BankBox.CopyFrom(player.Bank));
                break;
        }
    }

    /// <summary>Sorts the bag by kinds of items, equipment first, and within a kind by quality.</summary>
    private static void Sort(Request request, PDBoxItemSort body)
    {
        if (body.BoxType != Pieces.Bag)
            throw new Refusal(RefusalCode.Argument, $"box {body.BoxType} keeps its order");
        var rows = request.Server.Rules.Equip_equip;
        var sorted = request.Player.Bag.GetItemList()
            .OrderBy(item => !item.IsValid())
            .ThenBy(item => rows.GetBeanById((int)item.ItemID)?.PropType)
            .ThenByDescending(item => rows.GetBeanById((int)item.ItemID)?.Quality)
            .ThenBy(item => item.ItemID).ToArray();
        for (uint slot = 0; slot < sorted.Length; slot++)
            request.Player.Bag.Add(sorted[slot], slot);
        request.Session.SendPacket<PDGetBagResult>(PE_GET_BAG_RESULT_SC, answer =>
        {
            answer.Bag.CopyFrom(request.Player.Bag);
            answer.IsSort = true;
        });
    }
}
