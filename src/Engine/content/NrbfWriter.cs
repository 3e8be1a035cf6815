using System.Collections;
using System.Reflection;
using System.Text;

namespace Engine;

/// <summary>
/// Writes an object graph of classes marked serialisable as one [MS-NRBF] stream. What occurs more than once is written
/// once. .NET no longer writes this format.
/// </summary>
public sealed class NrbfWriter(Stream output)
{
    private const string Core = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    private enum Record : byte
    {
        Header = 0,
        KnownClass = 1,
        SystemClass = 4,
        Class = 5,
        Text = 6,
        Array = 7,
        BoxedValue = 8,
        Reference = 9,
        Null = 10,
        End = 11,
        Library = 12,
        FewNulls = 13,
        ManyNulls = 14,
        ValueArray = 15,
        ObjectArray = 16,
        TextArray = 17,
    }

    /// <summary>How the stream describes the type of a member or of array elements.</summary>
    private enum Kind : byte
    {
        Value = 0,
        Text = 1,
        Object = 2,
        SystemClass = 3,
        Class = 4,
        ObjectArray = 5,
        TextArray = 6,
        ValueArray = 7,
    }

    private sealed record Member(string Name, Type Type, Func<object, object?> Get);

    private readonly BinaryWriter writer = new(output, new UTF8Encoding(false), leaveOpen: true);
    private readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<string, int> texts = [];
    private readonly Dictionary<string, int> libraries = [];
    private readonly Dictionary<Type, int> writtenClasses = [];
    private readonly Dictionary<Type, List<Member>> members = [];
    private readonly Queue<object> waiting = new();
    private int lastId;

    public static byte[] ToBytes(object root)
    {
        var stream = new MemoryStream();
        new NrbfWriter(stream).Write(root);
        return stream.ToArray();
    }

    /// <summary>Writes one graph. An object of a class that is not marked serialisable is an error.</summary>
    public void Write(object root)
    {
        Write(Record.Header);
        writer.Write(IdOf(root));
        writer.Write(-1);
        writer.Write(1);
        writer.Write(0);
        while (waiting.TryDequeue(out var next))
            WriteObject(next, ids[next]);
        Write(Record.End);
        writer.Flush();
    }

    private void Write(Record record) => writer.Write((byte)record);

    private int IdOf(object instance)
    {
        if (ids.TryGetValue(instance, out var id))
            return id;
        waiting.Enqueue(instance);
        return ids[instance] = ++lastId;
    }

    private void WriteObject(object instance, int id)
    {
        switch (instance)
        {
            case string text:
                Write(Record.Text);
                writer.Write(id);
                writer.Write(text);
                break;
            case Array array:
                WriteArray(array, array.GetType().GetElementType()!, id);
                break;
            default:
                WriteMembers(instance, instance.GetType(), id);
                break;
        }
    }

    private void WriteMembers(object instance, Type type, int id)
    {
        var all = MembersOf(type);
        if (writtenClasses.TryGetValue(type, out var layout))
        {
            Write(Record.KnownClass);
            writer.Write(id);
            writer.Write(layout);
        }
        else
        {
            writtenClasses[type] = id;
            foreach (var member in all)
                DeclareLibrary(member.Type);
            DeclareLibrary(type);
            Write(LibraryOf(type) is null ? Record.SystemClass : Record.Class);
            writer.Write(id);
            writer.Write(NameOf(type));
            writer.Write(all.Count);
            foreach (var member in all)
                writer.Write(member.Name);
            foreach (var member in all)
                writer.Write((byte)KindOf(member.Type));
            foreach (var member in all)
                WriteTypeDetail(member.Type);
            if (LibraryOf(type) is { } library)
                writer.Write(libraries[library]);
        }

        foreach (var member in all)
            WriteValue(member.Get(instance), member.Type);
    }

    private void WriteArray(Array array, Type element, int id)
    {
        if (array.Rank != 1)
            throw new NotSupportedException("Arrays of more than one dimension are not written.");
        DeclareLibrary(element);
        var kind = KindOf(element);
        Write(kind switch
        {
            Kind.Value => Record.ValueArray,
            Kind.Text => Record.TextArray,
            Kind.Object => Record.ObjectArray,
            _ => Record.Array,
        });
        writer.Write(id);
        if (kind is not (Kind.Value or Kind.Text or Kind.Object))
        {
            writer.Write((byte)(element.IsArray ? 1 : 0));
            writer.Write(1);
        }

        writer.Write(array.Length);
        if (kind is not (Kind.Value or Kind.Text or Kind.Object))
            writer.Write((byte)kind);
        if (kind is not (Kind.Text or Kind.Object))
            WriteTypeDetail(element);

        var nulls = 0;
        foreach (var item in array)
        {
            if (item is null)
            {
                nulls++;
                continue;
            }

            WriteNulls(nulls);
            nulls = 0;
            WriteValue(item, element);
        }

        WriteNulls(nulls);
    }

    private void WriteNulls(int count)
    {
        if (count == 0)
            return;
        Write(count == 1 ? Record.Null : count < 256 ? Record.FewNulls : Record.ManyNulls);
        if (count is > 1 and < 256)
            writer.Write((byte)count);
        else if (count > 1)
            writer.Write(count);
    }

    private void WriteValue(object? value, Type declared)
    {
        if (value is null)
        {
            Write(Record.Null);
        }
        else if (CodeOf(value.GetType()) is var code and not 0)
        {
            if (CodeOf(declared) == 0)
            {
                Write(Record.BoxedValue);
                writer.Write(code);
            }

            WritePrimitive(value);
        }
        else if (value is string text && !texts.TryAdd(text, lastId + 1))
        {
            Write(Record.Reference);
            writer.Write(texts[text]);
        }
        else if (value is string or ValueType)
        {
            // Texts, structs and enums stand in place; everything else is referred to and follows later.
            WriteObject(value, ++lastId);
        }
        else
        {
            var id = IdOf(value);
            Write(Record.Reference);
            writer.Write(id);
        }
    }

    private void WritePrimitive(object value)
    {
        switch (value)
        {
            case bool v: writer.Write(v); break;
            case byte v: writer.Write(v); break;
            case char v: writer.Write(v); break;
            case decimal v: writer.Write(v.ToString(System.Globalization.CultureInfo.InvariantCulture)); break;
            case double v: writer.Write(v); break;
            case short v: writer.Write(v); break;
            case int v: writer.Write(v); break;
            case long v: writer.Write(v); break;
            case sbyte v: writer.Write(v); break;
            case float v: writer.Write(v); break;
            case TimeSpan v: writer.Write(v.Ticks); break;
            case DateTime v: writer.Write(v.ToBinary()); break;
            case ushort v: writer.Write(v); break;
            case uint v: writer.Write(v); break;
            case ulong v: writer.Write(v); break;
        }
    }

    /// <summary>The format's number for a primitive type; 0 for all other types.</summary>
    private static byte CodeOf(Type type) => Type.GetTypeCode(type) switch
    {
        _ when type.IsEnum => 0,
        TypeCode.Boolean => 1,
        TypeCode.Byte => 2,
        TypeCode.Char => 3,
        TypeCode.Decimal => 5,
        TypeCode.Double => 6,
        TypeCode.Int16 => 7,
        TypeCode.Int32 => 8,
        TypeCode.Int64 => 9,
        TypeCode.SByte => 10,
        TypeCode.Single => 11,
        TypeCode.DateTime => 13,
        TypeCode.UInt16 => 14,
        TypeCode.UInt32 => 15,
        TypeCode.UInt64 => 16,
        TypeCode.Object when type == typeof(TimeSpan) => 12,
        _ => 0,
    };

    private static Kind KindOf(Type type) =>
        CodeOf(type) != 0 ? Kind.Value
        : type == typeof(string) ? Kind.Text
        : type == typeof(object) ? Kind.Object
        : type == typeof(object[]) ? Kind.ObjectArray
        : type == typeof(string[]) ? Kind.TextArray
        : type.IsArray && CodeOf(type.GetElementType()!) != 0 ? Kind.ValueArray
        : LibraryOf(type) is null ? Kind.SystemClass : Kind.Class;

    private void WriteTypeDetail(Type type)
    {
        switch (KindOf(type))
        {
            case Kind.Value:
                writer.Write(CodeOf(type));
                break;
            case Kind.ValueArray:
                writer.Write(CodeOf(type.GetElementType()!));
                break;
            case Kind.SystemClass:
                writer.Write(NameOf(type));
                break;
            case Kind.Class:
                writer.Write(NameOf(type));
                writer.Write(libraries[LibraryOf(type)!]);
                break;
        }
    }

    private void DeclareLibrary(Type type)
    {
        if (KindOf(type) != Kind.Class || LibraryOf(type) is not { } name || !libraries.TryAdd(name, lastId + 1))
            return;
        Write(Record.Library);
        writer.Write(++lastId);
        writer.Write(name);
    }

    /// <summary>The assembly that a class comes from; null for the framework's own.</summary>
    private static string? LibraryOf(Type type)
    {
        while (type.IsArray)
            type = type.GetElementType()!;
        return type.Assembly == typeof(object).Assembly ? null : type.Assembly.GetName().Name;
    }

    private static string NameOf(Type type) =>
        type.IsArray ? NameOf(type.GetElementType()!) + "[]"
        : type.IsGenericType
            ? $"{type.GetGenericTypeDefinition().FullName}[{string.Join(",", type.GetGenericArguments().Select(a => $"[{NameOf(a)}, {LibraryOf(a) ?? Core}]"))}]"
        : type.FullName!;

    private List<Member> MembersOf(Type type)
    {
        if (members.TryGetValue(type, out var cached))
            return cached;
        if (!type.IsEnum && !type.IsDefined(typeof(SerializableAttribute), false))
            throw new System.Runtime.Serialization.SerializationException($"{type.FullName} is not marked serialisable.");
        return members[type] =
            type.IsEnum ? [new("value__", Enum.GetUnderlyingType(type), value => Convert.ChangeType(value, Enum.GetUnderlyingType(type)))]
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>) ? MapMembers(type)
            : [.. FieldsOf(type).Select(static entry => new Member(entry.Name, entry.Field.FieldType, entry.Field.GetValue))];
    }

    /// <summary>Maps do not write their fields, but these four members.</summary>
    private static List<Member> MapMembers(Type type)
    {
        var pair = typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments());
        return
        [
            new("Version", typeof(int), _ => 0),
            new("Comparer", typeof(IEqualityComparer<>).MakeGenericType(type.GetGenericArguments()[0]),
                type.GetProperty("Comparer")!.GetValue),
            new("HashSize", typeof(int), map => ((ICollection)map).Count),
            new("KeyValuePairs", pair.MakeArrayType(), map =>
            {
                var pairs = Array.CreateInstance(pair, ((ICollection)map).Count);
                ((ICollection)map).CopyTo(pairs, 0);
                return pairs;
            }),
        ];
    }

    /// <summary>What is written of a class, each field under the name that it has in the stream.</summary>
    public static IEnumerable<(string Name, FieldInfo Field)> FieldsOf(Type type)
    {
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var part = type; part is not null && part != typeof(object) && part != typeof(ValueType); part = part.BaseType)
            foreach (var field in part.GetFields(flags))
                if (!field.IsDefined(typeof(NonSerializedAttribute)))
                    yield return (part != type && field.IsPrivate ? $"{part.Name}+{field.Name}" : field.Name, field);
    }
}
