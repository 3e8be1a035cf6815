/*
 * Lets scripts read and change the player's money, experience and level. The UserInfo_Set methods
 * take a new amount, while the Modify methods take a difference that may be negative. Experience
 * is kept twice: Exp is what the player has and Show_Exp what is displayed, and the second may lag
 * until Modify_ShowExp brings it up. After a change, SaveUserInfo or userInfo.Refresh has to
 * follow, and the screen learns of it by a notice or the updateUI argument.
 */
using Game.App;

namespace Game.Save;

/// <summary>Money and levels by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    public long GetShowDiamond() => userInfo.Show_Diamond;

    public long GetResource() => userInfo.Resource;

    public int GetPetFood() => (int)userInfo.PetFood;

    public void UserInfo_SetDiamond(int amount) => Purse.SetMoney(Currency.Diamonds, amount);

    public void UserInfo_SetForgeKey(int amount) => Purse.SetMoney(Currency.ForgeKeys, amount);

    public void UserInfo_SetPetFood(int amount) => Purse.SetMoney(Currency.PetFood, amount);

    public void UserInfo_SetWoodKey(int amount) => Purse.SetMoney(Currency.WoodKeys, amount);

    public void UserInfo_SetStoneKey(int amount) => Purse.SetMoney(Currency.StoneKeys, amount);

    /// <summary>
    /// Overwrites everything at once, with the displayed experience equal to the real one, so no
    /// gain is left to be shown.
    /// </summary>
    public void UserInfo_Set(int gold, int diamond, int exp, int key, int level, int normalcount, int largecount)
    {
        userInfo.Gold = gold;
        userInfo.Diamond = diamond;
        userInfo.Exp = userInfo.Show_Exp = exp;
        userInfo.Key = key;
        userInfo.Level = level;
        userInfo.DiamondNormalExtraCount = normalcount;
        userInfo.DiamondLargeExtraCount = largecount;
        // Without any keys the trust count stays as it was.
        if (key > 0)
            TrustCount_Refresh();
        SaveUserInfo(updateUI: true);
    }

    public void Modify_ForgeKey(long delta, bool updateui) => AddMoney(Currency.ForgeKeys, delta, updateui);

    public void Modify_PetFood(long delta, bool updateui) => AddMoney(Currency.PetFood, delta, updateui);

    public void Modify_WoodKey(long delta, bool updateui) => AddMoney(Currency.WoodKeys, delta, updateui);

    public void Modify_StoneKey(long delta, bool updateui) => AddMoney(Currency.StoneKeys, delta, updateui);

    /// <summary>Talent keys are the server's alone: the change is already in its amount.</summary>
    public void Modify_TalentKey(long delta, bool updateui)
    {
        // The delta is not used; adding it would count the change twice.
        userInfo.TalentKey = CurrencyData[Currency.TalentKeys];
        SaveUserInfo(updateUI: true);
    }

    public void Modify_Resource(long delta, bool updateui)
    {
        userInfo.Resource += delta;
        SaveUserInfo(updateui);
    }

    /// <summary>Pays with gold; false when there is not enough.</summary>
    public bool Use_Gold(long amount, bool updateui)
    {
        // Nothing is touched unless the whole price can be paid; having exactly the price is
        // enough.
        if (userInfo.Gold < amount)
            return false;
        userInfo.Gold -= amount;
        // The price goes on as a negative change, so paying 50 reports -50.
        base_lg.UpdateMoney(Currency.Gold, (int)-amount);
        SaveUserInfo(updateui);
        return true;
    }

    public void ResetFly(int index)
    {
        // As a uint, -1 becomes 4294967295, so one comparison turns away negative indexes as well
        // as those past the end.
        if ((uint)index < (uint)Purse.awaitedGains.Count)
            Purse.awaitedGains.RemoveAt(index);
    }

    public void Modify_ShowDiamond(long delta) => Purse.Land(Currency.Diamonds, delta);

    public long GetShowExp() => userInfo.Show_Exp;

    public void Modify_Exp(long delta, bool updateui)
    {
        userInfo.Exp += delta;
        // Without updateui the displayed value stays behind, and the caller has to add the same
        // delta with Modify_ShowExp later.
        if (updateui)
        {
            userInfo.Show_Exp = userInfo.Exp;
            Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
        }

        SaveUserInfo(updateUI: false);
    }

    public void Modify_ShowExp(long delta)
    {
        userInfo.Show_Exp += delta;
        Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
    }

    public bool GetCanLevelUp() => userInfo.Exp >= GetExpByLevel(userInfo.Level);

    public void LevelUp()
    {
        if (!GetCanLevelUp())
            return;
        // The price must be taken before the level rises, for it depends on the old level. With
        // 130 points and a price of 100, both values become 30.
        userInfo.Show_Exp = userInfo.Exp -= GetExpByLevel(userInfo.Level);
        userInfo.Level++;
        userInfo.Refresh();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
        // Tested after the rise, so the notice goes out from reaching level 5 onwards.
        if (userInfo.Level > 4)
            Notice.Send(NotifyConst.MainUI.MainUI_CardRedCountUpdate);
    }

    public void playLevelUp()
    {
        // One gain can pay for several levels: 250 points at prices of 100 and 120 give two levels
        // and leave 30, if the third costs more.
        while (GetCanLevelUp())
            LevelUp();
    }

    /// <summary>The moment from which the next point is counted.</summary>
    public long GetKeyTime() => currencyKeyTime;

    public void TrustCount_Refresh()
    {
        userInfo.KeyTrustCount = GameConfig.GetKeyTrustCount();
        userInfo.Refresh();
    }

    public int UserInfo_GetAdKeyCount() => userInfo.AdKeyCount;

    public void UserInfo_SetAdKeyCount(int count)
    {
        userInfo.AdKeyCount = count;
        userInfo.Refresh();
    }

    public bool UserInfo_UseAdKeyCount()
    {
        // With none left nothing changes, so the count cannot fall below 0 here.
        if (userInfo.AdKeyCount < 1)
            return false;
        UserInfo_SetAdKeyCount(userInfo.AdKeyCount - 1);
        return true;
    }

    /// <summary>
    /// Expects an index from Currency and changes the amount before saving, so that the new one is
    /// saved.
    /// </summary>
    private void AddMoney(int currency, long delta, bool updateui)
    {
        Money[currency] += delta;
        SaveUserInfo(updateui);
    }

    /// <summary>
    /// An id without an icon gives an empty name, not null.
    /// </summary>
    public string GetGoldIconName(int id) => id switch
    {
        3 => "Currency_Gold",
        8 => "MainPanel2_17",
        9 => "MainPanel2_09",
        10 => "MainPanel2_33",
        11 => "MainPanel2_36",
        12 => "MainPanel2_40",
        _ => "",
    };
}
