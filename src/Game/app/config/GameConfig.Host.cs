using Game.Save;
using LuaInterfaces;

namespace Game.App;

/// <summary>What the host says about the player's account: what it is bound to, and which services the publisher offers.</summary>
public static partial class GameConfig
{
    private const int Google = 0;
    private const int Facebook = 1;
    private const int IOS = 2;

    public static bool IsBindGoogle => State.Bound[Google];

    public static bool IsBindFacebook => State.Bound[Facebook];

    public static bool IsBindIOS => State.Bound[IOS];

    public static bool IsFBShow => State.Services.Facebook;

    public static bool IsMorePayshow => State.Services.MorePayments;

    public static bool IsFbEffectShow => State.Services.FacebookEffect;

    public static bool IsEvalShow => State.Services.Rating;

    public static bool IsRecallShow => State.Services.Recall;

    /// <summary>The address under which the host can wake this device.</summary>
    public static string PushToken => State.PushToken;

    public static string GetPushToken() => PushToken;

    public static void SetPushToken(string push_token) => State.PushToken = push_token;

    public static void SetBindInfoGoogle(bool is_bind) => SetBound(Google, is_bind);

    public static void SetBindInfoFacebook(bool is_bind) => SetBound(Facebook, is_bind);

    public static void SetBindInfoIOS(bool is_bind) => SetBound(IOS, is_bind);

    public static void VoskGameServiceInfo(bool is_fbshow, bool ismore_payshow, bool is_fbeffectshow, bool is_evalshow, bool isRecallShow)
    {
        State.Services = (is_fbshow, ismore_payshow, is_fbeffectshow, is_evalshow, isRecallShow);
        Notice.Send(NotifyConst.VoskGameServiceInfo_OnCall);
    }

    /// <summary>The publisher's platform on which an account was made; empty when it is not known.</summary>
    public static string GetPlayformByAccount(string acc) => acc.Length == 0 ? "" : BaseInterface.GetPlayerPrefsString("acc" + acc, "", isPublic: true);

    public static void SetPlayformByAccount(string acc, string platfrom_str) => BaseInterface.SetPlayerPrefsString("acc" + acc, platfrom_str, isPublic: true);

    private static void SetBound(int kind, bool bound)
    {
        State.Bound[kind] = bound;
        if (bound)
            LocalSave.Instance.base_lg.SDKRecord_Cmd(kind, -1, -1, -1);
        Notice.Send(NotifyConst.Bind_GoogleOrFacebook_OnCall, kind);
    }
}

internal sealed partial class BuildState
{
    public readonly bool[] Bound = new bool[3];
    public (bool Facebook, bool MorePayments, bool FacebookEffect, bool Rating, bool Recall) Services;
    public string PushToken = "";
}
