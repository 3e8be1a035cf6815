using ClientLogic.Data;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>Finds and counts items of the player.</summary>
    public sealed partial class EquipData
    {
        private const int ScrollsRow = 10010; // a row of Config_config

        /// <summary>Whether the player has used up spare pieces for a place.</summary>
        public bool HasFedPlace => Enumerable.Range(0, SlotCount).Any(place => GetEquipStarLevel(place) > 0 || GetSuitExpNum(place) > 0);

        public int GetEquipSlotLevel(int index) => index is >= 0 and < SlotCount ? equipsuit_box.GetLevel(index) : 0;

        public int GetEquipStarLevel(int index) => index is >= 0 and < SlotCount ? equipsuit_box.GetStar(index) : 0;

        public int GetSuitExpNum(int index) => index is >= 0 and < SlotCount ? equipsuit_box.GetExp(index) : 0;

        public bool IsSuitMaxLevel(int index) =>
            LocalModelManager.Instance.Equip_suit.GetBeanById(index + 1) is not { } row || equipsuit_box.GetStar(index) >= row.MaxLevel;

        public int GetSuitNeedExp(int index) =>
            LocalModelManager.Instance.Equip_Upgrade.GetBeanById(GetEquipStarLevel(index))?.StarUpExp ?? 0;

        public List<DItem> GetWearEquips() => [.. ValidItems(equipsuit_box)];

        /// <summary>An item for each of the hero's places. An empty place has an item that is not valid.</summary>
        public List<DItem> GetWearEquips2()
        {
            var worn = equipsuit_box.GetItemList().Take(SlotCount).ToList();
            foreach (var (slot, item) in worn.Index())
                if (!item.IsValid())
                    item.WearIndex = slot;
            return worn;
        }

        public List<DItem> GetProduceEquipList() => [.. ValidItems(BuildProduce_box)];

        /// <summary>The player's equipment. The worn pieces come first, if they are wanted.</summary>
        public List<DItem> GetHaveEquips(bool withWorn) => GetProps((int)EquipType.eEquip, withWorn);

        /// <summary>Items of an <see cref="EquipType"/> in the bag, after the worn ones if those are wanted.</summary>
        public List<DItem> GetProps(int type, bool withWorn) =>
        [
            .. (withWorn ? ValidItems(equipsuit_box) : []).Concat(ValidItems(equipbag_box))
                .Where(item => item.StackCount > 0 && Rows.GetBeanById((int)item.ItemID) is { } row
                    && (type == (int)EquipType.eAll || row.PropType == type)),
        ];

        /// <summary>Equipment that can be given away: in the bag only pieces without gems, and none that is locked.</summary>
        public List<EquipOne> GetNoGemEquips(bool withWorn) =>
        [
            .. from item in GetHaveEquips(withWorn)
               let worn = equipsuit_box.GetPosNum(item.ItemGUID) >= 0
               where !item.Locker.IsLock(lockIndex: 1) && (worn || !GemsOf(item).Any())
               select Instance.GetEquipOneByDitem(item, worn),
        ];

        /// <summary>Whether the player has not yet decided if he keeps what the last recast of a piece has drawn.</summary>
        public bool HasWaitingRecast(ulong itemGUID) =>
            (long)itemGUID == Instance.RunData.EquipRecoinPropItemGUID || (long)itemGUID == Instance.RunData.EquipExtRecoinPropItemGUID;

        /// <summary>Scrolls, by their id.</summary>
        public List<DItem> GetJuanZhouProps()
        {
            var ids = LocalModelManager.Instance.Config_config.GetValueList(ScrollsRow);
            return [.. ValidItems(equipbag_box).Where(item => item.StackCount > 0 && ids.Contains((int)item.ItemID))
                .OrderBy(item => item.ItemID)];
        }

        /// <summary>An item in the bag, with the count of all its stacks; null when there is none.</summary>
        public EquipOne? GetPropByID(int equipID)
        {
            foreach (var item in equipbag_box.GetItemList())
            {
                if (!item.IsValid() || item.ItemID != (uint)equipID)
                    continue;
                var piece = Instance.GetEquipOneByDitem(item, isWear: false);
                if (piece.Overlying)
                    piece.Count = equipbag_box.GetItemCount(item.ItemID);
                return piece;
            }

            return null;
        }

        /// <summary>Whether the bag has an item that the player has not seen.</summary>
        public bool GetNewCount()
        {
            return ValidItems(equipbag_box).Any(static item => item.IsNew && IsShown(Rows.GetBeanById((int)item.ItemID)?.PropType ?? -1));

            static bool IsShown(int type) => type >= 0 && (EquipType)type is not (EquipType.eForgeMat or EquipType.eZhanShi);
        }

        /// <summary>Whether the bag has something for an empty place.</summary>
        public bool GetCanWearCount() => GetHaveEquips(withWorn: false).Exists(IsForEmptyPlace);

        /// <summary>Whether it is a piece of equipment for a place where nothing is worn.</summary>
        public bool IsForEmptyPlace(DItem item)
        {
            if (Rows.GetBeanById((int)item.ItemID) is not { PropType: (int)EquipType.eEquip, Position: >= 0 and < SlotCount } row)
                return false;
            return equipsuit_box.GetItem(row.Position)?.IsValid() != true;
        }

        public int GetCanUpCount() => GetWearEquips().Count(item => Instance.GetEquipOneByDitem(item, isWear: true).CanLevelUp);

        /// <summary>The player's items that unlock pets and raise their abilities, as far as those pets need no more of them.</summary>
        public List<EquipOne> GetHaveBabyPiece()
        {
            var mostStars = App.GameConfig.GetValue<int>(Tuning.FootprintMaxStars);
            var mostAwake = App.GameConfig.GetValue<int>(Tuning.FootprintMaxAwakening);
            return PetItemsOf(Instance.RunData.BabyList.AsSpan().ToArray().Where(IsGrown));

            bool IsGrown(DPlayerBabyInfo pet)
            {
                if (PetRowOf(pet) is not { } row || pet.Star < Math.Min(row.TalentMaxLevel, mostStars))
                    return false;
                var canAwake = row.WakeID >= 0 && LocalModelManager.Instance.Character_BabyWake.GetBeanById(row.WakeID) is not null;
                return !canAwake || pet.Wake2Level >= mostAwake;
            }
        }

        /// <summary>The gems in an item's sockets.</summary>
        internal static IEnumerable<int> GemsOf(DItem item)
        {
            for (var i = 0; i < item.ItemSlots.OpenSlotNum; i++)
            {
                var gem = item.ItemSlots.ItemIDList[i];
                if (gem is not (0 or uint.MaxValue))
                    yield return (int)gem;
            }
        }

        private static Character_Baby? PetRowOf(DPlayerBabyInfo pet) => LocalModelManager.Instance.Character_Baby.GetBeanById(pet.BabyID);

        private List<EquipOne> PetItemsOf(IEnumerable<DPlayerBabyInfo> pets) =>
            [.. pets.Select(pet => GetPropByID(PetRowOf(pet)?.UnlockCostItemID ?? -1)).OfType<EquipOne>().Where(piece => piece.Count > 0)];
    }
}
