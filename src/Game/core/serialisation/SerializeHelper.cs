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

/// <summary>Copies objects and arrays. The items of an array are cloned if its type says that all can be, and shared otherwise.</summary>
[ForScripts]
public static class CopyArray
{
    public static void Copy<T>(T[]? source, out T[]? dest)
    {
        var clones = typeof(T).IsAssignableTo(typeof(ICloneable));
        dest = source is null ? null : Array.ConvertAll(source, item => clones && item is ICloneable original ? (T)original.Clone() : item);
    }

    public static void Copy<T>(T? source, out T? dest) where T : ICloneable => dest = source is null ? default : (T)source.Clone();
}
