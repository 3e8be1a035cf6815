using Game.Core;
using Utility;

namespace GameFormatters;

/// <summary>Objects as files and as Base64 text, in the binary form of object graphs.</summary>
[ForScripts]
public static class SDerializeToolkit
{
    private const string FileError = "SerializeToFile error : ";
    private const string TextError = "SerializeToString error !";
    private const string ReadError = "DeserializeStringToObject error : ";

    /// <summary>Writes over the start of a file. The rest of a longer one stays behind the object, where nobody reads it.</summary>
    public static void SerializeToFile(string? fileName, object? value)
    {
        Check(IsWritable(value) && !string.IsNullOrEmpty(fileName), FileError + fileName);
        using var file = new FileStream(fileName!, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        file.Write(NrbfWriter.ToBytes(value!));
    }

    public static object? DeserializeToObject(string? fileName)
    {
        Check(File.Exists(fileName), FileError + fileName);
        return ObjectReader.Read(File.ReadAllBytes(fileName!));
    }

    public static void SerializeToStringFile(string? fileName, object? value)
    {
        Check(IsWritable(value) && !string.IsNullOrEmpty(fileName), FileError + fileName);
        File.WriteAllText(fileName!, SerializeToString(value), FileIO.GetDefaultEncoding(encoderShouldEmitUTF8Identifier: false));
    }

    /// <summary>The object as text. It ends with the unused part of the buffer, which readers ignore.</summary>
    public static string SerializeToString(object? value)
    {
        Check(IsWritable(value), TextError);
        var buffer = new MemoryStream();
        new NrbfWriter(buffer).Write(value!);
        return BytesToString(buffer.GetBuffer());
    }

    public static object? DeserializeStringToObject(string? fileData) => ObjectReader.Read(StringToBytes(fileData));

    public static string BytesToString(byte[]? bytes)
    {
        Check(bytes is not null, TextError);
        return System.Convert.ToBase64String(bytes!);
    }

    public static byte[] StringToBytes(string? fileData)
    {
        Check(!string.IsNullOrEmpty(fileData), ReadError + fileData);
        return System.Convert.FromBase64String(fileData!);
    }

    /// <summary>Whether its class is marked serialisable, as all arrays are.</summary>
    private static bool IsWritable(object? value) =>
        value is Array || value?.GetType().IsDefined(typeof(SerializableAttribute), inherit: false) == true;

    private static void Check(bool condition, string error)
    {
        if (!condition)
            throw new InvalidOperationException(error);
    }
}
