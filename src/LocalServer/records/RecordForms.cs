namespace LocalServer;

/// <summary>
/// Of which fields stored records consist, class by class. Their bytes do not tell, so a server's file says it; and what an earlier
/// version has stored is written anew in the form of this one.
/// </summary>
internal class RecordForms
{
    /// <summary>Lists the kinds of records that are stored, and their classes.</summary>
    public const string Kinds = "Kinds";

    private static readonly string[] lineEnds = ["\r\n", "\n"];

    protected RecordForms()
    {
    }

    /// <summary>Reads a list of classes: the name of each, and its fields on lines that stand in.</summary>
    public RecordForms(string text)
    {
        foreach (var line in text.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries))
            if (line[0] == '\t')
                Classes.Last().Value.Add(RecordField.Parse(line[1..]));
            else
                Classes.Add(line, []);
    }

    /// <summary>The forms of files that do not say what they hold. They never change.</summary>
    public static RecordForms OfFirstVersion()
    {
        using var list = new StreamReader(typeof(RecordForms).Assembly.GetManifestResourceStream("first-records.txt")!);
        return new(list.ReadToEnd());
    }

    /// <summary>In the order in which they were met.</summary>
    public OrderedDictionary<string, List<RecordField>> Classes { get; } = [];

    /// <summary>The class of a kind of records, or null.</summary>
    public string? ClassOf(string kind) => Classes[Kinds].Find(field => field.Name == kind)?.Item;

    /// <summary>Whether records of a class can be written anew as those of another one: what both have must be of the same kind.</summary>
    public bool CanBecome(string name, RecordForms other, string otherName) => Classes[name].Zip(other.Classes[otherName]).All(pair =>
    {
        var (had, has) = pair;
        var hadPlaces = had.Count == RecordField.Places;
        var hasPlaces = has.Count == RecordField.Places;
        if (had.IsCounted != has.IsCounted || hadPlaces != hasPlaces || (hadPlaces && had.Most > has.Most))
            return false;
        if (!Classes.ContainsKey(had.Item))
            return had.Item == has.Item;
        return other.Classes.ContainsKey(has.Item) && CanBecome(had.Item, other, has.Item);
    });

    public override string ToString() =>
        string.Join("\n\n", Classes.Select(static entry => string.Join("\n\t", [entry.Key, .. entry.Value]))) + "\n";
}
