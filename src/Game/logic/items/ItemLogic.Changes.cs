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
    private readonly DItem deletedItem = new();

    /// <summary>Whether a tip shows new items from a source. The sources in <see cref="ITEM_LOG"/> have a window of their own.</summary>
    public bool IsItemShow(int source) => source >= 1 && !Enum.IsDefined((ITEM_LOG)source);

    private void OnAddItem(PDAddItem packet)
    {
        if (GetItemBox(packet.BoxPos.BoxType)?.Update(packet.BoxPos.BoxIndex, packet.Item) != true)
            return;
        GetGraphicInterface().OnItemAdd(packet);
        if (IsItemShow(packet.Source) && IsInBag(packet.BoxPos))
        {
            GainTips.ShowItem((int)packet.Item.ItemID, packet.Item.StackCount);
            LocalSave.Instance.Offers.OnEquipmentFound((int)packet.Item.ItemID);
        }

        Notice.Send(NotifyConst.Get_Item_OnCall, (int)packet.Item.ItemID);
        UpdateRedChange();
    }

    private void OnItemUpdate(PDUpdateItem packet)
    {
        if (GetItemBuf(packet.BoxPos) is not { } item)
            return;
        var gainedCount = packet.Item.StackCount - item.StackCount;
        item.CopyFrom(packet.Item);
        if (!packet.IsNewAdd)
            return;
        if (IsItemShow(packet.Source) && IsInBag(packet.BoxPos))
            ShowGain((int)packet.Item.ItemID, gainedCount);
        Notice.Send(NotifyConst.Get_Item_OnCall, (int)packet.Item.ItemID);
        UpdateRedChange();
    }

    /// <summary>Shows how many of an item are new. Equipment does not stack, so a gain of 0 stands for one new piece.</summary>
    private static void ShowGain(int itemID, int gainedCount)
    {
        if (gainedCount == 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(itemID) is { Position: not -1 })
            gainedCount = 1;
        if (gainedCount != 0)
            GainTips.ShowItem(itemID, gainedCount);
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
        deletedItem.CopyFrom(item);
        LocalSave.Instance.Equip_Remove(item.ItemGUID.ToString());
        item.CleanUp();
        GetGraphicInterface().OnItemDelete(packet, deletedItem);
        UpdateRedChange();
    }

    private static bool IsInBag(BOX_POS slot) => slot.BoxType == (byte)ITEM_BOX_TYPE.IB_BAG;
}
