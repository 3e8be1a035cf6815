using ClientLogic.Data;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class EquipOne
    {
        public int DropEffectID => data?.DropEffectID ?? 0;

        /// <summary>An item that everybody shares for a moment; clean it first.</summary>
        public static EquipOne GetIns() => Singletons.Get<EquipOne>();

        public void CleanUp()
        {
            UniqueID = "";
            ItemGUID = ulong.MaxValue;
            EquipID = -1;
            Count = 0;
            WearIndex = -1;
            bNew = false;
            OpenSoltNum = 0;
            GemList = null;
            DItemData = null;
        }

        /// <summary>A record of it as the server has them.</summary>
        public DItem iteminfo =>
            new() { ItemGUID = ItemGUID, ItemID = (uint)EquipID, StackCount = (ushort)Count, WearIndex = WearIndex, IsNew = bNew };

        public List<int> GetSkills() => Items.GetSkills(this);

        public string? NeedMatUniqueID => data is null ? "" : Material?.UniqueID;

        public int NeedExp => UpgradeRow(Save.GetEquipStarLevel(WearIndex), nameof(NeedExp))?.StarUpExp ?? 0;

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
            var index = list.FindIndex(reward => reward.type == type && reward.id == id);
            if (index < 0)
                list.Add(new(type, id, count));
            else
                list[index] = list[index] with { count = list[index].count + count };
        }
    }
}
