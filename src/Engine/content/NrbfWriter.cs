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

    private sealed record Member(string Name, Type Type, Func<object, object?> Get);

    private readonly BinaryWriter writer = new(output, new UTF8Encoding(false), leaveOpen: true);
    private readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<string, int> texts = [];
    private readonly Dictionary<string, int> libraries = [];
    private readonly Dictionary<Type, int> writtenClasses = [];
    private readonly Dictionary<Type, List<Member>> members = [];
    private readonly Queue<object> pendingObjects = new();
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
        Write(NrbfRecord.Header);
        writer.Write(IdOf(root));
        writer.Write(-1); // no id for the header itself
        writer.Write(1);  // version 1.0
        writer.Write(0);
        while (pendingObjects.TryDequeue(out var next))
            WriteObject(next, ids[next]);
        Write(NrbfRecord.End);
        writer.Flush();
    }

    /// <summary>What is written of a class, each field under the name that it has in the stream.</summary>
    public static IEnumerable<(string Name, FieldInfo Field)> FieldsOf(Type type)
    {
        const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var currentType = type; currentType is not null && currentType != typeof(object)
            && currentType != typeof(ValueType); currentType = currentType.BaseType)
            foreach (var field in currentType.GetFields(Fields))
                if (!field.IsDefined(typeof(NonSerializedAttribute)))
                    yield return (currentType != type && field.IsPrivate ? $"{currentType.Name}+{field.Name}" : field.Name, field);
    }

    private void Write(NrbfRecord record) => writer.Write((byte)record);

    private int IdOf(object instance)
    {
        if (ids.TryGetValue(instance, out var id))
            return id;
        pendingObjects.Enqueue(instance);
        lastId++;
        ids[instance] = lastId;
        return lastId;
    }

    private void WriteObject(object instance, int id)
    {
        switch (instance)
        {
            case string text:
                Write(NrbfRecord.Text);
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
        var members = MembersOf(type);
        if (writtenClasses.TryGetValue(type, out var layout))
        {
            Write(NrbfRecord.KnownClass);
            writer.Write(id);
            writer.Write(layout);
        }
        else
        {
            writtenClasses[type] = id;
            foreach (var member in members)
                DeclareLibrary(member.Type);
            DeclareLibrary(type);
            Write(LibraryOf(type) is null ? NrbfRecord.SystemClass : NrbfRecord.Class);
            writer.Write(id);
            writer.Write(NameOf(type));
            writer.Write(members.Count);
            foreach (var member in members)
                writer.Write(member.Name);
            foreach (var member in members)
                writer.Write((byte)KindOf(member.Type));
            foreach (var member in members)
                WriteTypeDetail(member.Type);
            if (LibraryOf(type) is { } library)
                writer.Write(libraries[library]);
        }

        foreach (var member in members)
            WriteValue(member.Get(instance), member.Type);
    }

    private void WriteArray(Array array, Type element, int id)
    {
        if (array.Rank != 1)
            throw new NotSupportedException("Arrays of more than one dimension are not written.");
        DeclareLibrary(element);
        var kind = KindOf(element);
        var hasOwnRecord = kind is NrbfKind.Value or NrbfKind.Text or NrbfKind.Object;
        Write(kind switch
        {
            NrbfKind.Value => NrbfRecord.ValueArray,
            NrbfKind.Text => NrbfRecord.TextArray,
            NrbfKind.Object => NrbfRecord.ObjectArray,
            _ => NrbfRecord.Array,
        });
        writer.Write(id);
        if (!hasOwnRecord)
        {
            writer.Write((byte)(element.IsArray ? 1 : 0));
            writer.Write(1);
        }

        writer.Write(array.Length);
        if (!hasOwnRecord)
            writer.Write((byte)kind);
        if (kind is not (NrbfKind.Text or NrbfKind.Object))
            WriteTypeDetail(element);
        WriteItems(array, element);
    }

    /// <summary>Writes the items of an array; missing ones that follow each other are only counted.</summary>
    private void WriteItems(Array array, Type element)
    {
        var nullCount = 0;
        foreach (var item in array)
        {
            if (item is null)
            {
                nullCount++;
                continue;
            }

            WriteNulls(nullCount);
            nullCount = 0;
            WriteValue(item, element);
        }

        WriteNulls(nullCount);
    }

    private void WriteNulls(int count)
    {
        if (count == 0)
            return;
        if (count == 1)
        {
            Write(NrbfRecord.Null);
        }
        else if (count < 256)
        {
            Write(NrbfRecord.FewNulls);
            writer.Write((byte)count);
        }
        else
        {
            Write(NrbfRecord.ManyNulls);
            writer.Write(count);
        }
    }

    private void WriteValue(object? value, Type declared)
    {
        if (value is null)
        {
            Write(NrbfRecord.Null);
            return;
        }

        var primitive = PrimitiveOf(value.GetType());
        if (primitive != NrbfPrimitive.None)
        {
            if (PrimitiveOf(declared) == NrbfPrimitive.None)
            {
                Write(NrbfRecord.BoxedValue);
                writer.Write((byte)primitive);
            }

            WritePrimitive(value);
        }
        else if (value is string text)
        {
            WriteText(text);
        }
        else if (value is ValueType)
        {
            // Structs and enums stand in place; other objects are referred to and follow later.
            lastId++;
            WriteObject(value, lastId);
        }
        else
        {
            var id = IdOf(value);
            Write(NrbfRecord.Reference);
            writer.Write(id);
        }
    }

    /// <summary>Writes a text where it is met first; from then on it is referred to.</summary>
    private void WriteText(string text)
    {
        if (texts.TryGetValue(text, out var textId))
        {
            Write(NrbfRecord.Reference);
            writer.Write(textId);
            return;
        }

        lastId++;
        texts.Add(text, lastId);
        WriteObject(text, lastId);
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

    private static NrbfPrimitive PrimitiveOf(Type type) => Type.GetTypeCode(type) switch
    {
        _ when type.IsEnum => NrbfPrimitive.None,
        TypeCode.Boolean => NrbfPrimitive.Boolean,
        TypeCode.Byte => NrbfPrimitive.Byte,
        TypeCode.Char => NrbfPrimitive.Char,
        TypeCode.Decimal => NrbfPrimitive.Decimal,
        TypeCode.Double => NrbfPrimitive.Double,
        TypeCode.Int16 => NrbfPrimitive.Int16,
        TypeCode.Int32 => NrbfPrimitive.Int32,
        TypeCode.Int64 => NrbfPrimitive.Int64,
        TypeCode.SByte => NrbfPrimitive.SByte,
        TypeCode.Single => NrbfPrimitive.Single,
        TypeCode.DateTime => NrbfPrimitive.DateTime,
        TypeCode.UInt16 => NrbfPrimitive.UInt16,
        TypeCode.UInt32 => NrbfPrimitive.UInt32,
        TypeCode.UInt64 => NrbfPrimitive.UInt64,
        TypeCode.Object when type == typeof(TimeSpan) => NrbfPrimitive.TimeSpan,
        _ => NrbfPrimitive.None,
    };

    private static NrbfKind KindOf(Type type)
    {
        if (PrimitiveOf(type) != NrbfPrimitive.None)
            return NrbfKind.Value;
        if (type == typeof(string))
            return NrbfKind.Text;
        if (type == typeof(object))
            return NrbfKind.Object;
        if (type == typeof(object[]))
            return NrbfKind.ObjectArray;
        if (type == typeof(string[]))
            return NrbfKind.TextArray;
        if (type.IsArray && PrimitiveOf(type.GetElementType()!) != NrbfPrimitive.None)
            return NrbfKind.ValueArray;
        return LibraryOf(type) is null ? NrbfKind.SystemClass : NrbfKind.Class;
    }

    private void WriteTypeDetail(Type type)
    {
        switch (KindOf(type))
        {
            case NrbfKind.Value:
                writer.Write((byte)PrimitiveOf(type));
                break;
            case NrbfKind.ValueArray:
                writer.Write((byte)PrimitiveOf(type.GetElementType()!));
                break;
            case NrbfKind.SystemClass:
                writer.Write(NameOf(type));
                break;
            case NrbfKind.Class:
                writer.Write(NameOf(type));
                writer.Write(libraries[LibraryOf(type)!]);
                break;
        }
    }

    private void DeclareLibrary(Type type)
    {
        if (KindOf(type) != NrbfKind.Class || LibraryOf(type) is not { } name || libraries.ContainsKey(name))
            return;
        lastId++;
        libraries[name] = lastId;
        Write(NrbfRecord.Library);
        writer.Write(lastId);
        writer.Write(name);
    }

    /// <summary>The assembly that a class comes from; null for the framework's own.</summary>
    private static string? LibraryOf(Type type)
    {
        while (type.IsArray)
            type = type.GetElementType()!;
        return type.Assembly == typeof(object).Assembly ? null : type.Assembly.GetName().Name;
    }

    private static string NameOf(Type type)
    {
        if (type.IsArray)
            return NameOf(type.GetElementType()!) + "[]";
        if (!type.IsGenericType)
            return type.FullName!;
        var arguments = type.GetGenericArguments().Select(static argument => $"[{NameOf(argument)}, {LibraryOf(argument) ?? Core}]");
        return $"{type.GetGenericTypeDefinition().FullName}[{string.Join(",", arguments)}]";
    }

    private List<Member> MembersOf(Type type)
    {
        if (members.TryGetValue(type, out var cached))
            return cached;
        if (!type.IsEnum && !type.IsDefined(typeof(SerializableAttribute), false))
            throw new System.Runtime.Serialization.SerializationException($"{type.FullName} is not marked serialisable.");
        return members[type] = FindMembers(type);
    }

    private static List<Member> FindMembers(Type type)
    {
        if (type.IsEnum)
        {
            var number = Enum.GetUnderlyingType(type);
            return [new("value__", number, value => Convert.ChangeType(value, number))];
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return MapMembers(type);
        return [.. FieldsOf(type).Select(static entry => new Member(entry.Name, entry.Field.FieldType, entry.Field.GetValue))];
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
}
