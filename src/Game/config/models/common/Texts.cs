using Game.Services;

namespace TableTool;

/// <summary>The texts that rows and rules show.</summary>
internal static class Texts
{
    public static string Get(string id, params object?[] args) => LanguageManager.Instance.GetLanguageByTID(id, args);

    public static bool RightToLeft => LanguageManager.Instance.IsNeedRightToLeft;
}
