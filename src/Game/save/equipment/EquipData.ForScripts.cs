using ClientLogic.Data;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class EquipData
    {
        public void Init_equiplist()
        {
            itemsByUniqueId.Clear();
            equipFightDict.Clear();
            foreach (var item in GetWearEquips())
                AddEquipInternal(Make(item, equipsuit_box.GetItemCount(item.ItemID), worn: true), isUpdate: false);
            foreach (var item in ValidItems(equipbag_box))
                AddEquipInternal(Make(item, item.StackCount), isUpdate: false);
        }

        public void Init_equip(int BoxIndex, int BoxType, bool isupdate) =>
            Init_equip2(equip_Logic.GetItem(BoxType, (uint)BoxIndex), isupdate);

        public void Init_equip2(DItem? item, bool isupdate)
        {
            if (item?.IsValid() != true)
                return;
            var count = equipbag_box.GetItemCount(item.ItemID);
            if (count > 0 || isupdate)
                AddEquipInternal(Make(item, count), isupdate);
        }

        /// <summary>The server has put something into a slot.</summary>
        public void Update_equip(int BoxIndex, int BoxType, bool isupdate, DItem? old_ditem)
        {
            if (equip_Logic.GetItem(BoxType, (uint)BoxIndex) is not { } item || !item.IsValid())
                return;
            var count = equipbag_box.GetItemCount(item.ItemID);
            if (count <= 0 && !isupdate)
                return;
            if (old_ditem is not null)
                RemoveEquip(old_ditem.ItemGUID.ToString());
            AddEquipInternal(Make(item, count, worn: BoxType == WornBox), isupdate);
        }

        public void UpdateEquip(EquipOne data)
        {
            if (data.UniqueID is { } id && itemsByUniqueId.ContainsKey(id))
                itemsByUniqueId[id] = data;
        }

        public void UpdateEquipGem(DItem item)
        {
            if (GetEquipByUniqueID(item.ItemGUID.ToString()) is { } piece)
            {
                piece.DItemData = item;
                piece.OpenSoltNum = item.ItemSlots.OpenSlotNum;
                piece.GemList = item.ItemSlots.ItemIDList;
            }
        }

        public int GetFight(string? uniqueid) => uniqueid is null ? 0 : equipFightDict.GetValueOrDefault(uniqueid);

        // Rows and merges are the server's matter: nothing has to be put right here.

        public void combine_refresh()
        {
        }

        public void check_rowid_same()
        {
        }

        public void DebugLog()
        {
        }

        /// <summary>What the player's pets are unlocked with, where some of it is left.</summary>
        public List<EquipOne> GetBabyEquips() => PetItemsOf(Instance.RunData.BabyList.AsSpan().ToArray());

        public void Update_equipboxInfo(DItem iteminfo, ulong ItemGUID) =>
            equip_Logic.PDUpdateItemCS(PositionOf(BagBox, BagSlot(ItemGUID)), iteminfo);

        public void ChangeSuitExp(int index, int ExpNum)
        {
            if (index is < 0 or >= SlotCount)
                return;
            equip_Logic.UpdateEquipBoxExp(index, ExpNum);
            UpdateCallBack();
        }

        private EquipOne Make(DItem item, int count, bool worn = false)
        {
            var piece = Instance.GetEquipOneByDitem(item, worn);
            piece.Count = count;
            return piece;
        }
    }
}
