using Game.Core;
using LuaInterfaces;

namespace Desktop;

/// <summary>Logs in a player whose settings are lost, as long as his is the only account on the servers of this machine.</summary>
public static class KnownPlayer
{
    public static void LogIn(IReadOnlyList<string> accounts)
    {
        if (accounts is [var onlyAccount] && AccountInterface.GetUserName() != onlyAccount)
            AccountInterface.RegAccountLogin(onlyAccount, BuildKeys.Get("DEVICE_ACCOUNT_PASSWORD"), autoLogin: false);
    }
}
