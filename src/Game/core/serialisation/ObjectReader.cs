/*
 * Rebuilds an object graph from the values that NrbfReader parses out of a byte array. Read starts
 * at the root, and MakeValue passes objects, maps and arrays on to their own methods, which call
 * it again for their contents. The declared type travels down with these calls: it decides how raw
 * numbers are read and which list, map or pair is made. The table of made objects is shared for
 * the length of one Read, so an object met twice stays one object.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using Assets.Scripts.Utility;

namespace Game.Core;

/// <summary>
/// Makes the objects that <see cref="NrbfWriter"/> has written. A stream can name any class, so only those of the game that are
/// marked serialisable are made, with lists, maps and arrays of them. None of their code runs.
/// </summary>
internal sealed class ObjectReader
{
    /// <summary>Longer names stand for arrays in arrays without end, at which .NET itself breaks.</summary>
    private const int MaxNameLength = 1000;

    private static readonly Type[] genericTypes = [typeof(List<>), typeof(Dictionary<,>), typeof(KeyValuePair<,>)];

    /// <summary>
    /// Keyed by identity, so two parsed nodes with equal contents still become two objects.
    /// </summary>
    private readonly Dictionary<object, object> made = new(ReferenceEqualityComparer.Instance);

    /// <summary>The object with which the stream begins. Lists and maps must be <paramref name="expected"/>.</summary>
    /// <exception cref="SerializationException">The bytes are no such stream, or hold a class that is not made.</exception>
    public static object? Read(byte[] data, Type? expected = null)
    {
        try
        {
            return new ObjectReader().MakeValue(new(NrbfReader.Read(data)), expected ?? typeof(object));
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException or InvalidCastException or FormatException
            or TypeLoadException)
        {
            // Callers get one kind of exception for bad data; the loader in XmlSaveLoad, for one,
            // catches this kind but not InvalidDataException.
            throw new SerializationException(e.Message, e);
        }
    }

    /// <summary>
    /// A value without an object is a raw number or a null reference, and only the declared type
    /// tells which: Number 0 gives 0 for an int field and null for a string field.
    /// </summary>
    private object? MakeValue(NrbfValue value, Type declared) => value.Object switch
    {
        null => IsNumber(declared) ? NumberOf(value.Number, declared) : null,
        NrbfObject described => made.GetValueOrDefault(described) ?? MakeObject(described, declared),
        string text when declared == typeof(decimal) => decimal.Parse(text, CultureInfo.InvariantCulture),
        NrbfArray array => made.GetValueOrDefault(array) ?? MakeArray(array, declared),
        var plain => plain,
    };

    private object MakeObject(NrbfObject described, Type declared)
    {
        var type = FindType(described.Type, declared);
        if (type.IsEnum)
            return Enum.ToObject(type, described.Values[0].Number);
        // A boxed number is an object whose first value holds it; with its own type as the
        // declared one, MakeValue decodes it.
        if (IsNumber(type))
            return MakeValue(described.Values[0], type)!;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return MakeMap(described, type);
        // No constructor or initialiser runs, so a field that the stream lacks stays zero or null:
        // the ID of an XmlDataItem would be 0, not -1.
        var instance = RuntimeHelpers.GetUninitializedObject(type);
        // Entered before the fields are filled, so that a field pointing back finds this instance
        // instead of recursing without end.
        if (!type.IsValueType)
            made[described] = instance;
        foreach (var (name, field) in NrbfWriter.FieldsOf(type))
        {
            var index = described.Names.IndexOf(name);
            if (index >= 0)
                field.SetValue(instance, MakeValue(described.Values[index], field.FieldType));
        }

        return instance;
    }

    private IDictionary MakeMap(NrbfObject described, Type type)
    {
        // Entries are added one by one because hash codes, such as those of strings, differ
        // between processes. A duplicate key makes Add throw, which Read reports as a
        // SerializationException.
        var map = (IDictionary)type.GetConstructor([])!.Invoke(null);
        made[described] = map;
        var pair = typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments());
        foreach (var entry in described.Get<NrbfArray>("KeyValuePairs")?.Items ?? [])
        {
            var madePair = MakeValue(entry, pair);
            map.Add(pair.GetProperty("Key")!.GetValue(madePair)!, pair.GetProperty("Value")!.GetValue(madePair));
        }

        return map;
    }

    private Array MakeArray(NrbfArray described, Type declared)
    {
        // The declared element type wins over the one in the stream. Under a field of type object
        // the stream's type is used if allowed, else the result is an object[].
        var element = declared.GetElementType() ?? FindAllowed(described.ElementType) ?? typeof(object);
        var items = described.Items;
        var array = Array.CreateInstance(element, items.Length);
        made[described] = array;
        for (var i = 0; i < items.Length; i++)
            array.SetValue(MakeValue(items[i], element), i);
        return array;
    }

    private static bool IsNumber(Type type) =>
        type.IsPrimitive || type == typeof(decimal) || type == typeof(DateTime) || type == typeof(TimeSpan);

    /// <summary>
    /// The long carries raw bits for floating-point types: 1065353216 (0x3F800000) becomes 1f. A
    /// ulong is cast, since ChangeType would throw on the negative long that stands for a large
    /// one.
    /// </summary>
    private static object NumberOf(long value, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Boolean => value != 0,
        TypeCode.Single => BitConverter.Int32BitsToSingle((int)value),
        TypeCode.Double => BitConverter.Int64BitsToDouble(value),
        TypeCode.DateTime => DateTime.FromBinary(value),
        TypeCode.UInt64 => (ulong)value,
        _ when type == typeof(TimeSpan) => new TimeSpan(value),
        _ => System.Convert.ChangeType(value, type, null),
    };

    private static Type FindType(string name, Type declared)
    {
        // Type arguments in the stream are ignored here: a field declared List<int> gets a
        // List<int> whatever list the name describes.
        if (IsHolder(name, declared))
            return declared;
        return FindAllowed(name) ?? throw new SerializationException($"{name} is not made from a stream.");
    }

    private static Type? FindAllowed(string? name) =>
        name?.Length <= MaxNameLength && Toolkit.FindClass(name) is { } type && IsAllowed(type) ? type : null;

    /// <summary>Whether a class in the stream is the list, map or pair that was declared.</summary>
    private static bool IsHolder(string name, Type declared)
    {
        if (!declared.IsGenericType)
            return false;
        var holder = declared.GetGenericTypeDefinition();
        return genericTypes.Contains(holder) && name.StartsWith(holder.FullName!, StringComparison.Ordinal);
    }

    /// <summary>
    /// Checks element types and type arguments too: Dictionary&lt;string, int[]&gt; passes,
    /// List&lt;object&gt; does not, as object itself is not allowed.
    /// </summary>
    private static bool IsAllowed(Type type)
    {
        if (type.IsArray)
            return IsAllowed(type.GetElementType()!);
        if (type.IsGenericType && genericTypes.Contains(type.GetGenericTypeDefinition()))
            return type.GetGenericArguments().All(IsAllowed);
        // The attribute does not count on classes of the core library, which marks many of its
        // own.
        var isOwnType = type.Assembly != typeof(object).Assembly;
        return IsNumber(type) || type == typeof(string) || type.IsEnum
            || (isOwnType && type.IsDefined(typeof(SerializableAttribute), inherit: false));
    }
}
