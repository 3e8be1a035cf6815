using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Ui;

namespace ClientLogic.Logic;

/// <summary>Moves items between slots: to wear them, take them off, store them or sort them by hand.</summary>
public sealed partial class ItemLogic
{
    private readonly DItem swappedItem = new();

    /// <summary>How many moves the server has not answered yet.</summary>
    private int openMoves;

    /// <summary>Whether things are on their way to another slot.</summary>
    public bool IsMoving => openMoves > 0;

    /// <summary>Asks the server to move an item, unless the client already knows that the item cannot go there.</summary>
    public void SwapItem(BOX_POS sourcePosition, BOX_POS targetPosition)
    {
        if (GetItem(sourcePosition) is null)
            return;
        var isAllowed = (ITEM_BOX_TYPE)targetPosition.BoxType switch
        {
            ITEM_BOX_TYPE.IB_BAG => sourcePosition != targetPosition,
            ITEM_BOX_TYPE.IB_EQUIP or ITEM_BOX_TYPE.IB_BANK => IsInBag(sourcePosition),
            _ => false,
        };
        if (IsInBag(targetPosition) && !IsValidBoxPos(targetPosition))
            GetGraphicInterface().OnServerError((int)GameError.ERR_ITEM_BOX_INVALID_IDX, "");
        else if (isAllowed)
            SendSwapItemMsg(targetPosition, sourcePosition);
        UpdateRedChange();
    }

    public void SendSwapItemMsg(BOX_POS targetPosition, BOX_POS sourcePosition)
    {
        Send<PDSwapItem>(GAME_PACKET_LIST.PE_ITEM_SWAP_CS, packet =>
        {
            packet.Source = sourcePosition;
            packet.Target = targetPosition;
        });
        AwaitMove();
    }

    /// <summary>Exchanges the items of two slots in the client's copy.</summary>
    /// <returns>0, or the <see cref="GameError"/> that forbids it.</returns>
    public int OnSwapItem(BOX_POS oldPosition, BOX_POS newPosition)
    {
        if (!oldPosition.IsValid() || GetItem(oldPosition) is not { } source || GetItemBuf(newPosition) is not { } target)
            return (int)GameError.ERR_ITEM_INVALID;
        swappedItem.CopyFrom(source);
        source.CopyFrom(target);
        target.CopyFrom(swappedItem);
        if (IsWorn(oldPosition))
            Notice.Send(NotifyConst.On_WearEquip_OnCall, (int)oldPosition.BoxIndex);
        else if (IsWorn(newPosition))
            Notice.Send(NotifyConst.On_WearEquip_OnCall, (int)newPosition.BoxIndex);
        return 0;
    }

    /// <summary>
    /// Requests name things by their slots, and until the server has moved them nobody knows what lies where. So what is open now takes no
    /// presses.
    /// </summary>
    private void AwaitMove()
    {
        openMoves++;
        GetLogicBox().GetLogic<BaseLogic>().AfterAnswerOrLoss(() => openMoves--);
        ServerWait.HoldAllPresses();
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
