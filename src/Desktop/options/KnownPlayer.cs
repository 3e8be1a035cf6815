using Game.Core;
using LuaInterfaces;

namespace Desktop;

/// <summary>Finds the player again whose settings are lost: the servers of this machine know only him.</summary>
public static class KnownPlayer
{
    public static void Greet(IReadOnlyList<string> accounts)
    {
        if (accounts is [var only] && AccountInterface.GetUserName() != only)
            AccountInterface.RegAccountLogin(only, BuildKeys.Get("DEVICE_ACCOUNT_PASSWORD"), autoLogin: false);
    }
}
