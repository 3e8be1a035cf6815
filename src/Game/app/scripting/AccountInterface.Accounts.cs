using Game.App;
using Game.Core;

namespace LuaInterfaces;

/// <summary>The accounts that this device knows. A password is only kept encrypted.</summary>
public static partial class AccountInterface
{
    private const string PasswordKey = "Account_UserPassword";
    private const string AgreementKey = "IsClick_Agreement";

    /// <summary>Makes an account for the device itself, for players who want none of their own.</summary>
    public static void RandRegAccount() => StoreAccount(AssetsPath.GetDeviceUniqueID(), BuildKeys.Get("DEVICE_ACCOUNT_PASSWORD"));

    /// <summary>Keeps an account, and logs in with it if asked.</summary>
    public static void RegAccountLogin(string userName, string passWord, bool autoLogin) =>
        RegAccountLogin2(userName, passWord, autoLogin, loginType: 0);

    public static void RegAccountLogin2(string userName, string passWord, bool autoLogin, int loginType)
    {
        var isOtherAccount = StoreAccount(userName, passWord);
        if (autoLogin)
            Notice.Send(NotifyConst.AccountSdkLoginOnCall, loginType, isOtherAccount ? "1" : "0");
        Debug.SetAccName(userName);
    }

    public static string GetPassWord()
    {
        // Earlier versions kept the password unencrypted.
        if (Settings.Has(PasswordKey))
        {
            if (!PlayerPrefsEncrypt.HasKey(PasswordKey))
                PlayerPrefsEncrypt.SetString(PasswordKey, Settings.GetString(PasswordKey));
            Settings.Delete(PasswordKey);
        }

        return PlayerPrefsEncrypt.GetString(PasswordKey);
    }

    /// <summary>Keeps an account on this device. Returns whether it is another one than before.</summary>
    private static bool StoreAccount(string user, string password)
    {
        var isOtherAccount = user != GetUserName();
        if (isOtherAccount)
            Settings.Set(AgreementKey, GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang ? 1 : 0);
        Settings.Set(UserNameKey, user);
        PlayerPrefsEncrypt.SetString(PasswordKey, password);
        return isOtherAccount;
    }
}
