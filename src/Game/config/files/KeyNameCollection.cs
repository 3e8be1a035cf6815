using System.Diagnostics.CodeAnalysis;

namespace ClientLogic.Common.ConfigBase;

/// <summary>What a named constant stands for: a number, a text, or both.</summary>
public sealed record KeyNameValues(string? StrValue, int IntValue)
{
    /// <summary>The number of a constant that is only a text.</summary>
    public const int NoNumber = int.MinValue;
}

/// <summary>
/// The names that cells may have in square brackets in place of a number. Of equal names the one that was added first counts.
/// </summary>
public sealed class KeyNameCollection
{
    private readonly List<IReadOnlyDictionary<string, KeyNameValues>> maps = [];

    [ForScripts]
    public void AddNameDic(IReadOnlyDictionary<string, KeyNameValues> names) => maps.Add(names);

    /// <summary>The constant of that name.</summary>
    public bool TryGetValue(string key, [NotNullWhen(true)] out KeyNameValues? values)
    {
        values = null;
        foreach (var map in maps)
            if (map.TryGetValue(key, out values))
                return true;
        return false;
    }

    /// <summary>The constant that a cell names, or null when the cell is no known name in square brackets.</summary>
    public KeyNameValues? TryConvertChinese(string cell) =>
        cell is ['[', .. var name, ']'] && TryGetValue(name, out var found) ? found : null;
}
