namespace TableTool;

/// <summary>The texts that rows and rules show.</summary>
internal static class Texts
{
    // LATER: the language manager, with the player's language
    public static string Get(string id, params object?[] args) => LogicClientConfig.Instance.GetTable("Language_lauguage")?.GetRow(id)?.GetString("EN") ?? id;

    public static bool RightToLeft => false;
}
