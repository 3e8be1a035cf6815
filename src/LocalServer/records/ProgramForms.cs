using System.Reflection;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using ClientNet.Network;

namespace LocalServer;

/// <summary>The records as this program stores them.</summary>
internal sealed class ProgramForms : RecordForms
{
    /// <summary>The kind of the mails; the others are the parts of characters.</summary>
    public const string Mail = "mail";

    /// <summary>So many parts were there before mails had a place in this list, where new kinds go behind the others.</summary>
    private const int OlderParts = 21;

    private readonly Dictionary<string, ICustomArray> samples = [];

    private ProgramForms()
    {
        var kinds = Classes[Kinds] = [];
        var parts = new Character(0).Parts.Select(static part => (part.Record, part.Name)).ToList();
        parts.Insert(OlderParts, (new DMailInfo(), Mail));
        foreach (var (record, name) in parts)
            kinds.Add(new("", Add(record), 1, name));
        Text = ToString();
    }

    public static ProgramForms Instance { get; } = new();

    /// <summary>What a file says that holds them.</summary>
    public string Text { get; }

    /// <summary>What a new record has in a field, from one of its items on.</summary>
    public ReadOnlySpan<byte> Blank(string name, int field, int item)
    {
        var sample = samples[name];
        var bytes = new byte[SizeOf(name)];
        var stream = new PacketStream();
        stream.Init(bytes, bytes.Length);
        sample.Write(stream);
        var start = Classes[name].Take(field).Sum(SizeOf);
        var definition = Classes[name][field];
        return bytes.AsSpan(start, SizeOf(definition))[(definition.IsCounted ? 0 : item * SizeOfItem(definition))..];
    }

    /// <summary>The bytes of a new record.</summary>
    public int SizeOf(string name) => Classes[name].Sum(SizeOf);

    private int SizeOf(RecordField field) => field.IsCounted ? field.HeadWidth : field.Most * SizeOfItem(field);

    private int SizeOfItem(RecordField field) => Classes.ContainsKey(field.Item) ? SizeOf(field.Item) : RecordField.WidthOf(field.Item);

    /// <summary>Enters the class of a record, and gives its name.</summary>
    private string Add(ICustomArray record)
    {
        var name = record is DItemBox { } box ? $"{nameof(DItemBox)}{box.GetMaxNum()}" : record.GetType().Name;
        if (!samples.TryAdd(name, record))
            return name;
        var fields = Classes[name] = [];
        fields.AddRange(record is DItemBox places
            ? Describe(places)
            : WireFields(record.GetType()).Select(field => Describe(field.Name, field.FieldType, field.GetValue(record)!)));
        return name;
    }

    private RecordField Describe(string name, Type type, object value) => value switch
    {
        IWireList list => new(list.CountWidth switch { 0 => "", 1 => nameof(Byte), 2 => nameof(UInt16), _ => nameof(Int32) },
            list.Places is ICustomArray[] records ? Add(records[0]) : list.Places.GetType().GetElementType()!.Name,
            list.Places.Length, name),
        ICustomArray record => new("", Add(record), 1, name),
        _ => new("", (type.IsEnum ? type.GetEnumUnderlyingType() : type).Name, 1, name),
    };

    /// <summary>A box writes its items by itself.</summary>
    private RecordField[] Describe(DItemBox box)
    {
        var places = box.GetMaxNum();
        return
        [
            new(RecordField.Places, Add(box.GetRef(0)), places, "items"), new("", nameof(UInt32), places, "validTime"),
            new("", nameof(Int32), places, "exp"), new("", nameof(Int32), places, "level"),
            new("", nameof(Int32), places, "star"), new("", nameof(Int32), places, "stage"),
        ];
    }

    /// <summary>In the order in which they are written: those of a base come first.</summary>
    private static IEnumerable<FieldInfo> WireFields(Type? type)
    {
        const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type is null)
            return [];
        var own = type.GetFields(Declared).Where(static field => field.IsDefined(typeof(WireAttribute)));
        return WireFields(type.BaseType).Concat(own.OrderBy(static field => field.MetadataToken));
    }
}
