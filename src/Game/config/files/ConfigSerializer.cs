using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace ClientLogic;

/// <summary>Reads and writes the files of the tables: one object graph each, either a table or the pool of their texts.</summary>
public static class ConfigSerializer
{
    /// <summary>Far above any real table; a file that claims more is not read.</summary>
    private const int MaxBytes = 64 << 20;

    /// <summary>The object in a file; null, with a warning, when it is damaged or holds anything but a table or texts.</summary>
    public static object? DeserializeObject(byte[]? data, string name, StringPool texts)
    {
        if (data is null)
            return null;
        try
        {
            return Read(data, texts);
        }
        catch (Exception e) when (e is SerializationException or InvalidDataException or EndOfStreamException or NotSupportedException
            or InvalidOperationException or InvalidCastException or KeyNotFoundException or ArgumentException or IOException)
        {
            Debug.LogWarning($"The table file '{name}' is refused: {e.Message}");
            return null;
        }
    }

    /// <summary>The same from a file, which may be missing or closed to us.</summary>
    public static object? DeserializeConfig(string path, StringPool texts)
    {
        try
        {
            return DeserializeObject(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path), texts);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning(e.Message);
            return null;
        }
    }

    private static object Read(byte[] data, StringPool texts)
    {
        if (data.Length > MaxBytes)
            throw new InvalidDataException($"it has {data.Length} bytes, {MaxBytes} are allowed.");
        // The decoder only describes what the stream holds. Nothing is made but what the reader below makes.
        var root = NrbfDecoder.Decode(new MemoryStream(data), new PayloadOptions { TypeNameParseOptions = new() { MaxNodes = 20 } });
        var reader = new TableFileReader(texts, data.Length);
        return root is not ClassRecord record ? throw new InvalidDataException("it holds no object.")
            : record.TypeNameMatches(typeof(ConfigTable)) ? reader.ReadTable(record)
            : record.TypeNameMatches(typeof(Dictionary<int, string>)) ? reader.ReadTexts(record)
            : throw new InvalidDataException($"it holds the class {record.TypeName.FullName}.");
    }
}
