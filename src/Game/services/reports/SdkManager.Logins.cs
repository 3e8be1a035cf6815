using Game.Save;

namespace Game.Services;

/// <summary>Logins through accounts of the platform. There are none on a desktop; the client only counts how often it was asked.</summary>
public static partial class SdkManager
{
    public static LoginType GetLoginType() => LoginType.eWeiXin;

    [ForScripts]
    public static void Login(Action<LoginData> callback) => Google_Login(callback);

    /// <summary>A player as the platform knows him.</summary>
    public sealed record LoginData(bool bSuccess, string userid, string username);
}
