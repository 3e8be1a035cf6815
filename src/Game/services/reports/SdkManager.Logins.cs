using Game.Core;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>Logins through accounts of the platform. There are none on a desktop; the client only counts how often it was asked.</summary>
public static partial class SdkManager
{
    private const string LoginCountKey = "gamecenter_login_count";

    public static LoginType GetLoginType() => LoginType.eWeiXin;

    public static void Login(Action<LoginData> callback) => Google_Login(callback);

    public static void TryLogin(Action<LoginType, LoginData> callback) => Google_TryLogin(callback);

    /// <summary>Back to the login window.</summary>
    public static void OnLogin()
    {
        WindowUI.CloseAllWindows();
        WindowUI.ShowWindow(WindowID.WindowID_Login);
    }

    public static void login_check() => Debug.Log("SdkManager_GameCenter.login_check do nothing...");

    public static void login_check_start() => Debug.Log("SdkManager_GameCenter.login_check_start do nothing...");

    public static int GameCenter_get_login_count() => PlayerPrefsEncrypt.GetInt(LoginCountKey);

    public static void GameCenter_add_login_count() => PlayerPrefsEncrypt.SetInt(LoginCountKey, GameCenter_get_login_count() + 1);

    public static void GameCenter_clear_login_count() => PlayerPrefsEncrypt.SetInt(LoginCountKey, 0);

    /// <summary>A player as the platform knows him.</summary>
    public sealed record LoginData(bool bSuccess, string userid, string username);
}
