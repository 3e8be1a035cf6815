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
        catch (InvalidDataException e)
        {
            Debug.LogWarning($"The table file '{name}' is refused: {e.Message}");
            return null;
        }
    }

    /// <summary>Reads a file, which may be missing or closed to us.</summary>
    public static object? DeserializeConfig(string path, StringPool texts) =>
        DeserializeObject(ReadFile(path), Path.GetFileNameWithoutExtension(path), texts);

    /// <summary>Null, with a warning, when the file is missing or closed to us.</summary>
    public static byte[]? ReadFile(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning(e.Message);
            return null;
        }
    }

    /// <summary>Writes a table or texts in the form that the others read. What cannot be written is a line in the log.</summary>
    [ForScripts]
    public static void SerializeConfig(string path, object? item)
    {
        if (item is null)
        {
            Debug.LogWarning("Serializable is null:" + path);
            return;
        }

        try
        {
            File.WriteAllBytes(path, NrbfWriter.ToBytes(item));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SerializationException or NotSupportedException)
        {
            Debug.LogError($"{path} is not written: {e.Message}");
        }
    }

    private static object Read(byte[] data, StringPool texts)
    {
        if (data.Length > MaxBytes)
            throw new InvalidDataException($"it has {data.Length} bytes, {MaxBytes} are allowed.");
        // What the stream holds is only described. Nothing is made but what the reader of tables makes.
        if (NrbfReader.Read(data) is not NrbfObject root)
            throw new InvalidDataException("it holds no object.");
        if (root.Type == typeof(ConfigTable).FullName)
            return new TableFileReader(texts).ReadTable(root);
        if (root.Type.StartsWith("System.Collections.Generic.Dictionary`2", StringComparison.Ordinal))
            return TableFileReader.ReadTexts(root);
        throw new InvalidDataException($"it holds the class {root.Type}.");
    }
}
