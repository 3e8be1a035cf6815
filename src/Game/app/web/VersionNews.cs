namespace Game.App;

/// <summary>
/// What the web service tells of a version: its number, what is new in it and what will be in the next one, with "|" between them.
/// </summary>
public static class VersionNews
{
    /// <summary>What an answer says about a version, or about the next one; null when it says nothing.</summary>
    public static string? In(string? answer, bool isNext) => answer?.Split('|').ElementAtOrDefault(isNext ? 2 : 1);
}
