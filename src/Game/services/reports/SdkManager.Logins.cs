using Game.Save;

namespace Game.Services;

/// <summary>Logins by an account of the platform. There are none on a desktop.</summary>
public static partial class SdkManager
{
    public static LoginType GetLoginType() => LoginType.eWeiXin;

    [ForScripts]
    public static void Login(Action<LoginData> callback) => Google_Login(callback);

    /// <summary>What the platform says about a player who has logged in.</summary>
    public sealed record LoginData(bool bSuccess, string userid, string username);
}
