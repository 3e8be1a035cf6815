using Game.Save;
using Mvc.Patterns;
using static Game.Save.LocalSave;

namespace Game.Services;

/// <summary>The small words that float up when the player gains something.</summary>
public static class GainTips
{
    /// <summary>Money that is worth a word: what is paid with, and what events count.</summary>
    private static readonly int[] worthTelling =
    [
        Currency.Stamina, Currency.Diamonds, Currency.Gold, Currency.SmallDraws,
        Currency.GreatDraws, Currency.StoneKeys, Currency.WoodKeys, Currency.ForgeKeys,
        Currency.TalentKeys, Currency.PetFood, Currency.Embers, Currency.Stardust,
        Currency.KitePaper, Currency.KiteBamboo, Currency.KiteString, Currency.PetDraws,
        Currency.CourageMedals, Currency.ChiefMedals, Currency.OpeningPoints,
        Currency.Pearls, Currency.PetPoints, Currency.SeasonLoot, Currency.SoulLights,
        Currency.Merit, Currency.Supplies, Currency.Renown,
    ];

    public static void BagFull()
    {
        if (LocalSave.Instance.mEquip.equipbag_box.GetIdleNum() <= 0)
            TipsUIManager.Instance.ShowByTID("背包已满");
    }

    /// <param name="isGaming">Shows it also in the middle of a battle.</param>
    public static void Item(int id, int count, bool isGaming = false)
    {
        if (LocalSave.Instance.QualityShopBuy2 is not null || !CanShow(isGaming))
            return;
        var name = EquipOne.GetNameOnlyString(id);
        if (!string.IsNullOrEmpty(name))
            Show("物品获得提示", LocalModelManager.Instance.Equip_equip.GetBeanById(id)?.Quality ?? 0, name, count);
    }

    /// <inheritdoc cref="Item"/>
    public static void Money(int currency, int count, bool isGaming = false)
    {
        if (count < 1 || !CanShow(isGaming) || !worthTelling.Contains(currency))
            return;
        var shown = LocalSave.Instance.GetFestivalCurrencyType(currency);
        if (LocalModelManager.Instance.Currency_Info.GetBeanById(shown) is { } row)
            Show("增加货币提示", Math.Max(0, row.Quality), LanguageManager.Instance.GetLanguageByTID($"货币名称{shown}"), count);
    }

    /// <summary>The treasury of pets shows by itself what comes.</summary>
    private static bool CanShow(bool isGaming) =>
        (isGaming || !LocalSave.IsInBattle) && !Facade.Instance.HasMediator("ChongWuBaoKuMediator");

    private static void Show(string text, int quality, string name, int count) =>
        TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID(text, LocalSave.QualityColors(quality).Hex, name, count));
}
