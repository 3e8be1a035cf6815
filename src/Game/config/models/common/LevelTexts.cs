using Qel.Util;

namespace TableTool;

/// <summary>
/// The texts of a cell by level, as in "1=["Attack + 10"];5=["Attack + 30"]". A level without texts has those of the next
/// lower level that has some. Below the lowest level the first entry of the cell counts.
/// </summary>
public sealed class LevelTexts(DBCKeyValue[]? entries, int lowestLevel)
{
    private readonly Dictionary<int, string[]?> byLevel = entries.ByKey(entry => Utils.ParseStringToString(entry.StrValue));

    /// <summary>The texts of a level; null when the cell is empty.</summary>
    public string[]? TextsAt(int level)
    {
        if (entries is not [var first, ..])
            return null;
        if (byLevel.TryGetValue(level, out var texts))
            return texts;
        for (var below = level - 1; below >= lowestLevel; below--)
            if (byLevel.TryGetValue(below, out texts))
                return texts;
        return byLevel[first.KeyInt];
    }
}
