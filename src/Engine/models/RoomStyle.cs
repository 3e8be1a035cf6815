namespace Engine.Models;

/// <summary>
/// Colours and light of a kind of room, and the folder with its walls and stones: "Game/Map/meadow" is the recipe with the colours
/// and the folder beside it. In recipes "room/stone" is the stone of the room that is shown.
/// </summary>
public sealed class RoomStyle(string path, Recipe recipe)
{
    public string Path => path;

    public Recipe Recipe => recipe;

    internal const string Here = "room/";

    /// <summary>All styles: recipes with a folder of the same name.</summary>
    public static IEnumerable<string> All(ContentFolder content, string kind)
    {
        var folders = content.Paths(kind).Select(p => System.IO.Path.GetDirectoryName(p)!.Replace('\\', '/')).ToHashSet(StringComparer.OrdinalIgnoreCase);
        return content.Paths(kind).Where(folders.Contains);
    }
}
