using System.Text.RegularExpressions;

namespace LocalServer;

/// <summary>
/// A field of a stored record, as its bytes lie in the file: "Int32 Room", "Byte*101 Name", or "Byte+Int32*6 Offers" for a byte that counts
/// the numbers after it, up to six.
/// </summary>
/// <param name="Count">The type of the number that counts the items; empty when all items are always there.</param>
/// <param name="Item">The type of an item: a number, or the class of a record.</param>
/// <param name="MaxItems">How many items there can be.</param>
internal sealed partial record RecordField(string Count, string Item, int MaxItems, string Name)
{
    /// <summary>The count of a box. Behind it stands a bit for each place, which tells whether an item lies there.</summary>
    public const string Places = "Places";

    public bool IsCounted => Count.Length > 0;

    /// <summary>The bytes before the items.</summary>
    public int HeadWidth => Count == Places ? WidthOf(Count) + (MaxItems + 7) / 8 : WidthOf(Count);

    /// <summary>Whether this is the same field as one of an earlier version, which may have had room for fewer items.</summary>
    public bool IsLaterFormOf(RecordField oldField)
    {
        var isBox = Count == Places;
        var wasBox = oldField.Count == Places;
        return isBox == wasBox && IsCounted == oldField.IsCounted
            && Name == oldField.Name && Item == oldField.Item && MaxItems >= oldField.MaxItems;
    }

    public static RecordField Parse(string line)
    {
        var match = FieldPattern().Match(line);
        if (!match.Success)
            throw new InvalidDataException($"'{line}' is no field of a record.");
        var groups = match.Groups;
        var maxItems = groups[3].Success ? int.Parse(groups[3].ValueSpan) : 1;
        return new(groups[1].Value, groups[2].Value, maxItems, groups[4].Value);
    }

    /// <summary>The bytes of a number; 0 for a record.</summary>
    public static int WidthOf(string type) => type switch
    {
        "Boolean" or "Byte" or "SByte" => 1,
        "Int16" or "UInt16" or Places => 2,
        "Int32" or "UInt32" or "Single" => 4,
        "Int64" or "UInt64" => 8,
        _ => 0,
    };

    public override string ToString()
    {
        var count = IsCounted ? Count + '+' : "";
        var limitText = IsCounted || MaxItems != 1 ? $"*{MaxItems}" : "";
        return $"{count}{Item}{limitText} {Name}";
    }

    [GeneratedRegex(@"^(?:(\w+)\+)?(\w+)(?:\*(\d+))? (\w+)$")]
    private static partial Regex FieldPattern();
}
