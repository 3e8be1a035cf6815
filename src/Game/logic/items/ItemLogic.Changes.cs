using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using Game.Services;

namespace ClientLogic.Logic;

/// <summary>What the server does with single items.</summary>
public sealed partial class ItemLogic
{
    private readonly DItem helperOldDitem = new();

    private void OnAddItem(PDAddItem packet)
    {
        if (GetItemBox(packet.BoxPos.BoxType)?.Update(packet.BoxPos.BoxIndex, packet.Item) != true)
            return;
        GetGraphicInterface().OnItemAdd(packet);
        if (IsItemShow(packet.Source) && IsBag(packet.BoxPos))
        {
            GainTips.Item((int)packet.Item.ItemID, packet.Item.StackCount);
            LocalSave.Instance.Offers.OnEquipment((int)packet.Item.ItemID);
        }

        Notice.Send(NotifyConst.Get_Item_OnCall, (int)packet.Item.ItemID);
        UpdateRedChange();
    }

    private void OnItemUpdate(PDUpdateItem packet)
    {
        if (GetItemBuf(packet.BoxPos) is not { } item)
            return;
        var gained = packet.Item.StackCount - item.StackCount;
        item.CopyFrom(packet.Item);
        if (!packet.IsNewAdd)
            return;
        if (IsItemShow(packet.Source) && IsBag(packet.BoxPos))
            ShowGain((int)packet.Item.ItemID, gained);
        Notice.Send(NotifyConst.Get_Item_OnCall, (int)packet.Item.ItemID);
        UpdateRedChange();
    }

    /// <summary>A piece of equipment does not stack: one is new although the number is the same.</summary>
    private static void ShowGain(int id, int gained)
    {
        if (gained == 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(id) is { Position: not -1 })
            gained = 1;
        if (gained != 0)
            GainTips.Item(id, gained);
    }

    private void ItemMergeOnResult(PDMergeItemResult packet)
    {
        GetItem(packet.BoxPos)?.CopyFrom(packet.Item);
        GetGraphicInterface().OnUpdateBoxPos(packet.BoxPos);
    }

    private void ItemDeleteOnResult(PDDeleteItemResult packet)
    {
        if (GetItemBuf(packet.BoxPos) is not { } item)
            return;
        helperOldDitem.CopyFrom(item);
        LocalSave.Instance.Equip_Remove(item.ItemGUID.ToString());
        item.CleanUp();
        GetGraphicInterface().OnItemDelete(packet, helperOldDitem);
        UpdateRedChange();
    }

    private static bool IsBag(BOX_POS pos) => pos.BoxType == (byte)ITEM_BOX_TYPE.IB_BAG;

    /// <summary>Whether a tip tells of what came in. Windows of their own show the rest.</summary>
    public bool IsItemShow(int source) => source >= 1 && (ITEM_LOG)source is not (ITEM_LOG.ITEM_LOG_FORM_STAGE_WIN
        or ITEM_LOG.ITEM_LOG_FORM_CHARGE_WISHIN_LOTTERY1 or ITEM_LOG.ITEM_LOG_FORM_CHARGE_WISHIN_LOTTERY2
        or ITEM_LOG.ITEM_LOG_FORM_BUILD_MAKE_COMPLATE or ITEM_LOG.ITEM_LOG_FORM_ADD_EQUIP_DECOMPOSE
        or ITEM_LOG.ITEM_LOG_FROM_ADD_EQUIP_STAGE_UP or ITEM_LOG.ITEM_LOG_FORM_HUNTING_BUY_REWARD
        or ITEM_LOG.ITEM_LOG_FORM_QUICK_GAME_END or ITEM_LOG.ITEM_LOG_FORM_FESTIVAL_LOTTEREY_REWARD);
}
