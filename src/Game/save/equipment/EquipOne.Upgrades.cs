using Game.Services;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The level belongs to the place where an item is worn: in the bag it is 0.</summary>
    public sealed partial class EquipOne
    {
        private const int Unaffordable = 9999;

        public bool IsMax => Level >= CurrentMaxLevel;

        public int HaveMatCount => Material?.Count ?? 0;

        public string? NeedMatUniqueID => data is null ? "" : Material?.UniqueID;

        public int NeedMatCount => Cost(Level, nameof(NeedMatCount))?.UpMaterials ?? Unaffordable;

        public int NeedGold => Cost(Level, nameof(NeedGold))?.UpCoins ?? 0;

        public int NeedExp => Cost(Save.GetEquipStarLevel(WearIndex), nameof(NeedExp))?.StarUpExp ?? 0;

        public bool GoldEnough => Save.CurrencyData[Currency.Gold] >= NeedGold;

        public bool CountEnough => HaveMatCount >= NeedMatCount;

        public bool CanLevelUp => !Overlying && !IsMax && CountEnough && GoldEnough;

        public bool CanCombine => Save.Equip_can_combine(this);

        private int Level => Save.GetEquipSlotLevel(WearIndex);

        private EquipOne? Material => data is null ? null : Save.GetPropByID(NeedMatID);

        /// <summary>Adds what the levels of its place have cost.</summary>
        public void CombineReturn(List<RewardData> list)
        {
            if (Level < 2 || Material is not { } material)
                return;
            for (var level = 1; level < Level; level++)
                if (LocalModelManager.Instance.Equip_Upgrade.GetBeanById(level) is { } cost)
                {
                    Add(list, (int)TableTool.PropType.eCurrency, 1, cost.UpCoins);
                    Add(list, (int)TableTool.PropType.eEquip, material.EquipID, cost.UpMaterials);
                }
        }

        private static void Add(List<RewardData> list, int type, int id, int count)
        {
            var known = list.FindIndex(reward => reward.type == type && reward.id == id);
            if (known < 0)
                list.Add(new(type, id, count));
            else
                list[known] = list[known] with { count = list[known].count + count };
        }

        private static Equip_Upgrade? Cost(int level, string asked)
        {
            var cost = LocalModelManager.Instance.Equip_Upgrade.GetBeanById(level);
            if (cost is null)
                SdkManager.CrashReport("LocalSave_Equip", $"{asked} level:{level} is not in excel.");
            return cost;
        }
    }
}
