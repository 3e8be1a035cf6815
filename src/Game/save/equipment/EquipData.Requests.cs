using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>What the player does with items. The server answers with the changed boxes.</summary>
    public sealed partial class EquipData
    {
        /// <summary>The highest quality that is spent without being chosen.</summary>
        private const int MaxSpentQuality = 4;

        /// <summary>Asks the server to put an item of the bag into a place of the hero.</summary>
        /// <param name="isUpdate">False does nothing, since only the server moves items.</param>
        public void EquipWear(EquipOne? data, int index, bool isUpdate)
        {
            if (isUpdate && index >= 0 && data is { ItemGUID: > 0 })
                equip_Logic.SwapItem(PositionOf(BagBox, equipbag_box.GetPosNum(data.ItemGUID)), PositionOf(WornBox, index));
        }

        /// <summary>Asks the server to take an item off and put it into the bag.</summary>
        /// <param name="isUpdate">False does nothing, since only the server moves items.</param>
        public void EquipUnwear(int wearIndex, bool isUpdate)
        {
            if (isUpdate && wearIndex >= 0)
                equip_Logic.SwapItem(PositionOf(WornBox, wearIndex), PositionOf(BagBox, equipbag_box.GetPosNum(0)));
        }

        public void EquipWearCallBack()
        {
            UpdateCallBack();
            Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
        }

        public void UpdateCallBack() => mUpdateAction?.Invoke();

        /// <summary>Notes that the player has seen a new item. While things are moved nobody knows where it lies.</summary>
        public void SetNew(EquipOne value)
        {
            if (equip_Logic.IsMoving)
                Instance.base_lg.AfterAnswer(() => SetNew(value));
            else if (value.WearIndex >= 0 || equipbag_box.GetPosNum(value.ItemGUID) >= 0)
                Update_equipbox(value, value.WearIndex);
        }

        public void Update_equipbox(EquipOne value, int index)
        {
            if (index != -1)
                Instance.base_lg.Item_UpdateItemNewFlag(WornBox, index);
            else
                Instance.base_lg.Item_UpdateItemNewFlag(BagBox, BagSlot(value.ItemGUID));
        }

        /// <summary>Never: pieces of equipment cannot be merged.</summary>
        public bool combine_can(EquipOne piece) => false;

        /// <summary>
        /// Spends equipment of the bag on the stars of the worn pieces. For one place the player has chosen what is spent. For all others
        /// it is what is plainly worse than the piece there.
        /// </summary>
        /// <returns>The places whose pieces gain by it.</returns>
        public List<int> AllSuitCombine(int positionIndex, List<EquipOne> chooseList)
        {
            var sent = GetPiecesForAllStars(positionIndex, chooseList)
                .Select(piece => (piece.Position, Slot: equipbag_box.GetPosNum(piece.ItemGUID)))
                .Where(piece => piece.Slot >= 0).ToList();
            Instance.equipcostnum = sent.Count;
            Instance.equipcostidx = 0;
            foreach (var (position, slot) in sent)
                Instance.base_lg.EquipSlot_EquipSlotUpStar(position, BagBox, slot);
            return [.. sent.Select(piece => piece.Position).Distinct()];
        }

        /// <summary>The pieces that <see cref="AllSuitCombine"/> spends.</summary>
        public List<EquipOne> GetPiecesForAllStars(int positionIndex, List<EquipOne> chooseList)
        {
            var worn = new Dictionary<int, EquipOne>();
            foreach (var piece in GetWearEquips().Select(item => Instance.GetEquipOneByDitem(item, isWear: true)))
                if (!IsSuitMaxLevel(piece.WearIndex))
                    worn.TryAdd(piece.Position, piece);

            var spent = GetNoGemEquips(withWorn: false)
                .Where(piece => piece.Position != positionIndex
                    && worn.TryGetValue(piece.Position, out var better) && IsAtuoChoose(piece, better))
                .ToList();
            spent.AddRange(chooseList.Where(piece => worn.ContainsKey(piece.Position)));
            return [.. spent.GroupBy(piece => piece.Position).SelectMany(pieces => GetUsefulPieces(pieces.Key, pieces))];
        }

        /// <summary>The first pieces of a list, as many as a place needs for its last star. More would be wasted.</summary>
        public List<EquipOne> GetUsefulPieces(int slot, IEnumerable<EquipOne> pieces)
        {
            var star = GetEquipStarLevel(slot);
            var maxStar = LocalModelManager.Instance.Equip_suit.GetBeanById(slot + 1)?.MaxLevel ?? 0;
            var exp = GetSuitExpNum(slot);
            var useful = new List<EquipOne>();
            foreach (var piece in pieces)
            {
                var needed = ExpForNextStar(star);
                while (star < maxStar && needed > 0 && exp >= needed)
                {
                    star++;
                    exp -= needed;
                    needed = ExpForNextStar(star);
                }

                if (star >= maxStar)
                    break;
                useful.Add(piece);
                exp += piece.data?.ExpNum ?? 0;
            }

            return useful;

            static int ExpForNextStar(int star) => LocalModelManager.Instance.Equip_Upgrade.GetBeanById(star)?.StarUpExp ?? 0;
        }

        /// <summary>
        /// Whether a piece is plainly worse than the worn one, so that it is spent without being chosen. Weapons of another kind never are,
        /// nor is a piece with a recast that waits for the player's decision.
        /// </summary>
        public bool IsAtuoChoose(EquipOne piece, EquipOne wearEquip)
        {
            if (piece.Quality > MaxSpentQuality || HasWaitingRecast(piece.ItemGUID))
                return false;
            if (piece.data is not { } spare || wearEquip.data is not { } worn)
                return false;
            var isHigher = spare.StepLevel > worn.StepLevel || (spare.StepLevel == worn.StepLevel && piece.Quality > wearEquip.Quality);
            if (isHigher || (piece.DItemData is { } item && wearEquip.ItemFight < Instance.Upgrades.OnceWorn(item).GetEquipFight()))
                return false;
            return piece.Position != WornPlace.Weapon || piece.Type == wearEquip.Type;
        }

        private static BOX_POS PositionOf(int box, int slot) => new((byte)box, (uint)slot);

        private int BagSlot(ulong guid) => Math.Max(0, equipbag_box.GetPosNum(guid));
    }
}
