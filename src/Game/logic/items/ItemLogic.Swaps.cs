using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Game.Save;

namespace ClientLogic.Logic;

/// <summary>Items change places: to wear them, take them off, store them or sort them by hand.</summary>
public sealed partial class ItemLogic
{
    private readonly DItem swapped = new();

    /// <summary>Asks the server to move an item, unless it is known that it cannot.</summary>
    public void SwapItem(BOX_POS source_pos, BOX_POS target_pos)
    {
        if (GetItem(source_pos) is null)
            return;
        var isAllowed = (ITEM_BOX_TYPE)target_pos.BoxType switch
        {
            ITEM_BOX_TYPE.IB_BAG => source_pos != target_pos,
            ITEM_BOX_TYPE.IB_EQUIP or ITEM_BOX_TYPE.IB_BANK => IsBag(source_pos),
            _ => false,
        };
        if (IsBag(target_pos) && !IsValidBoxPos(target_pos))
            GetGraphicInterface().OnServerError((int)GameError.ERR_ITEM_BOX_INVALID_IDX, "");
        else if (isAllowed)
            SendSwapItemMsg(target_pos, source_pos);
        UpdateRedChange();
    }

    public void SendSwapItemMsg(BOX_POS target_pos, BOX_POS source_pos) =>
        Send<PDSwapItem>(GAME_PACKET_LIST.PE_ITEM_SWAP_CS, packet => (packet.Source, packet.Target) = (source_pos, target_pos));

    /// <summary>Exchanges two slots here; 0, or why it cannot be.</summary>
    public int OnSwapItem(BOX_POS old_pos, BOX_POS new_pos)
    {
        if (!old_pos.IsValid() || GetItem(old_pos) is not { } source || GetItemBuf(new_pos) is not { } target)
            return (int)GameError.ERR_ITEM_INVALID;
        swapped.CopyFrom(source);
        source.CopyFrom(target);
        target.CopyFrom(swapped);
        if (IsWorn(old_pos))
            Notice.Send(NotifyConst.On_WearEquip_OnCall, (int)old_pos.BoxIndex);
        else if (IsWorn(new_pos))
            Notice.Send(NotifyConst.On_WearEquip_OnCall, (int)new_pos.BoxIndex);
        return 0;
    }

    private void ItemSwap_OnResult(PDSwapItemResult packet)
    {
        OnSwapItem(packet.Source, packet.Target);
        GetGraphicInterface().OnUpdateBoxPos(packet.Source);
        GetGraphicInterface().OnUpdateBoxPos(packet.Target);
        LocalSave.Instance.mEquip.EquipWearCallBack();
        GameLogic.AttributeChangeTips();
        Notice.Send(NotifyConst.On_CangKu_Update_OnCall, packet.Source.BoxType);
    }

    private static bool IsWorn(BOX_POS pos) => pos.BoxType == (byte)ITEM_BOX_TYPE.IB_EQUIP;
}
