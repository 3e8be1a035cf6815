using Game.Core;

/// <summary>Turns objects into bytes, and back.</summary>
public static partial class SerializeHelper
{
    public static byte[] SerializeToBinary(object value) => NrbfWriter.ToBytes(value);

    public static object? DeserializeWithBinary(byte[] data) => ObjectReader.Read(data);
}

/// <summary>A map as one line of JSON. Nothing is escaped: keys and texts must hold no quotes.</summary>
[ForScripts]
public static class TGAUtils
{
    public static string DictionaryToJson(Dictionary<string, object> values)
    {
        var fields = values.Select(static entry => $"\"{entry.Key}\":{(entry.Value is string text ? $"\"{text}\"" : entry.Value)}");
        return $"{{{string.Join(',', fields)}}}";
    }
}

/// <summary>Copies objects and arrays. Items that cannot be cloned are shared with the original.</summary>
[ForScripts]
public static class CopyArray
{
    public static void Copy<T>(T[]? source, out T[]? dest)
    {
        dest = source is null ? null : Array.ConvertAll(source, CopyItem);

        static T CopyItem(T item) => item is ICloneable cloneable ? (T)cloneable.Clone() : item;
    }

    public static void Copy<T>(T? source, out T? dest) where T : ICloneable => dest = source is null ? default : (T)source.Clone();
}
