using System.Reflection;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using ClientNet.Network;

namespace LocalServer;

/// <summary>The forms of the records that this version of the program stores.</summary>
internal sealed class ProgramForms : RecordForms
{
    /// <summary>The kind of records that are mails. All other kinds are parts of characters.</summary>
    public const string Mail = "mail";

    /// <summary>The number of parts that stand before the mails in the list of kinds. Newer parts stand behind them.</summary>
    private const int PartsBeforeMail = 21;

    private readonly Dictionary<string, ICustomArray> samples = [];

    private ProgramForms()
    {
        var kinds = Classes[Kinds] = [];
        var parts = new Character(0).Parts.Select(static part => (part.Record, part.Name)).ToList();
        parts.Insert(PartsBeforeMail, (new DMailInfo(), Mail));
        foreach (var (record, name) in parts)
            kinds.Add(new(Count: "", AddClass(record), 1, name));
        Text = ToString();
    }

    public static ProgramForms Instance { get; } = new();

    /// <summary>The forms as text, as a server's file keeps them.</summary>
    public string Text { get; }

    /// <summary>The bytes that a new record has in a field, from one of the field's items on.</summary>
    public ReadOnlySpan<byte> BlankBytes(string name, int fieldIndex, int firstItem)
    {
        var sample = samples[name];
        var bytes = new byte[SizeOf(name)];
        var stream = new PacketStream();
        stream.Init(bytes, bytes.Length);
        sample.Write(stream);
        var start = Classes[name].Take(fieldIndex).Sum(SizeOf);
        var definition = Classes[name][fieldIndex];
        var skippedBytes = definition.IsCounted ? 0 : firstItem * SizeOfItem(definition);
        return bytes.AsSpan(start, SizeOf(definition))[skippedBytes..];
    }

    /// <summary>How many bytes a new record has.</summary>
    public int SizeOf(string name) => Classes[name].Sum(SizeOf);

    private int SizeOf(RecordField field) => field.IsCounted ? field.HeadWidth : field.MaxItems * SizeOfItem(field);

    private int SizeOfItem(RecordField field) => Classes.ContainsKey(field.Item) ? SizeOf(field.Item) : RecordField.WidthOf(field.Item);

    /// <summary>Adds the class of a record, if it is new, and returns its name.</summary>
    private string AddClass(ICustomArray record)
    {
        var box = record as DItemBox;
        var name = box is null ? record.GetType().Name : $"{nameof(DItemBox)}{box.GetMaxNum()}";
        if (!samples.TryAdd(name, record))
            return name;
        var fields = Classes[name] = [];
        fields.AddRange(box is null
            ? WireFields(record.GetType()).Select(field => Describe(field.Name, field.FieldType, field.GetValue(record)!))
            : Describe(box));
        return name;
    }

    private RecordField Describe(string name, Type type, object value) => value switch
    {
        IWireList list => new(CountTypeOf(list),
            list.AllSlots is ICustomArray[] records ? AddClass(records[0]) : list.AllSlots.GetType().GetElementType()!.Name,
            list.AllSlots.Length, name),
        ICustomArray record => new(Count: "", AddClass(record), 1, name),
        _ => new(Count: "", (type.IsEnum ? type.GetEnumUnderlyingType() : type).Name, 1, name),
    };

    /// <summary>The type of the number that counts a list's items; empty for a list that always has all of them.</summary>
    private static string CountTypeOf(IWireList list) => list.CountBytes switch
    {
        0 => "",
        1 => nameof(Byte),
        2 => nameof(UInt16),
        _ => nameof(Int32),
    };

    /// <summary>The fields of a box. They are listed here, as a box writes its items in a way of its own.</summary>
    private RecordField[] Describe(DItemBox box)
    {
        var places = box.GetMaxNum();
        return
        [
            new(RecordField.Places, AddClass(box.GetRef(0)), places, "items"), new(Count: "", nameof(UInt32), places, "validTime"),
            new(Count: "", nameof(Int32), places, "exp"), new(Count: "", nameof(Int32), places, "level"),
            new(Count: "", nameof(Int32), places, "star"), new(Count: "", nameof(Int32), places, "stage"),
        ];
    }

    /// <summary>The fields of a record in the order in which they are written: those of its base class come first.</summary>
    private static IEnumerable<FieldInfo> WireFields(Type? type)
    {
        const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type is null)
            return [];
        var ownFields = type.GetFields(Declared).Where(static field => field.IsDefined(typeof(WireAttribute)));
        return WireFields(type.BaseType).Concat(ownFields.OrderBy(static field => field.MetadataToken));
    }
}
