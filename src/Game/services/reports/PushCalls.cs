using Com.Define;
using Game.App;
using Game.Save;
using LuaInterfaces;

namespace Game.Services;

/// <summary>Notifications that the player gets while the game is closed.</summary>
public static class PushCalls
{
    /// <summary>Tells the web service about the player's stamina, so that he can be notified when it is full.</summary>
    public static void Report(int pushType, int param1, int param2, int param3, int param4, int param5)
    {
        (string Name, object Value)[] query =
        [
            ("gi", BaseInterface.GetPlatformID()), ("pi", BaseInterface.GetRunPlatform()), ("code", BaseInterface.GetDeviceUniqueID()),
            ("acc", AccountInterface.GetUserName()), ("si", AccountInterface.GetServerID()), ("app", BaseInterface.GetAppVersion()),
            ("res", BaseInterface.GetResVersion()),
            ("lang", LanguageManager.Instance.GetLanguageID()), ("pack", GameConst.BundleIdentifier),
            ("char_id", LocalSave.Instance.CharGUID), ("pushType", pushType),
            ("param1", param1), ("param2", param2), ("param3", param3), ("param4", param4), ("param5", param5),
        ];
        var parts = query.Select(static part => $"{part.Name}={Uri.EscapeDataString($"{part.Value}")}");
        var address = $"{BaseInterface.GetMainUrl()}?p=I&c=Resource&a=getPlayerPushInfo&{string.Join('&', parts)}";
        WebTexts.Fetch(address, static _ => { });
    }
}
