namespace LocalServer;

/// <summary>
/// The fields of stored records, class by class. The bytes of a record do not say which fields they hold, so a server's file lists the
/// fields, too. With this list, records of an earlier version can be rewritten in the form of this one.
/// </summary>
internal class RecordForms
{
    /// <summary>The entry that lists the kinds of stored records, with the class of each.</summary>
    public const string Kinds = "Kinds";

    private static readonly string[] lineEnds = ["\r\n", "\n"];

    protected RecordForms()
    {
    }

    /// <summary>Reads a list of classes: the name of each, and below it a line for each field, which begins with a tab.</summary>
    public RecordForms(string text)
    {
        foreach (var line in text.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries))
            if (line[0] == '\t')
                Classes.Last().Value.Add(RecordField.Parse(line[1..]));
            else
                Classes.Add(line, []);
    }

    /// <summary>The fields of each class. The classes stand in the order in which they were found.</summary>
    public OrderedDictionary<string, List<RecordField>> Classes { get; } = [];

    /// <summary>The forms in files of the first versions, which have no list. They never change.</summary>
    public static RecordForms OfFirstVersion()
    {
        using var reader = new StreamReader(typeof(RecordForms).Assembly.GetManifestResourceStream("first-records.txt")!);
        return new(reader.ReadToEnd());
    }

    /// <summary>The class of a kind of records; null for an unknown kind.</summary>
    public string? ClassOf(string kind) => Classes[Kinds].Find(field => field.Name == kind)?.Item;

    /// <summary>Whether records of a class can be written in the form of another class: the fields that both have must fit.</summary>
    public bool CanBecome(string name, RecordForms other, string otherName) => Classes[name].Zip(other.Classes[otherName]).All(pair =>
    {
        var (older, newer) = pair;
        var wasBox = older.Count == RecordField.Places;
        var isBox = newer.Count == RecordField.Places;
        if (older.IsCounted != newer.IsCounted || wasBox != isBox || (wasBox && older.MaxItems > newer.MaxItems))
            return false;
        if (!Classes.ContainsKey(older.Item))
            return older.Item == newer.Item;
        return other.Classes.ContainsKey(newer.Item) && CanBecome(older.Item, other, newer.Item);
    });

    public override string ToString() =>
        string.Join("\n\n", Classes.Select(static entry => string.Join("\n\t", [entry.Key, .. entry.Value]))) + "\n";
}
