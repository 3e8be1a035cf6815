using Com.Res;
using LuaInterfaces;

namespace Game.App;

/// <summary>Switches that the game configuration sets, each with what holds when it is silent.</summary>
public static partial class GameConfig
{
    /// <summary>Whether the window for the player's name offers random ones.</summary>
    public static bool IsOperation_RandName => IsOn("IS_RAND_NAME", "1");

    /// <summary>Whether this is the build of the operator abroad, with its own log-in, choice of regions and languages.</summary>
    public static bool IsOperation_Ostrel => ReadText("IS_OSTREL", "11") == PLATFORM_ID;

    /// <summary>
    /// Whether the players of this platform can choose among all languages. It is platform 3 unless the configuration names another.
    /// </summary>
    public static bool IsShowAllLang => ReadText("IS_VOSK", "3") == PLATFORM_ID;

    /// <summary>Whether the game starts without showing the splash.</summary>
    public static bool CloseSphashPanel => IsOn("CLOSE_SPHASH_PANEL", "0");

    /// <summary>Whether assets come from the application itself, unless a pack has them.</summary>
    public static bool IsResSync => IsOn("IsResSync", "1");

    /// <summary>Whether a pack has an asset: then it is loaded from there, even while <see cref="IsResSync"/> is on.</summary>
    public static bool IsResBlend(string path) =>
        path.Length > 0 && AssetsConfig.Instance.GetPathById(AssetsPath.GetResId(path)) is not null;

    public static bool IsResBlend<T>(string path) => path.Length > 0 && IsResBlend(AssetsPath.GetPackPath<T>(path));

    /// <summary>The machine on which players meet for a match.</summary>
    public static string MatchHost => ReadText("MATCH_HOST", "127.0.0.1");

    /// <summary>The currency symbol that stands for "$" in texts; empty for that of the language.</summary>
    public static string GetOperationMoneySymbol() => ReadText("MONEY_SYMBOL", fallback: "");

    private static bool IsOn(string key, string fallback) => ReadText(key, fallback) == "1";

    private static string ReadText(string key, string fallback) => BaseInterface.GetGameConfig(key, fallback);
}
