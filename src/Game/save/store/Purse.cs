using Game.App;
using Game.Battle;
using Game.Services;

namespace Game.Save;

/// <summary>The amounts of currencies that the screen shows. They follow what the server says.</summary>
public sealed partial class Purse(LocalSave save)
{
    private static readonly int[] shownCurrencies =
    [
        Currency.Stamina, Currency.Gold, Currency.Diamonds, Currency.ForgeKeys,
        Currency.TalentKeys, Currency.PetFood, Currency.WoodKeys, Currency.StoneKeys,
        Currency.SmallDraws, Currency.GreatDraws, Currency.DestinyKeys, Currency.Offerings,
    ];

    public long Gold() => save.userInfo.Gold;

    public long Diamonds() => save.userInfo.Diamond;

    public float Offerings() => save.userInfo.OblationGold;

    public int DestinyKeys() => save.userInfo.DestinyKey;

    /// <summary>Shows the amount of a currency that the server has changed.</summary>
    /// <param name="id">The currency; -1 for all.</param>
    /// <param name="isGain">Whether awaited gains fly to the bar now. A payment shows at once.</param>
    /// <param name="isTold">Whether there was a message of the gain already.</param>
    public void ShowChanged(int id, bool isGain = true, bool isTold = false)
    {
        if (id != -1)
            CopyFromServer(id, canFly: isGain, isTold);
        else
            foreach (var currency in shownCurrencies)
                CopyFromServer(currency, canFly: false, isTold);
    }

    public void SetStamina(int key) => SetMoney(Currency.Stamina, key);

    public void SetGold(int gold)
    {
        if (save.userInfo.Gold < gold)
            Notice.Send(NotifyConst.Money_Add_OnCall);
        SetMoney(Currency.Gold, gold);
    }

    public void SetTalentKeys(int amount) => SetMoney(Currency.TalentKeys, amount);

    public void SetDestinyKeys(int value)
    {
        save.userInfo.DestinyKey = value;
        Notice.Send(NotifyConst.BATTLE_GET_DESTINY_KEY, value);
    }

    /// <param name="add">
    /// Adds what the hero has just picked up, without waiting for the server. The amount never rises above the one that the server knows.
    /// </param>
    public void SetOfferings(int value, bool add)
    {
        var owned = (float)value;
        if (add)
        {
            owned += save.userInfo.OblationGold;
            if (!GameLogic.Hold.BattleData.isEnterSourceMatch())
                owned = Math.Min(owned, save.CurrencyData[Currency.Offerings]);
        }

        save.userInfo.OblationGold = owned;
        Notice.Send(NotifyConst.BATTLE_GET_GOLD, save.userInfo.OblationGold);
    }

    internal static void UpdateCurrencyUI() => Notice.Send(NotifyConst.PUB_UI_UPDATE_CURRENCY);

    internal void SetMoney(int currency, long amount)
    {
        save.Money[currency] = amount;
        UpdateCurrencyUI();
    }

    private void CopyFromServer(int id, bool canFly, bool isTold)
    {
        if ((uint)id >= (uint)save.CurrencyData.Length)
            return;
        var amount = save.CurrencyData[id];
        var gains = canFly ? TakeGains(id) : [];
        if (gains.Count > 0 && HasLeftBar && !isTold)
            GainTips.ShowCurrency(id, (int)(amount - save.Money[id]));
        switch (id)
        {
            case Currency.SmallDraws:
                save.SetDiamondExtraCount((int)LocalSave.TimeBoxType.BoxChoose_DiamondNormal, amount);
                break;
            case Currency.GreatDraws:
                save.SetDiamondExtraCount((int)LocalSave.TimeBoxType.BoxChoose_DiamondLarge, amount);
                break;
            // During a match the purse holds the score, of which the server knows nothing.
            case Currency.Offerings when GameLogic.InGame && GameLogic.Hold.BattleData.isEnterSourceMatch():
                break;
            case Currency.Offerings:
                SetOfferings(amount, add: false);
                break;
            case Currency.DestinyKeys:
                SetDestinyKeys(amount);
                break;
            case > 0 and <= Currency.PetFood when PlayFly is not null && gains.Count > 0:
                Fly(id, amount, gains);
                break;
            case Currency.Gold:
                SetGold(amount);
                return;
            case > 0 and <= Currency.PetFood:
                save.Money[id] = amount;
                break;
        }

        // Prices turn red or white at once, even while gains are still flying to the bar.
        UpdateCurrencyUI();
    }
}
