using Engine;

namespace ContentBuild;

/// <summary>The names under which tables, texts, views and films ask for pictures.</summary>
internal static class PictureNames
{
    public const string NamesFile = "art/names.txt";

    public static HashSet<string> Of(string content) => new ContentFolder { Root = content }.Paths("art")
        .Select(Path.GetFileName).OfType<string>()
        .Concat(File.ReadLines(Path.Combine(content, NamesFile)).Select(static line => line.Split('\t')[0]))
        .ToHashSet(StringComparer.OrdinalIgnoreCase);

    /// <summary>The drawing behind each name that is not that of its own file.</summary>
    public static Dictionary<string, string> Drawings(string content) => File.ReadLines(Path.Combine(content, NamesFile))
        .Where(static line => line is not ("" or ['#', ' ', ..])).Select(static line => line.Split('\t'))
        .ToDictionary(static cells => cells[0], static cells => cells[^1], StringComparer.OrdinalIgnoreCase);
}
