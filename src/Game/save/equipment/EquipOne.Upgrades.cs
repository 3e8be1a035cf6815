using Game.Services;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>What the next level of the item costs. A level belongs to the place where the item is worn: in the bag it is 0.</summary>
    public sealed partial class EquipOne
    {
        private const int Unaffordable = 9999;

        public bool IsMax => Level >= CurrentMaxLevel;

        public int HaveMatCount => Material?.Count ?? 0;

        public int NeedMatCount => UpgradeRow(Level, nameof(NeedMatCount))?.UpMaterials ?? Unaffordable;

        public int NeedGold => UpgradeRow(Level, nameof(NeedGold))?.UpCoins ?? 0;

        public bool GoldEnough => Save.CurrencyData[Currency.Gold] >= NeedGold;

        public bool CountEnough => HaveMatCount >= NeedMatCount;

        public bool CanLevelUp => !Overlying && !IsMax && CountEnough && GoldEnough;

        /// <summary>The stardust that its stars have cost. The player gets it back when the item is taken apart.</summary>
        public int StardustInStars => DItemData is { } item ? LocalModelManager.Instance.EquipStarUp.RowOf(item)?.StardustIn(item) ?? 0 : 0;

        public bool CanCombine => Save.Equip_can_combine(this);

        private int Level => Save.GetEquipSlotLevel(WearIndex);

        private EquipOne? Material => data is null ? null : Save.GetPropByID(NeedMatID);

        private static Equip_Upgrade? UpgradeRow(int level, string caller)
        {
            var cost = LocalModelManager.Instance.Equip_Upgrade.GetBeanById(level);
            if (cost is null)
                SdkManager.CrashReport("LocalSave_Equip", $"{caller} level:{level} is not in excel.");
            return cost;
        }
    }
}
