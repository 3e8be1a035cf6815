using System.Reflection;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using ClientNet.Network;

namespace LocalServer;

/// <summary>
/// Of which fields the stored records consist. Their bytes do not tell: a field that is new in their midst would be read from those of
/// the next one. So "records.txt" lists them all, and a build fails unless new fields stand behind those that players have.
/// </summary>
internal static class RecordForms
{
    /// <summary>For each kind of record the types of its fields. Their names may change.</summary>
    public static IEnumerable<(string Name, string Types)> Read()
    {
        using var list = new StreamReader(typeof(RecordForms).Assembly.GetManifestResourceStream("records.txt")!);
        return [.. list.ReadToEnd().ReplaceLineEndings("\n").Split("\n\n").Select(static form => form.Trim().Split('\n')).Select(static lines =>
            (lines[0], string.Join('\n', lines.Skip(1).Select(static line => line[..line.LastIndexOf(' ')]))))];
    }

    /// <summary>Whether there are only new fields behind the old ones.</summary>
    public static bool IsGrown(string old, string types) => IsGrown(old.Split('\n'), types.Split('\n')) is null;

    /// <summary>Compares the list with the program, and adds new fields to it. The answer is the exit code.</summary>
    public static int Check(string file)
    {
        var known = File.ReadAllLines(file);
        List<string> list = [];
        foreach (var (name, record) in (IEnumerable<(string, ICustomArray)>)[.. new Character(0).Parts.Select(static part => (part.Name, part.Record)), ("mail", new DMailInfo())])
        {
            if (WireFields(record).Count > 0 && !record.GetType().IsDefined(typeof(StoredAttribute)))
            {
                Console.WriteLine($"{file}: error MIREL050: '{name}' is stored: mark its class {record.GetType().Name} [Stored].");
                return 1;
            }

            string[] form = [name, .. Fields(record, "\t")];
            var first = Array.IndexOf(known, name);
            if (first >= 0 && IsGrown([.. known.Skip(first).TakeWhile(static line => line != "")], form) is { } wrong)
            {
                Console.WriteLine($"{file}({first + wrong + 1}): error MIREL050: Players have stored '{name}' with other fields: new ones go to its end, not into its midst or into records inside it. Other names, and fields that nobody has stored yet, are changed here.");
                return 1;
            }

            list.AddRange(list.Count == 0 ? form : ["", .. form]);
        }

        if (!known.SequenceEqual(list))
            File.WriteAllLines(file, list);
        return 0;
    }

    /// <summary>The first line that is not as it was, or null.</summary>
    private static int? IsGrown(string[] old, string[] now)
    {
        for (var i = 0; i < old.Length; i++)
            if (now.ElementAtOrDefault(i) != old[i])
                return i;
        // An inner record cannot grow: others follow it, or may do so.
        return now.Length > old.Length && now[old.Length].StartsWith("\t\t", StringComparison.Ordinal) ? old.Length - 1 : null;
    }

    /// <summary>A line for each field; those of inner records stand further in.</summary>
    private static IEnumerable<string> Fields(object record, string indent)
    {
        var fields = WireFields(record);
        foreach (var field in fields)
        {
            var value = field.GetValue(record)!;
            // Some lists always have all their places.
            var size = field.FieldType.GetMethod(nameof(ICustomArray.GetPacketSize))?.Invoke(value, null);
            yield return $"{indent}{Name(field.FieldType)}{(size is null ? "" : $"({size})")} {field.Name}";
            if (size is null)
                continue;
            foreach (var inner in Fields(value, indent + '\t'))
                yield return inner;
        }

        // What holds records writes them by itself.
        if (fields.Count == 0)
            foreach (var list in Members(record).Select(member => member.GetValue(record)).OfType<ICustomArray[]>().Where(static list => list.Length > 0))
                foreach (var inner in Fields(list[0], indent + '\t'))
                    yield return inner;
    }

    private static List<FieldInfo> WireFields(object record) => [.. Members(record).Where(static field => field.IsDefined(typeof(WireAttribute))).OrderBy(static field => field.MetadataToken)];

    private static FieldInfo[] Members(object record) => record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    private static string Name(Type type) => type switch
    {
        { IsEnum: true } => type.GetEnumUnderlyingType().Name,
        { IsGenericType: true } => $"{type.Name.Split('`')[0]}<{string.Join(',', type.GetGenericArguments().Select(Name))}>",
        _ => type.Name,
    };
}
