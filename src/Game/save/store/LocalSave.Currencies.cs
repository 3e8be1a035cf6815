using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>What the player owns. The server decides; the device only repeats it.</summary>
public sealed partial class LocalSave
{
    private static readonly int[] mirrored =
    [
        Currency.Stamina, Currency.Gold, Currency.Diamonds, Currency.ForgeKeys, Currency.TalentKeys, Currency.PetFood, Currency.WoodKeys, Currency.StoneKeys,
        Currency.SmallDraws, Currency.GreatDraws, Currency.DestinyKeys, Currency.Offerings,
    ];

    /// <summary>The currency that the information window explains.</summary>
    public int ShowCurrencyType = -1;

    private Wallet Money => userInfo.Money;

    public long GetGold() => userInfo.Gold;

    public long GetDiamond() => userInfo.Diamond;

    public float UserInfo_GetOblationGold() => userInfo.OblationGold;

    public int UserInfo_GetDestinyKey() => userInfo.DestinyKey;

    /// <summary>The server has changed an amount, or with -1 all of them.</summary>
    /// <param name="isGain">What is paid shows at once; gains that wait to fly go on waiting for theirs.</param>
    public void InitCurrencyData(int id, bool isGain = true)
    {
        if (id != -1)
            Mirror(id, canFly: isGain);
        else
            foreach (var each in mirrored)
                Mirror(each, canFly: false);
    }

    public void UserInfo_SetKey(int key) => SetMoney(Currency.Stamina, key);

    public void UserInfo_SetGold(int gold)
    {
        if (userInfo.Gold < gold)
            Notice.Send(NotifyConst.Money_Add_OnCall);
        SetMoney(Currency.Gold, gold);
    }

    public void UserInfo_SetTalentKey(int amount) => SetMoney(Currency.TalentKeys, amount);

    public void UserInfo_UpdateDestinyKey(int value)
    {
        userInfo.DestinyKey = value;
        Notice.Send(NotifyConst.BATTLE_GET_DESTINY_KEY, value);
    }

    /// <param name="add">The hero has picked it up: it counts at once, but never beyond what the server knows of.</param>
    public void UserInfo_UpdateOblationGold(int value, bool add)
    {
        var sum = userInfo.OblationGold + value;
        userInfo.OblationGold = !add ? value : GameLogic.Hold.BattleData.isEnterSourceMatch() ? sum : Math.Min(sum, CurrencyData[Currency.Offerings]);
        Notice.Send(NotifyConst.BATTLE_GET_GOLD, userInfo.OblationGold);
    }

    /// <summary>Gold and diamonds are the server's alone: its next word brings the change.</summary>
    public void Modify_Gold(long gold, bool updateui)
    {
    }

    /// <inheritdoc cref="Modify_Gold"/>
    public void Modify_Diamond(long diamond, bool updateui)
    {
    }

    private static void UpdateCurrencyUI() => Notice.Send(NotifyConst.PUB_UI_UPDATE_CURRENCY);

    private void SetMoney(int currency, long amount)
    {
        Money[currency] = amount;
        UpdateCurrencyUI();
    }

    private void Mirror(int id, bool canFly)
    {
        if ((uint)id >= (uint)CurrencyData.Length)
            return;
        var amount = CurrencyData[id];
        var gains = canFly ? TakeGains(id) : [];
        switch (id)
        {
            case Currency.SmallDraws: SetDiamondExtraCount((int)TimeBoxType.BoxChoose_DiamondNormal, amount); break;
            case Currency.GreatDraws: SetDiamondExtraCount((int)TimeBoxType.BoxChoose_DiamondLarge, amount); break;
            case Currency.Offerings: UserInfo_UpdateOblationGold(amount, add: false); break;
            case Currency.DestinyKeys: UserInfo_UpdateDestinyKey(amount); break;
            case > 0 and <= Currency.PetFood when PlayFly is not null && gains.Count > 0: Fly(id, amount, gains); break;
            case Currency.Gold: UserInfo_SetGold(amount); return;
            case > 0 and <= Currency.PetFood: Money[id] = amount; break;
        }

        // What can be paid follows the purse at once, whatever is in it and whatever still flies to its bar.
        UpdateCurrencyUI();
    }
}
