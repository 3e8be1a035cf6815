using ClientLogic.Data;

namespace Game.Save;

/// <summary>Wings and clothes: which of them the player can get now.</summary>
public sealed partial class LocalSave
{
    public bool IsWingCanUnLock(int WingID) => CanUnLock("Wing", RunData.Head.HeadWingList, WingID);

    public bool HaveCanUnLockWing() => HaveCanUnLock("Wing", IsWingCanUnLock);

    public bool IsYiChuCanUnLock(int YiChuID) => CanUnLock("Wardrobe", RunData.Head.WardrobeList, YiChuID);

    public bool HaveCanUnLockYiChu() => HaveCanUnLock("Wardrobe", IsYiChuCanUnLock);

    /// <summary>Set for a chest whose content the player chooses.</summary>
    public bool IsNeedSelectReward(int EquipID) => LocalModelManager.Instance.Equip_equip.GetBeanById(EquipID) is { PropType: (int)EquipType.eRewardBox, ExtParamSet: { } more }
        && more.Any(static entry => entry.KeyStr is "[选择宝箱]" or "[选择宝箱2]" && entry.IntValue > 0);

    /// <summary>Whether buying an item can still change anything: what it unlocks is missing, or can be promoted by it.</summary>
    public bool ItemCanKeepBuy(int ItemID)
    {
        var head = RunData.Head;
        return LocalModelManager.Instance.Equip_equip.GetBeanById(ItemID) is { } item && (EquipType)item.PropType switch
        {
            EquipType.eHead => LacksLook("Head", [.. head.HeadPhotoList.ToArray(), .. head.HeadBottomList.ToArray()], ItemID),
            EquipType.eWing => LacksLook("Wing", head.HeadWingList.ToArray(), ItemID),
            EquipType.eFashion => LacksFashion(item.Outfit),
            _ => true,
        };
    }

    public static bool Owns(CustomArray<HeadInfo> looks, int id) => Array.Exists(looks.ToArray(), look => look.HeadID == id);

    private static bool HaveCanUnLock(string table, Predicate<int> canUnLock) =>
        LogicClientConfig.Instance.GetTable(table)?.AllData.Exists(row => canUnLock(row.GetInt("ID", -1))) == true;

    private static bool LacksLook(string table, HeadInfo[] owned, int item) => LogicClientConfig.Instance.GetTable(table) is not null
        && !owned.Any(look => look.HeadID != ushort.MaxValue
            && Instance.GetTableRowData(table, look.HeadID)?.GetSubFirstDBC("ConsumeSet") is { StrValue: CostEntries.CostItem, IntArray: [var unlocks, _, ..] } && unlocks == item);

    private bool LacksFashion(int fashion) => LocalModelManager.Instance.Fashion_fashion.GetBeanById(fashion) is not { } row
        || !RunData.FashionBox.FashionList.ToArray().Any(mine => mine.Key == fashion && mine.Value > 0)
        || row.QualityLevel >= 2 && GetFashionStage(fashion) < row.QualityLevel;

    private bool CanUnLock(string table, CustomArray<HeadInfo> owned, int id) =>
        RunData.GetMaxWeeks(0) >= LocalModelManager.Instance.Config_config.GetValue<int>(Tuning.LooksJourney) - 1
        && !Owns(owned, id)
        && GetTableRowData(table, id)?.GetDBCList("ConsumeSet") is { Length: > 0 } costs
        && costs.Costs().TrueForAll(cost => cost.count <= (cost.type == 1 ? CurrencyData.ElementAtOrDefault(cost.id) : GetPropByID(cost.id)?.Count ?? 0));
}
