using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class ItemLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 2;

    public void SetItemBox(int box_type, DItemBox box_info)
    {
        if ((uint)box_type < (uint)allBoxList.Length)
            allBoxList[box_type] = box_info;
    }

    public DItem? GetItemBuf(int box_type, uint box_index) => GetItemBuf(new BOX_POS((byte)box_type, box_index));

    public DItem? GetItemFirst(byte box_type, uint item_id) => GetItemList(box_type, item_id) is [var first, ..] ? first.Value : null;

    public void PDUpdateItemCS(BOX_POS box_pos, DItem item) => Send<PDUpdateItemCS>(GAME_PACKET_LIST.PE_ITEM_UPDATE_CS, packet =>
    {
        packet.BoxPos = box_pos;
        packet.Item.CopyFrom(item);
    });

    public void PDUpdateItemCS(byte box_type, uint box_idx, DItem item) => PDUpdateItemCS(new BOX_POS(box_type, box_idx), item);

    /// <summary>What the client holds about the upgrades of an equipment position.</summary>
    public void UpdateEquipBoxStar(int idx, int value) =>
        UpdateSlot(PDClientToWorldClientCS.CMD_DEFINE.CMD_UPDATE_EQUIP_BOX_STAR, idx, value);

    public void UpdateEquipBoxExp(int idx, int value) =>
        UpdateSlot(PDClientToWorldClientCS.CMD_DEFINE.CMD_UPDATE_EQUIP_BOX_EXP, idx, value);

    public void UpdateEquipBoxStage(int idx, int value) =>
        UpdateSlot(PDClientToWorldClientCS.CMD_DEFINE.CMD_UPDATE_EQUIP_BOX_STAGE, idx, value);

    public void UpdateEquipBoxLevel(int idx, int value) =>
        UpdateSlot(PDClientToWorldClientCS.CMD_DEFINE.CMD_UPDATE_EQUIP_BOX_LEVEL, idx, value);

    private void UpdateSlot(PDClientToWorldClientCS.CMD_DEFINE cmd, int idx, int value) =>
        GetLogicBox().GetLogic<BaseLogic>().Request(cmd, idx, value);
}
