using Game.App;

namespace LuaInterfaces;

/// <summary>The account and the server of the last login, as they are stored on this device.</summary>
public static partial class AccountInterface
{
    private const string UserNameKey = "Account_UserName";
    private const string LastServerKey = "Account_LastServerID";

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    public static string GetUserName() => Settings.GetString(UserNameKey);

    public static string GetServerID() => Settings.GetString(LastServerKey, "0");

    public static int GetRunPlatform() => AssetsPath.RunPlatform;
}
