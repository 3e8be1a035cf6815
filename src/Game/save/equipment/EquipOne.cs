using ClientLogic.Data;

namespace Game.Save;

/// <summary>The kinds of items, as the column PropType of their table numbers them.</summary>
public enum EquipType
{
    eAll = -1,
    eEquip = 0,
    eMaterial = 1,
    eGem = 2,
    eBaby = 3,
    eForgeMat = 4,
    eRewardBox = 5,
    eZhanShi = 6,
    eSecretItem = 7,
    eBuildGains = 8,
    eFashion = 9,
    eWing = 10,
    eHead = 11,
    eWardrobe = 12,
}

public sealed partial class LocalSave
{
    /// <summary>
    /// One item of the player: what windows list, compare and upgrade. It is made when it is asked for and joins what the
    /// server says of the item with its row in the tables and the level of the place where it is worn.
    /// </summary>
    public sealed partial class EquipOne
    {
        /// <summary>Stands in for an item whose row is missing.</summary>
        private const int FallbackItem = 1010101;

        private Equip_equip? row;
        private bool? qualityCanUp;
        private int? position, quality;

        public string? UniqueID;
        public ulong ItemGUID;
        public ulong RowID;
        [IdOf("any")] public int EquipID; // the id of an item or a currency
        public int Count;
        public int WearIndex = -1; // the place where it is worn
        public bool bNew = true;
        public int OpenSoltNum; // sockets
        public CArray<uint>? GemList; // what is in them

        /// <summary>What the server says of it; null for an item that is only shown.</summary>
        public DItem? DItemData;

        /// <summary>The item's row in the tables.</summary>
        public Equip_equip? data
        {
            get
            {
                if (row?.Id != EquipID)
                    row = Rows.GetBeanById(EquipID) ?? Rows.GetBeanById(FallbackItem);
                return row;
            }
        }

        /// <summary>Where it is worn: 0 to 7 on the hero, 8 on a pet.</summary>
        public int Position { get => position ?? data?.Position ?? 0; set => position = value; }

        public int Quality { get => quality ?? data?.Quality ?? 0; set => quality = value; }

        public int Type => data?.Type ?? 0;

        public int PropType => data?.PropType ?? -1;

        public int CurrentMaxLevel => data?.MaxLevel ?? 0;

        public int NeedMatID => data?.UpgradeNeed ?? 0;

        public int BreakNeed => data?.BreakNeed ?? 0;

        public int ExpNum => data?.ExpNum ?? 0;

        public int BreakNeedExp => data?.BreakNeedExp ?? 0;

        /// <summary>Whether the item is a stack, which stands for many of its kind.</summary>
        public bool Overlying => data is { Overlying: not 0 };

        public bool IsWear => WearIndex >= 0;

        public bool IsBaby => Position == WornPlace.Pet;

        public bool IsWeapon => Type is >= 101 and <= 103;

        private static Equip_equipModel Rows => LocalModelManager.Instance.Equip_equip;

        private static LocalSave Save => Instance;

        public bool QualityCanUp => qualityCanUp ??= Rows.GetBeanById(EquipID + 1) is not null;

        public static bool IsNeedTreasure(int itemID) =>
            LocalModelManager.Instance.Treasure.GetBeanById(itemID) is not null;

        public void Clear()
        {
            row = null;
            position = null;
            quality = null;
        }

        public void QualityUp()
        {
            EquipID++;
            Clear();
            qualityCanUp = null;
        }

        public override string ToString() => $"UniqueID:{UniqueID} EquipID:{EquipID} Level:{Save.GetEquipSlotLevel(WearIndex)}";
    }
}
