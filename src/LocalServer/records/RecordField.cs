using System.Text.RegularExpressions;

namespace LocalServer;

/// <summary>
/// A field of a stored record, as its bytes lie: "Int32 Room", "Byte*101 Name", or "Byte+Int32*6 Offers" for a byte that counts
/// the numbers behind it, up to six.
/// </summary>
/// <param name="Count">The type of that count; empty when all items are always there.</param>
/// <param name="Item">A number, or the class of a record.</param>
/// <param name="Most">How many items there can be.</param>
internal sealed partial record RecordField(string Count, string Item, int Most, string Name)
{
    /// <summary>The count of a box: behind it a bit for each place tells where its items lie.</summary>
    public const string Places = "Places";

    public bool IsCounted => Count.Length > 0;

    /// <summary>The bytes before the items.</summary>
    public int HeadWidth => Count == Places ? WidthOf(Count) + (Most + 7) / 8 : WidthOf(Count);

    /// <summary>Whether this is a field of an earlier version, which perhaps had room for less.</summary>
    public bool IsGrown(RecordField old) =>
        Name == old.Name && Item == old.Item && Most >= old.Most && IsCounted == old.IsCounted && Count == Places == (old.Count == Places);

    public static RecordField Parse(string line) => Form().Match(line) is { Success: true, Groups: var parts }
        ? new(parts[1].Value, parts[2].Value, parts[3].Success ? int.Parse(parts[3].ValueSpan) : 1, parts[4].Value)
        : throw new InvalidDataException($"'{line}' is no field of a record.");

    /// <summary>The bytes of a number; 0 for a record.</summary>
    public static int WidthOf(string type) => type switch
    {
        "Boolean" or "Byte" or "SByte" => 1,
        "Int16" or "UInt16" or Places => 2,
        "Int32" or "UInt32" or "Single" => 4,
        "Int64" or "UInt64" => 8,
        _ => 0,
    };

    public override string ToString() => $"{(IsCounted ? Count + '+' : "")}{Item}{(IsCounted || Most != 1 ? $"*{Most}" : "")} {Name}";

    [GeneratedRegex(@"^(?:(\w+)\+)?(\w+)(?:\*(\d+))? (\w+)$")]
    private static partial Regex Form();
}
