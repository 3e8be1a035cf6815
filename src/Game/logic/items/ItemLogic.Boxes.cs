using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>Whole boxes, as the server sends them.</summary>
public sealed partial class ItemLogic
{
    public void OnGetItemBox_Request(int box_type) =>
        GetLogicBox().GetLogic<BaseLogic>().Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_ITEM_BOX_REQUEST, box_type);

    public void OnItemSort_Request(byte box_type) => Send<PDBoxItemSort>(GAME_PACKET_LIST.PE_BOX_ITEM_SORT_CS, packet => packet.BoxType = box_type);

    /// <summary>Opens fifty slots of the bank.</summary>
    public void BankUnLockSlot(int index, int begin_index, int end_index)
    {
        m_BankBox.UnLockList[index] = true;
        for (var slot = Math.Max(begin_index, 0); slot < Math.Min(end_index, m_BankBox.BankBox.GetMaxNum()); slot++)
            m_BankBox.BankBox.SetValidTime((uint)slot, uint.MaxValue);
    }

    private void GetBag_OnResult(PDGetBagResult packet)
    {
        m_BagBox.CopyFrom(packet.Bag);
        if (packet.IsSort)
            Notice.Send(NotifyConst.On_CangKu_Update_OnCall, (byte)ITEM_BOX_TYPE.IB_BAG);
        GetGraphicInterface().OnItemBoxUpdate((byte)ITEM_BOX_TYPE.IB_BAG, true);
    }

    private void GetProduce_OnResult(PDGetProduceResult packet)
    {
        m_ProduceBox.CopyFrom(packet.ProduceBox);
        GetGraphicInterface().OnItemBoxUpdate((byte)ITEM_BOX_TYPE.IB_PRODUCE, true);
    }

    private void GetEqupBox_OnResult(PDGetEquipBoxResult packet)
    {
        m_EquipBox.CopyFrom(packet.EquipBox);
        GetGraphicInterface().OnItemBoxUpdate((byte)ITEM_BOX_TYPE.IB_EQUIP, true);
    }

    private void GetBankBox_OnResult(PDBankBoxResult packet)
    {
        m_BankBox.CopyFrom(packet.BankBox);
        GetGraphicInterface().OnItemBoxUpdate((byte)ITEM_BOX_TYPE.IB_BANK, true);
    }

    private void OnOtherPlayerInfo_OnResult(PDOtherPlayerInfoResult packet)
    {
        OtherPlayer.CopyFrom(packet);
        Notice.Send(NotifyConst.Windows.OtherPlayer);
    }
}
