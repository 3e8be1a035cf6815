using Qel.Util;

namespace TableTool;

/// <summary>
/// Texts that a cell gives by level, as in "1=["Attack + 10"];5=["Attack + 30"]". A level without its own has those of the next
/// level below; below the lowest one the cell's first entry holds.
/// </summary>
public sealed class LevelTexts(DBCKeyValue[]? entries, int lowest)
{
    private readonly Dictionary<int, string[]?> byLevel = entries.ByKey(entry => Utils.ParseStringToString(entry.StrValue));

    /// <summary>Null when the cell is empty.</summary>
    public string[]? At(int level)
    {
        if (entries is not [var first, ..])
            return null;
        if (byLevel.TryGetValue(level, out var texts))
            return texts;
        for (var below = level - 1; below >= lowest; below--)
            if (byLevel.TryGetValue(below, out texts))
                return texts;
        return byLevel[first.KeyInt];
    }
}
