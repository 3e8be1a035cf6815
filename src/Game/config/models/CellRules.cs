namespace TableTool;

// What the cells of a column hold beside their type. The build of the tables checks it, and so the game can rely on it.

/// <summary>
/// The number of a row in another table; 0 and -1 stand for none. On a parameter or a constant the compiler checks what code
/// itself names. "any" stands for a number whose table only its users know.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class IdOfAttribute(string table) : Attribute
{
    public string Table => table;

    /// <summary>Numbers above this one say something more about the row, whose own number is the rest.</summary>
    [ForScripts]
    public int Marked { get; init; } = int.MaxValue;

    /// <summary>What the row must be for, as its second column says; null when every row will do.</summary>
    [ForScripts]
    public string? Use { get; init; }
}

/// <summary>Attribute texts such as "Attack% + 20": a list of them, or one for each level.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AttributeTextsAttribute : Attribute;

/// <summary>What something costs: "[消耗货币](2,100);[消耗物品](30101,3)".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CostsAttribute : Attribute;

/// <summary>What something brings: "[奖励货币](2,100);[奖励物品](30101,3)".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RewardsAttribute : Attribute;

/// <summary>The id of a text that the player reads, in his language.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class TextIdAttribute : Attribute;

/// <summary>The name of a picture, as windows ask for it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PictureAttribute : Attribute;

/// <summary>Columns that differ only in a number at their end, "Column1" to "Column43", are one array.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NumberedAttribute(int first, int last) : Attribute
{
    [ForScripts]
    public int First => first;

    [ForScripts]
    public int Last => last;
}
