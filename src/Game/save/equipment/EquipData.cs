using ClientLogic.Data;
using ClientLogic.Logic;
using Game.App;
using Game.Battle;
using Game.Services;
using GameProtocol;
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>
    /// The player's items: worn ones, the bag, and what the tribe has made. They are read from the server's boxes each time, so that
    /// they are never out of date. Only items that windows look up by their id are kept here, too.
    /// </summary>
    public sealed partial class EquipData : LocalSaveBase
    {
        /// <summary>Places for equipment; those behind them are for pets.</summary>
        private const int SlotCount = 8;

        /// <summary>Seconds for which news of new items wait, so that several items are told of together.</summary>
        private const float NewsDelaySeconds = 0.5f;

        private readonly Dictionary<string, EquipOne> itemsByUniqueId = [];
        private readonly Dictionary<string, int> equipFightDict = [];
        private readonly HashSet<int> droppableEquipExp = [];
        private Sequence? addEquipTimer;

        /// <summary>Called after each change. Open windows add their callbacks here.</summary>
        public Action? mUpdateAction;

        public bool bRefresh;

        public ItemLogic equip_Logic => Instance.item_lg;

        public DItemBox equipsuit_box => equip_Logic.GetItemBox(WornBox)!;

        public DItemBox equipbag_box => equip_Logic.GetItemBox(BagBox)!;

        public DItemBox BuildProduce_box => equip_Logic.GetItemBox(ProduceBox)!;

        private static Equip_equipModel Rows => LocalModelManager.Instance.Equip_equip;

        /// <summary>Takes over equipment from a message of the older kind.</summary>
        public void SetEquips(CEquipmentItem?[]? data)
        {
            foreach (var item in data ?? [])
                if (item is not null && Rows.GetBeanById((int)item.m_nEquipID) is { Overlying: 0 })
                    AddEquipInternal(new()
                    {
                        UniqueID = item.m_nUniqueID,
                        RowID = item.m_nRowID,
                        EquipID = (int)item.m_nEquipID,
                        Count = (int)item.m_nFragment,
                    }, isUpdate: false);
            Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
        }

        /// <summary>Adds an item to those that windows look up by their id, and soon tells the player of it.</summary>
        /// <param name="isUpdate">Not used: the server keeps the items.</param>
        public void AddEquipInternal(EquipOne? data, bool isUpdate)
        {
            if (data is null)
                return;
            if (string.IsNullOrEmpty(data.UniqueID))
            {
                SdkManager.CrashReport("AddEquipInternal", $"m_nRowID:{data.RowID} uuid is null");
                data.UniqueID = Utils.GenerateUUID();
                data.ItemGUID = Utils.StrToUlong(data.UniqueID);
            }

            if (data.Overlying)
                data.bNew = false;
            if (!data.Overlying && FindKnown(data) is { } knownItem)
            {
                knownItem.RowID = data.RowID;
                knownItem.EquipID = data.EquipID;
                knownItem.Count = data.Count;
            }
            else if (!data.Overlying || (GetPropByID(data.EquipID)?.Count ?? 0) < 1) // stacks are counted in the bag
                Remember(data);

            if (addEquipTimer?.IsAlive == true)
                return;
            addEquipTimer = Tweens.After(NewsDelaySeconds, () =>
            {
                GameLogic.Hold.Guide.mEquip.StartGuide();
                Refresh_EquipExp_CanDrop(data);
                Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
            });
        }

        public void RemoveEquip(string uniqueID)
        {
            itemsByUniqueId.Remove(uniqueID);
            equipFightDict.Remove(uniqueID);
        }

        public EquipOne? GetEquipByUniqueID(string? uniqueID) =>
            string.IsNullOrEmpty(uniqueID) ? null : itemsByUniqueId.GetValueOrDefault(uniqueID);

        public EquipOne? get_by_rowid(ulong rowID) => itemsByUniqueId.Values.FirstOrDefault(piece => piece.RowID == rowID);

        /// <summary>Notes a material that may drop in battles from now on, since the player has had equipment that needs it.</summary>
        public void Refresh_EquipExp_CanDrop(int materialID)
        {
            if (materialID >= 1)
                droppableEquipExp.Add(materialID);
        }

        public void Refresh_EquipExp_CanDrop(EquipOne? piece) => Refresh_EquipExp_CanDrop(piece?.NeedMatID ?? 0);

        public bool Get_EquipExp_CanDrop(int materialID) => droppableEquipExp.Contains(materialID);

        public bool Get_EquipExp_CanDrop(EquipOne? piece) => piece is { NeedMatID: > 0 } && Get_EquipExp_CanDrop(piece.NeedMatID);

        [ForScripts]
        public void check_invalid()
        {
        }

        /// <summary>Writes nothing: the server keeps the items.</summary>
        protected override void OnRefresh()
        {
        }

        private static IEnumerable<DItem> ValidItems(DItemBox box) => box.GetItemList().Where(item => item.IsValid());

        private EquipOne? FindKnown(EquipOne data)
        {
            var sameRow = data.RowID != 0 ? get_by_rowid(data.RowID) : null;
            return sameRow ?? GetEquipByUniqueID(data.UniqueID);
        }

        private void Remember(EquipOne data)
        {
            itemsByUniqueId[data.UniqueID!] = data;
            if (data.PropType == (int)EquipType.eEquip)
                equipFightDict.TryAdd(data.UniqueID!, data.EquipFight);
        }
    }
}
