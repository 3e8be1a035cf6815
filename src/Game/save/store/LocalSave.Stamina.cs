using Game.App;
using Game.Core;
using Qel.Util;

namespace Game.Save;

/// <summary>Stamina, and when the next point of it comes.</summary>
public sealed partial class LocalSave
{
    private const string KeyTimeSetting = "Currency_Key_Time";

    private long currencyKeyTime;

    /// <summary>The player's stamina, as the server says.</summary>
    public int GetKey() => CurrencyData[Currency.Stamina];

    public void SetKeyTime(long time)
    {
        if (time > currencyKeyTime)
            UserInfo_SetKeyTime(time);
    }

    public void UserInfo_SetKeyTime(long time)
    {
        currencyKeyTime = time;
        PlayerPrefsEncrypt.SetLong(KeyTimeSetting, time);
    }

    public bool IsKeyMax() => userInfo.Key >= GameConfig.GetMaxKeyCount(isDefaultValue: false);

    /// <summary>Takes or gives stamina, without waiting for the server.</summary>
    /// <param name="replace">Whether it may rise above the amount up to which it refills by itself.</param>
    /// <param name="update">Whether the server is told of the change.</param>
    public void Modify_Key(long key, bool replace, bool update)
    {
        var max = GameConfig.GetMaxKeyCount(isDefaultValue: false);
        var sum = userInfo.Key + key;
        // Below the maximum, stamina refills with time. The clock starts when the amount falls below it.
        if (key < 0 && userInfo.Key >= max && sum < max)
            SetKeyTime(Utils.GetTimeStamp());
        if (key >= 0 && sum > max && !replace)
        {
            sum = max;
            key = max - CurrencyData[Currency.Stamina];
        }

        userInfo.Key = (int)sum;
        if (update)
            base_lg.UpdateMoney(Currency.Stamina, (int)key);
        SaveUserInfo(updateUI: true);
    }

    /// <summary>Shows the real amount. Called when the flying icons have reached the bar.</summary>
    public void Modify_Key2() => Purse.SetStamina(CurrencyData[Currency.Stamina]);

    /// <summary>Takes stamina that battles may use without a connection. False when there is too little of it.</summary>
    public bool TrustCount_Use(short count)
    {
        if (userInfo.KeyTrustCount < count)
            return false;
        userInfo.KeyTrustCount -= count;
        userInfo.Refresh();
        return true;
    }

    public void Charge_AddVigor(int stamina, int currentTime) => base_lg.Charge_AddVigor(stamina, currentTime);

    private void InitKeyTime()
    {
        currencyKeyTime = PlayerPrefsEncrypt.GetLong(KeyTimeSetting);
        if (currencyKeyTime == 0)
            UserInfo_SetKeyTime(Utils.GetTimeStamp());
    }
}
