using Game.Save;
using Game.Ui;
using Mvc.Patterns;
using static Game.Save.LocalSave;

namespace Game.Services;

/// <summary>Short messages about what the player has gained.</summary>
public static class GainTips
{
    /// <summary>The currencies whose gains are shown: those that the player pays with, and those that events count.</summary>
    private static readonly int[] shownCurrencies =
    [
        Currency.Stamina, Currency.Diamonds, Currency.Gold, Currency.SmallDraws,
        Currency.GreatDraws, Currency.StoneKeys, Currency.WoodKeys, Currency.ForgeKeys,
        Currency.TalentKeys, Currency.PetFood, Currency.Embers, Currency.Stardust,
        Currency.KitePaper, Currency.KiteBamboo, Currency.KiteString, Currency.PetDraws,
        Currency.CourageMedals, Currency.ChiefMedals, Currency.OpeningPoints,
        Currency.Pearls, Currency.PetPoints, Currency.SeasonLoot, Currency.SoulLights,
        Currency.Merit, Currency.Supplies, Currency.Renown, Currency.TrailMarks, Currency.HighMarks,
    ];

    /// <summary>
    /// Whether the pets' basket shows what comes just now, after a moment of suspense. It does not know what was asked for on another page.
    /// </summary>
    private static bool IsShownByBasket => Facade.Instance.HasMediator("ChongWuBaoKuMediator") && !ServerWait.HasPlayerLeft;

    public static bool AreShownOf(int currency) => shownCurrencies.Contains(currency);

    public static void WarnIfBagFull()
    {
        if (LocalSave.Instance.mEquip.equipbag_box.GetIdleNum() <= 0)
            TipsUIManager.Instance.ShowByTID("背包已满提示");
    }

    /// <summary>Tells of new things. A treasure is shown in a window, with all that comes behind it.</summary>
    /// <param name="alsoInBattle">Whether the message is also shown during a battle.</param>
    public static void ShowItem(int id, int count, bool alsoInBattle = false)
    {
        var purse = LocalSave.Instance.Purse;
        var gain = new RewardData(0, id, count);
        if (LocalSave.Instance.QualityShopBuy2 is not null || purse.TryList(gain) || !CanShow(alsoInBattle))
            return;
        var row = LocalModelManager.Instance.Equip_equip.GetBeanById(id);
        if (row?.IsTreasure == true && !LocalSave.IsInBattle)
        {
            purse.ShowGains(() => purse.TryList(gain));
            return;
        }

        var name = EquipOne.GetNameOnlyString(id);
        if (!string.IsNullOrEmpty(name))
            Show("物品获得提示", row?.Quality ?? 0, name, count);
    }

    /// <param name="alsoInBattle">Whether the message is also shown during a battle.</param>
    public static void ShowCurrency(int currency, int count, bool alsoInBattle = false)
    {
        if (count < 1 || !AreShownOf(currency))
            return;
        if (LocalSave.Instance.Purse.TryList(new((int)PropType.eCurrency, currency, count)) || !CanShow(alsoInBattle))
            return;
        TellOfCurrency(currency, count);
    }

    /// <summary>Tells of a gain of which nothing else does.</summary>
    public static void TellOfCurrency(int currency, int count)
    {
        var festivalCurrency = LocalSave.Instance.GetFestivalCurrencyType(currency);
        if (LocalModelManager.Instance.Currency_Info.GetBeanById(festivalCurrency) is { } row)
            Show("增加货币提示", Math.Max(0, row.Quality), LanguageManager.Instance.GetLanguageByTID($"货币名称{festivalCurrency}"), count);
    }

    /// <summary>Whether a message may be shown. There is none where a show tells of the gains.</summary>
    private static bool CanShow(bool alsoInBattle) =>
        (alsoInBattle || !LocalSave.IsInBattle) && !IsShownByBasket;

    private static void Show(string textID, int quality, string name, int count) => TipsUIManager.Instance.ShowGain(count,
        sum => LanguageManager.Instance.GetLanguageByTID(textID, LocalSave.QualityColors(quality).Hex, name, sum));
}
