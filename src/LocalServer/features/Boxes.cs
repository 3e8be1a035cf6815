using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>Shows the player's boxes of items.</summary>
internal static class Boxes
{
    public static void Register(HandlerTable on)
    {
        on.Command(CMD_ITEM_BOX_REQUEST, r => Tell(r, (ITEM_BOX_TYPE)r.Number(0, (int)ITEM_BOX_TYPE.IB_EQUIP, (int)ITEM_BOX_TYPE.IB_BANK)));
        on.Command(GAME_BUILD_LIST_OPTION_GET_BANK, r => Tell(r, ITEM_BOX_TYPE.IB_BANK));
    }

    private static void Tell(Request r, ITEM_BOX_TYPE type)
    {
        var player = r.Player;
        switch (type)
        {
            case ITEM_BOX_TYPE.IB_EQUIP:
                r.Session.Tell<PDGetEquipBoxResult>(PE_GET_EQUIP_BOX_RESULT_SC, b => b.EquipBox.CopyFrom(player.Equipment));
                break;
            case ITEM_BOX_TYPE.IB_BAG:
                r.Session.Tell<PDGetBagResult>(PE_GET_BAG_RESULT_SC, b => b.Bag.CopyFrom(player.Bag));
                break;
            case ITEM_BOX_TYPE.IB_PRODUCE:
                r.Session.Tell<PDGetProduceResult>(PE_GET_PRODUCE_RESULT_SC, b => b.ProduceBox.CopyFrom(player.Produce));
                break;
            case ITEM_BOX_TYPE.IB_BANK:
                r.Session.Tell<PDBankBoxResult>(PE_GET_PLAYER_BANK_RESULT_SC, b => b.BankBox.CopyFrom(player.Bank));
                break;
        }
    }
}
