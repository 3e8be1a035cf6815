namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>One item of the player: what windows list, compare and upgrade.</summary>
    public sealed partial class EquipOne
    {
        /// <summary>Stands in for an item whose row is missing.</summary>
        private const int Fallback = 1010101;

        private Equip_equip? row;

        public int EquipID { get; set; }

        /// <summary>The item's row in the tables.</summary>
        public Equip_equip? data
        {
            get
            {
                if (row?.Id != EquipID)
                    row = LocalModelManager.Instance.Equip_equip.GetBeanById(EquipID) ?? LocalModelManager.Instance.Equip_equip.GetBeanById(Fallback);
                return row;
            }
        }

        /// <summary>Where it is worn: 0 to 7 on the hero, 8 on a pet.</summary>
        public int Position => data?.Position ?? 0;

        public bool IsBaby => Position == 8;
    }
}
