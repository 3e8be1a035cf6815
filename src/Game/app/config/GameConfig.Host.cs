using LuaInterfaces;

namespace Game.App;

/// <summary>What the host says about the player's account: what it is bound to, and which services the publisher offers.</summary>
public static partial class GameConfig
{
    private const int Google = 0;
    private const int Facebook = 1;
    private const int IOS = 2;

    public static bool IsBindGoogle => State.IsBound[Google];

    public static bool IsBindFacebook => State.IsBound[Facebook];

    public static bool IsBindIOS => State.IsBound[IOS];

    public static bool IsFBShow => State.Services.Facebook;

    public static bool IsFbEffectShow => State.Services.FacebookEffect;

    public static bool IsRecallShow => State.Services.Recall;

    /// <summary>The address under which the host can wake this device.</summary>
    public static string PushToken => State.PushToken;

    /// <summary>The publisher's platform on which an account was made; empty when it is not known.</summary>
    public static string GetPlayformByAccount(string account) =>
        account.Length == 0 ? "" : BaseInterface.GetPlayerPrefsString("acc" + account, defaultValue: "", isPublic: true);

    public static void SetPlayformByAccount(string account, string platform) =>
        BaseInterface.SetPlayerPrefsString("acc" + account, platform, isPublic: true);
}

internal sealed partial class BuildState
{
    public readonly bool[] IsBound = new bool[3];
    public (bool Facebook, bool MorePayments, bool FacebookEffect, bool Rating, bool Recall) Services;
    public string PushToken = "";
}
