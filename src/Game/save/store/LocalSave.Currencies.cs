using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>What the player owns. The server decides; the device only repeats it.</summary>
public sealed partial class LocalSave
{
    private const int Key = 1, Diamond = 2, Gold = 3, NormalDraws = 4, LargeDraws = 5, StoneKey = 6, WoodKey = 7, ForgeKey = 8, TalentKey = 9,
        PetFood = 10, OblationGold = 11, DestinyKey = 12;

    private static readonly int[] mirrored =
        [Key, Gold, Diamond, ForgeKey, TalentKey, PetFood, WoodKey, StoneKey, NormalDraws, LargeDraws, DestinyKey, OblationGold];

    /// <summary>The currency that the information window explains.</summary>
    public int ShowCurrencyType = -1;

    public long GetGold() => userInfo.Gold;

    public long GetDiamond() => userInfo.Diamond;

    public long GetShowDiamond() => userInfo.Show_Diamond;

    public long GetResource() => userInfo.Resource;

    public int GetPetFood() => (int)userInfo.PetFood;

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

    public void UserInfo_SetKey(int key)
    {
        userInfo.Key = key;
        UpdateCurrencyUI();
    }

    public void UserInfo_SetGold(int gold)
    {
        if (userInfo.Gold < gold)
            Notice.Send(NotifyConst.Money_Add_OnCall);
        SetAndShow(ref userInfo.Gold, ref userInfo.Show_Gold, gold);
    }

    public void UserInfo_SetDiamond(int amount) => SetAndShow(ref userInfo.Diamond, ref userInfo.Show_Diamond, amount);

    public void UserInfo_SetForgeKey(int amount) => SetAndShow(ref userInfo.ForgeKey, ref userInfo.Show_ForgeKey, amount);

    public void UserInfo_SetPetFood(int amount) => SetAndShow(ref userInfo.PetFood, ref userInfo.Show_PetFood, amount);

    public void UserInfo_SetWoodKey(int amount) => SetAndShow(ref userInfo.WoodKey, ref userInfo.Show_WoodKey, amount);

    public void UserInfo_SetStoneKey(int amount) => SetAndShow(ref userInfo.StoneKey, ref userInfo.Show_StoneKey, amount);

    public void UserInfo_SetTalentKey(int amount)
    {
        userInfo.TalentKey = amount;
        UpdateCurrencyUI();
    }

    public void UserInfo_UpdateDestinyKey(int value)
    {
        userInfo.DestinyKey = value;
        Notice.Send(NotifyConst.BATTLE_GET_DESTINY_KEY, value);
    }

    /// <param name="add">The hero has picked it up: it counts at once, but never beyond what the server knows of.</param>
    public void UserInfo_UpdateOblationGold(int value, bool add)
    {
        userInfo.OblationGold = !add ? value : GameLogic.Hold.BattleData.isEnterSourceMatch() ? userInfo.OblationGold + value : Math.Min(userInfo.OblationGold + value, CurrencyData[OblationGold]);
        Notice.Send(NotifyConst.BATTLE_GET_GOLD, userInfo.OblationGold);
    }

    public void UserInfo_Set(int gold, int diamond, int exp, int key, int level, int normalcount, int largecount)
    {
        userInfo.Gold = userInfo.Show_Gold = gold;
        userInfo.Diamond = userInfo.Show_Diamond = diamond;
        userInfo.Exp = userInfo.Show_Exp = exp;
        (userInfo.Key, userInfo.Level) = (key, level);
        (userInfo.DiamondNormalExtraCount, userInfo.DiamondLargeExtraCount) = (normalcount, largecount);
        if (key > 0)
            TrustCount_Refresh();
        SaveUserInfo(true);
    }

    public void Modify_ForgeKey(long delta, bool updateui) => Modify(ref userInfo.ForgeKey, ref userInfo.Show_ForgeKey, delta, updateui);

    public void Modify_PetFood(long delta, bool updateui) => Modify(ref userInfo.PetFood, ref userInfo.Show_PetFood, delta, updateui);

    public void Modify_WoodKey(long delta, bool updateui) => Modify(ref userInfo.WoodKey, ref userInfo.Show_WoodKey, delta, updateui);

    public void Modify_StoneKey(long delta, bool updateui) => Modify(ref userInfo.StoneKey, ref userInfo.Show_StoneKey, delta, updateui);

    /// <summary>Talent keys are the server's alone: the change is already in its amount.</summary>
    public void Modify_TalentKey(long delta, bool updateui)
    {
        userInfo.TalentKey = userInfo.Show_TalentKey = CurrencyData[TalentKey];
        SaveUserInfo(true);
    }

    public void Modify_Resource(long delta, bool updateui)
    {
        userInfo.Resource += delta;
        SaveUserInfo(updateui);
    }

    /// <summary>Gold and diamonds are the server's alone: its next word brings the change.</summary>
    public void Modify_Gold(long gold, bool updateui)
    {
    }

    /// <inheritdoc cref="Modify_Gold"/>
    public void Modify_Diamond(long diamond, bool updateui)
    {
    }

    /// <summary>Pays with gold; false when there is not enough.</summary>
    public bool Use_Gold(long amount, bool updateui)
    {
        if (userInfo.Gold < amount)
            return false;
        userInfo.Gold = userInfo.Show_Gold = userInfo.Gold - amount;
        base_lg.UpdateMoney(Gold, (int)-amount);
        SaveUserInfo(updateui);
        return true;
    }

    private static void UpdateCurrencyUI() => Notice.Send(NotifyConst.PUB_UI_UPDATE_CURRENCY);

    private static void SetAndShow(ref long real, ref long shown, long amount)
    {
        real = shown = amount;
        UpdateCurrencyUI();
    }

    private void Modify(ref long real, ref long shown, long delta, bool updateui)
    {
        real += delta;
        if (updateui)
            shown = real;
        SaveUserInfo(updateui);
    }

    private void Mirror(int id, bool canFly)
    {
        if ((uint)id >= (uint)CurrencyData.Length)
            return;
        var amount = CurrencyData[id];
        // What flies raises the shown amount piece by piece as it lands.
        var flies = canFly && id <= PetFood && (id == Diamond ? FlyAll(id) : FlyHead(id));
        switch (id)
        {
            case Key when !flies: UserInfo_SetKey(amount); break;
            case Diamond when flies: userInfo.Diamond = amount; break;
            case Diamond: UserInfo_SetDiamond(amount); break;
            case Gold when flies: userInfo.Gold = amount; break;
            case Gold: UserInfo_SetGold(amount); break;
            case NormalDraws: SetDiamondExtraCount((int)TimeBoxType.BoxChoose_DiamondNormal, amount); break;
            case LargeDraws: SetDiamondExtraCount((int)TimeBoxType.BoxChoose_DiamondLarge, amount); break;
            case StoneKey when flies: userInfo.StoneKey = amount; break;
            case StoneKey: UserInfo_SetStoneKey(amount); break;
            case WoodKey when flies: userInfo.WoodKey = amount; break;
            case WoodKey: UserInfo_SetWoodKey(amount); break;
            case ForgeKey when flies: userInfo.ForgeKey = amount; break;
            case ForgeKey: UserInfo_SetForgeKey(amount); break;
            case TalentKey when flies: userInfo.TalentKey = amount; break;
            case TalentKey:
                Modify_ShowTalentKey(amount, add: false);
                UserInfo_SetTalentKey(amount);
                break;
            case PetFood when flies: userInfo.PetFood = amount; break;
            case PetFood: UserInfo_SetPetFood(amount); break;
            case OblationGold: UserInfo_UpdateOblationGold(amount, add: false); break;
            case DestinyKey: UserInfo_UpdateDestinyKey(amount); break;
        }

        // What can be paid follows the purse at once, whatever is in it and whatever still flies to its bar.
        if (flies || id is NormalDraws or LargeDraws or > PetFood)
            UpdateCurrencyUI();
    }
}
