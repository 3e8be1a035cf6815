using System.Runtime.Serialization;

namespace ClientLogic;

/// <summary>Reads and writes the files of the tables: one object graph each, either a table or the pool of their texts.</summary>
public static class ConfigSerializer
{
    /// <summary>The largest file that is read. Real tables are much smaller.</summary>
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

    /// <summary>Reads the object in a file; null if the file is missing or cannot be read.</summary>
    public static object? DeserializeConfig(string path, StringPool texts) =>
        DeserializeObject(ReadFile(path), Path.GetFileNameWithoutExtension(path), texts);

    /// <summary>The bytes of a file; null, with a warning, when the file is missing or cannot be read.</summary>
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

    /// <summary>Writes a table or texts into a file. A fault is only logged.</summary>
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
        catch (Exception e) when (e is SerializationException or NotSupportedException)
        {
            Debug.LogError($"Serialize error: {path} (Reason: {item.GetType().Name})");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(e);
            Debug.LogError($"Faile to serialize object to file {path} (Reason: {e})");
        }
    }

    private static object Read(byte[] data, StringPool texts)
    {
        if (data.Length > MaxBytes)
            throw new InvalidDataException($"it has {data.Length} bytes, {MaxBytes} are allowed.");
        // NrbfReader only describes what the file holds, so no file can make it create other objects.
        if (NrbfReader.Read(data) is not NrbfObject root)
            throw new InvalidDataException("it holds no object.");
        if (root.Type == typeof(ConfigTable).FullName)
            return new TableFileReader(texts).ReadTable(root);
        if (root.Type.StartsWith("System.Collections.Generic.Dictionary`2", StringComparison.Ordinal))
            return TableFileReader.ReadTexts(root);
        throw new InvalidDataException($"it holds the class {root.Type}.");
    }
}
