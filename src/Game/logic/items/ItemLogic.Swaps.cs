using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Game.Save;

namespace ClientLogic.Logic;

/// <summary>Moves items between slots: to wear them, take them off, store them or sort them by hand.</summary>
public sealed partial class ItemLogic
{
    private readonly DItem swapped = new();

    /// <summary>Asks the server to move an item, unless it is known that it cannot.</summary>
    public void SwapItem(BOX_POS sourcePos, BOX_POS targetPos)
    {
        if (GetItem(sourcePos) is null)
            return;
        var isAllowed = (ITEM_BOX_TYPE)targetPos.BoxType switch
        {
            ITEM_BOX_TYPE.IB_BAG => sourcePos != targetPos,
            ITEM_BOX_TYPE.IB_EQUIP or ITEM_BOX_TYPE.IB_BANK => IsBag(sourcePos),
            _ => false,
        };
        if (IsBag(targetPos) && !IsValidBoxPos(targetPos))
            GetGraphicInterface().OnServerError((int)GameError.ERR_ITEM_BOX_INVALID_IDX, "");
        else if (isAllowed)
            SendSwapItemMsg(targetPos, sourcePos);
        UpdateRedChange();
    }

    public void SendSwapItemMsg(BOX_POS targetPos, BOX_POS sourcePos) =>
        Send<PDSwapItem>(GAME_PACKET_LIST.PE_ITEM_SWAP_CS, packet =>
        {
            packet.Source = sourcePos;
            packet.Target = targetPos;
        });

    /// <summary>Exchanges the items of two slots in the client's copy.</summary>
    /// <returns>0, or the <see cref="GameError"/> that forbids it.</returns>
    public int OnSwapItem(BOX_POS oldPos, BOX_POS newPos)
    {
        if (!oldPos.IsValid() || GetItem(oldPos) is not { } source || GetItemBuf(newPos) is not { } target)
            return (int)GameError.ERR_ITEM_INVALID;
        swapped.CopyFrom(source);
        source.CopyFrom(target);
        target.CopyFrom(swapped);
        if (IsWorn(oldPos))
            Notice.Send(NotifyConst.On_WearEquip_OnCall, (int)oldPos.BoxIndex);
        else if (IsWorn(newPos))
            Notice.Send(NotifyConst.On_WearEquip_OnCall, (int)newPos.BoxIndex);
        return 0;
    }

    private void ItemSwapOnResult(PDSwapItemResult packet)
    {
        OnSwapItem(packet.Source, packet.Target);
        GetGraphicInterface().OnUpdateBoxPos(packet.Source);
        GetGraphicInterface().OnUpdateBoxPos(packet.Target);
        LocalSave.Instance.mEquip.EquipWearCallBack();
        GameLogic.AttributeChangeTips();
        Notice.Send(NotifyConst.On_CangKu_Update_OnCall, packet.Source.BoxType);
    }

    private static bool IsWorn(BOX_POS slot) => slot.BoxType == (byte)ITEM_BOX_TYPE.IB_EQUIP;
}
