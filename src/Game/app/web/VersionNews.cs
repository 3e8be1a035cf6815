namespace Game.App;

/// <summary>
/// Reads what the web service says about a version: its number, its news and those of the next version, with "|" between them.
/// </summary>
public static class VersionNews
{
    /// <summary>The news of the version, or of the next one; null when the answer has none.</summary>
    public static string? ReadNews(string? answer, bool isNext) => answer?.Split('|').ElementAtOrDefault(isNext ? 2 : 1);
}
