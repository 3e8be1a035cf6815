using Game.Save;
using Game.Services;
using Game.App;
using Game.Ui;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Items and equipment. An item is named by its box and its slot there.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Counts the requests, so that the server can tell them apart.</summary>
    public int UpStarCount { get; private set; }

    /// <inheritdoc cref="UpStarCount" />
    public int levelUpCount { get; private set; }

    /// <summary>Unpacks something of the bag. Hours of work are of use only to a building that works.</summary>
    public void Item_UseItem(long item_guid, int item_num, int select_index)
    {
        var workplace = LocalModelManager.Instance.Equip_equip.GetBeanById((int)(Items.GetItemByGUID(item_guid)?.ItemID ?? 0))?.Workplace ?? -1;
        if (workplace < 0 || Local.Village.IsWorking(workplace))
            Request(CMD_USE_ITEM_BOX_DROP_ID, item_guid, item_num, select_index);
        else
            TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID("建筑未开工", LanguageManager.Instance.GetLanguageByTID($"Tribe_{workplace}")));
    }

    /// <summary>The player has seen a new item.</summary>
    public void Item_UpdateItemNewFlag(int box_type, int box_idx) => Request(CMD_UPDATE_EQUIP_NEW_FLAG, box_type, box_idx);

    public void Item_GetOfflineReward(int baby_total_level, int baby_level_gold) => Request(CMD_GET_OFFLINE_REWARD, baby_total_level, baby_level_gold);

    public void Item_ItemCompound(int main_item_id, long param1, long param2, long param3) => Request(CMD_ITEM_COMPOUND, main_item_id, param1, param2, param3);

    /// <summary>Raises an equipment position with a piece from the bag. The screen takes no further tap until it has the answer.</summary>
    public void EquipSlot_EquipSlotUpStar(int equip_slot, int bag_type, int bag_slot)
    {
        Local.EquipCanClickUp = false;
        Request(CMD_EQUIP_SLOT_UP_STAR, equip_slot, bag_type, bag_slot, UpStarCount++);
        IfAnswered(AllowRaise);
    }

    /// <inheritdoc cref="EquipSlot_EquipSlotUpStar" />
    public void EquipSlot_EquipSlotUpLevel(int equip_slot, int bag_type, int bag_slot)
    {
        Local.EquipCanClickUp = false;
        Request(CMD_EQUIP_SLOT_UP_LEVELUP, equip_slot, bag_type, bag_slot, levelUpCount++);
        IfAnswered(AllowRaise);
    }

    /// <summary>Nothing came of it. Else the screen shows that first.</summary>
    private void AllowRaise() => Local.EquipCanClickUp |= !slotStars.IsArmed && !slotLevels.IsArmed;

    /// <summary>Puts a gem into a socket of an item. The one that is there comes back into the bag, if that has room for it.</summary>
    public void Item_ItemSlotInset(int src_item_type, int src_item_idx, int item_slot, int bag_type, int bag_idx)
    {
        // The last one of its kind leaves its own place to the other.
        if (Items.GetItemBox(bag_type)?.GetItem(bag_idx)?.StackCount == 1 || HasRoomForGem(src_item_type, src_item_idx, item_slot))
            Request(CMD_ITEM_SLOT_INSET, src_item_type, src_item_idx, item_slot, bag_type, bag_idx);
    }

    /// <summary>Takes a gem out of its socket, if the bag has room for it.</summary>
    public void Item_ItemSlotUnInset(int src_item_type, int src_item_idx, int item_slot)
    {
        if (HasRoomForGem(src_item_type, src_item_idx, item_slot))
            Request(CMD_ITEM_SLOT_UNINSET, src_item_type, src_item_idx, item_slot);
    }

    /// <summary>Tells the player when there is none.</summary>
    private bool HasRoomForGem(int box, int place, int socket)
    {
        var gem = Items.GetItemBox(box)?.GetItem(place)?.ItemSlots.ItemIDList[socket] ?? 0;
        if (Local.HasRoomFor(new LocalSave.RewardData(0, (int)gem, 1)))
            return true;
        Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer
        {
            content = LanguageManager.Instance.GetLanguageByTID("背包已满"),
            isShowCanel = false,
        });
        return false;
    }

    /// <summary>Draws the sockets of an item anew.</summary>
    public void Item_EquipSlotReset(int box_type, int box_index, bool is_free) => Request(CMD_EQUIP_SLOT_RESET_SLOT, box_type, box_index, Flag(is_free));

    public void Item_EquipDecompose(int box_type, int box_index, int num) => Request(CMD_EQUIP_DECOMPOSE, box_type, box_index, num);

    public void Item_EquipStarUp(int box_type, int box_index) => Request(CMD_EQUIP_STAR_UP, box_type, box_index);

    public void Item_EquipStageUp(int box_type, int box_index, bool is_free) => Request(CMD_EQUIP_STAGE_UP, box_type, box_index, Flag(is_free));

    /// <summary>Draws the properties of an item anew. They wait until the player keeps or drops them.</summary>
    public void EquipRecoin_Recoin(int box_type, int box_index) => Request(CMD_GET_EQUIP_RECOIN, box_type, box_index);

    public void EquipRecoin_RecoinSave(int box_type, int box_index, bool is_save) => Request(CMD_EQUIP_RECOIN_SAVE, box_type, box_index, Flag(is_save));

    public void CleanEquipRecoinProp(int box_type, int box_index) => EquipRecoin_RecoinSave(box_type, box_index, false);

    /// <summary>The same for the extra properties, of which the player may keep one.</summary>
    public void ElderEquipRecoin_Recoin(int box_type, int box_index) => Request(CMD_GET_ELDER_EQUIP_RECOIN, box_type, box_index);

    public void ElderEquipRecoin_RecoinSave(int box_type, int box_index, bool is_save, int select_index) =>
        Request(CMD_ELDER_EQUIP_RECOIN_SAVE, box_type, box_index, Flag(is_save), select_index);
}
