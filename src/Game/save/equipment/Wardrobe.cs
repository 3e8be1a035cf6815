using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace Game.Save;

/// <summary>Wings, clothes and outfits: which of them the player can get or raise now.</summary>
public sealed partial class Wardrobe(LocalSave save)
{
    /// <summary>Whether the player has come to the journey from which on he can get wings and clothes.</summary>
    public bool AreLooksOpen => save.Progress.HasReachedJourney(Tuning.LooksJourney);

    /// <summary>Whether the player can get clothes now, or has some from elsewhere.</summary>
    public bool HasUseForClothes => AreLooksOpen || Array.Exists(save.RunData.Head.WardrobeList.ToArray(), static look => look.HeadID != ushort.MaxValue);

    public bool CanGetWing(int wingID) => CanUnlock("Wing", save.RunData.Head.HeadWingList, wingID);

    public bool CanGetAnyWing() => CanUnlockAny("Wing", CanGetWing);

    public bool CanGetClothes(int clothesID) => CanUnlock("Wardrobe", save.RunData.Head.WardrobeList, clothesID);

    public bool CanGetAnyClothes() => CanUnlockAny("Wardrobe", CanGetClothes);

    /// <summary>Whether an item is a chest whose content the player chooses.</summary>
    public bool IsChoiceChest(int equipID) =>
        LocalModelManager.Instance.Equip_equip.GetBeanById(equipID) is { PropType: (int)EquipType.eRewardBox, Choices.Count: > 0 };

    /// <summary>Whether the player still needs an item: he lacks the look that it unlocks, or can promote it.</summary>
    public bool NeedsItem(int itemID)
    {
        if (LocalModelManager.Instance.Equip_equip.GetBeanById(itemID) is not { } item)
            return false;
        var head = save.RunData.Head;
        return (EquipType)item.PropType switch
        {
            EquipType.eHead => LacksLook("Head", [.. head.HeadPhotoList.ToArray(), .. head.HeadBottomList.ToArray()], itemID),
            EquipType.eWing => LacksLook("Wing", head.HeadWingList.ToArray(), itemID),
            EquipType.eWardrobe => LacksLook("Wardrobe", head.WardrobeList.ToArray(), itemID),
            EquipType.eFashion => LacksFashion(item.OutfitId),
            _ => true,
        };
    }

    /// <summary>Whether goods are of use to the player. Looks that he has already are not.</summary>
    public bool NeedsAnyOf(IEnumerable<LocalSave.RewardData> goods) => goods.Any(reward => reward.IsCurrency() || NeedsItem(reward.id));

    public static bool Owns(CustomArray<HeadInfo> looks, int id) => Array.Exists(looks.ToArray(), look => look.HeadID == id);

    /// <summary>Whether an outfit can be raised or promoted, or the player has never worn any.</summary>
    public bool HasOutfitNews()
    {
        if (!save.Village.HasHeroRoad())
            return false;
        var hasWornOutfit = save.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.IsWearFashion] == 1;
        if (!hasWornOutfit)
            return true;
        var outfits = save.RunData.FashionBox.FashionList.ToArray();
        var owned = outfits.Where(static fashion => fashion is { Key: > 0, Value: > 0 });
        return owned.DistinctBy(static fashion => fashion.Key).Any(CanImprove);

        bool CanImprove(DGameKeyValue fashion)
        {
            if (LocalModelManager.Instance.Fashion_fashion.GetBeanById(fashion.Key) is not { } row)
                return false;
            if (CanRaise(row.LevelUpConsume, fashion.Value, save.GetLevel()))
                return true;
            return StageOf(fashion.Key) == 0 && CanPromote(row.ComsumeLevelUp);
        }
    }

    /// <summary>Whether an outfit's next level can be paid. An outfit never gets above the level of its owner.</summary>
    public bool CanRaise(Dictionary<int, List<LocalSave.RewardData>> costs, int level, int playerLevel) =>
        level < playerLevel && costs.TryGetValue(level, out var next) && next.TrueForAll(save.IsCovered);

    public bool CanPromote(Dictionary<int, List<LocalSave.RewardData>> costs) =>
        costs.TryGetValue(0, out var promotion) && promotion.TrueForAll(save.IsCovered);

    /// <summary>The stage to which an outfit was promoted; 0 for one that was not.</summary>
    public int StageOf(int fashionID) =>
        save.RunData.FashionBox.FashionChildInfoList.ToArray()
            .FirstOrDefault(child => child.FashionID == fashionID && child.Quality > 0)?.Quality ?? 0;

    private static bool CanUnlockAny(string table, Predicate<int> canUnlock) =>
        LogicClientConfig.Instance.GetTable(table)?.AllData.Exists(row => canUnlock(row.GetInt("ID", -1))) == true;

    /// <summary>Whether the player has neither the look that an item unlocks, nor such an item in his bag: one is enough.</summary>
    private bool LacksLook(string table, HeadInfo[] owned, int itemID) =>
        LogicClientConfig.Instance.GetTable(table) is not null
        && save.GetPropByID(itemID) is null
        && !owned.Any(look => look.HeadID != ushort.MaxValue && UnlockItemOf(table, look.HeadID) == itemID);

    /// <summary>The item that a look costs; null for one that costs none.</summary>
    private static int? UnlockItemOf(string table, int look)
    {
        var cost = LocalSave.Instance.GetTableRowData(table, look)?.GetSubFirstDBC("ConsumeSet");
        return cost is { StrValue: CostEntries.CostItem, IntArray: [var item, _, ..] } ? item : null;
    }

    private bool LacksFashion(int fashionID)
    {
        if (LocalModelManager.Instance.Fashion_fashion.GetBeanById(fashionID) is not { } row)
            return true;
        if (!save.RunData.FashionBox.FashionList.ToArray().Any(owned => owned.Key == fashionID && owned.Value > 0))
            return true;
        return row.QualityLevel >= 2 && StageOf(fashionID) < row.QualityLevel;
    }

    private bool CanUnlock(string table, CustomArray<HeadInfo> owned, int id)
    {
        if (!AreLooksOpen || Owns(owned, id))
            return false;
        return save.GetTableRowData(table, id)?.GetDBCList("ConsumeSet") is { Length: > 0 } costs
            && costs.Costs().TrueForAll(save.IsCovered);
    }
}
