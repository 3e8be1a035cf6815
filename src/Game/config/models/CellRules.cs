namespace TableTool;

// Attributes that tell more about the cells of a column than their type. The build checks the tables by them.

/// <summary>
/// The number of a row in another table; 0 and -1 stand for none. On parameters and constants the compiler checks the numbers
/// in the code. "any" stands for a number whose table only its users know.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class IdOfAttribute(string table) : Attribute
{
    public string Table => table;

    /// <summary>Numbers above this one carry a mark. The number of the row is what is left when this one is subtracted.</summary>
    [ForScripts]
    public int Marked { get; init; } = int.MaxValue;

    /// <summary>The purpose that the row must have in its second column; null for any.</summary>
    [ForScripts]
    public string? Use { get; init; }
}

/// <summary>Attribute texts such as "Attack% + 20": a list of them, or one for each level.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AttributeTextsAttribute : Attribute
{
    /// <summary>Whether the number of a skill can stand in place of a text: then that skill is given.</summary>
    [ForScripts]
    public bool OrSkills { get; init; }
}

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
