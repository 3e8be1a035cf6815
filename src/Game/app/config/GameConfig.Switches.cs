using Com.Res;
using LuaInterfaces;

namespace Game.App;

/// <summary>Switches that the game configuration sets, each with what holds when it is silent.</summary>
public static partial class GameConfig
{
    /// <summary>The name window offers random names.</summary>
    public static bool IsOperation_RandName => IsOn("IS_RAND_NAME", "1");

    /// <summary>The build of the operator abroad: its account flow, region choice and languages.</summary>
    public static bool IsOperation_Ostrel => Value("IS_OSTREL", "11") == PLATFORM_ID;

    public static bool IsShowAllLang => Value("IS_VOSK", "3") == PLATFORM_ID;

    /// <summary>Start-up hands over without showing the splash.</summary>
    public static bool CloseSphashPanel => IsOn("CLOSE_SPHASH_PANEL", "0");

    /// <summary>Assets that no pack names come from the application itself.</summary>
    public static bool IsResSync => IsOn("IsResSync", "1");

    /// <summary>Whether a pack has the asset of a path, so that it comes from there all the same.</summary>
    public static bool IsResBlend(string path) =>
        path.Length > 0 && AssetsConfig.Instance.GetPathById(AssetsPath.GetResId(path)) is not null;

    public static bool IsResBlend<T>(string path) => path.Length > 0 && IsResBlend(AssetsPath.GetPackPath<T>(path));

    /// <summary>The currency symbol for "$" in texts; empty: that of the language.</summary>
    public static string GetOperationMoneySymbol() => Value("MONEY_SYMBOL", "");

    private static bool IsOn(string key, string fallback) => Value(key, fallback) == "1";

    private static string Value(string key, string fallback) => BaseInterface.GetGameConfig(key, fallback);
}
