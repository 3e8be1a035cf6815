using System.Text;

namespace Utility;

public static partial class FileEncoder
{
    public static Encoding GetEncoding(string fileName, Encoding? defaultEncoding = null)
    {
        using var stream = File.OpenRead(fileName);
        return GetEncoding(stream, defaultEncoding ?? Encoding.Default, fileName);
    }

    public static Encoding GetEncoding(FileStream? stream, string path) => GetEncoding(stream, Encoding.Default, path);

    /// <summary>The stream stands at its start afterwards.</summary>
    /// <param name="path">What the log calls it.</param>
    public static Encoding GetEncoding(FileStream? stream, Encoding defaultEncoding, string path)
    {
        if (stream is null)
            return defaultEncoding;
        var bytes = ReadWhole(stream);
        var encoding = GetEncoding(bytes, defaultEncoding, out var mark);
        if (mark == 0 && bytes.Length > 1 && IsUTF8Byte(bytes))
            Debug.LogWarning($"{encoding.EncodingName} 检测到UTF8无BOM编码格式文本: {path}");
        return encoding;
    }

    /// <summary>As <see cref="GetEncoding(byte[], Encoding, out int)"/>, and the log says what it has found.</summary>
    /// <param name="path">What the log calls the text.</param>
    public static Encoding GetEncoding(byte[]? bytes, Encoding defaultEncoding, out int byteCount, string path)
    {
        var encoding = GetEncoding(bytes, defaultEncoding, out byteCount);
        var isFound = byteCount > 0 || (bytes is { Length: > 1 } && IsUTF8Byte(bytes));
        if (!isFound)
            return encoding;
        var form = encoding switch
        {
            UTF8Encoding => byteCount > 0 ? "UTF8:BOM" : "UTF8:",
            UnicodeEncoding => encoding.Preamble[0] == 0xFE ? "UTF16:Big-Endian" : "UTF16:Little-Endian",
            _ => encoding.Preamble[0] == 0 ? "UTF32:Big-Endian" : "UTF32:Little-Endian",
        };
        Debug.LogWarning($"检测到{form}编码格式:{encoding.EncodingName},{path} ");
        return encoding;
    }

    public static bool IsUTF8Byte(FileStream fileStream) => IsUTF8Byte(ReadWhole(fileStream));

    /// <summary>Whether the first bytes are these.</summary>
    public static bool CheckBytes(byte[] bytes, int count, int[] values) =>
        bytes.Length >= count && bytes.Take(count).Select(static value => (int)value).SequenceEqual(values.Take(count));

    public static byte[] GetBytes_NO_HEAD(byte[] bytes, int count) => count < 1 ? bytes : bytes[count..];

    internal static byte[] ReadWhole(FileStream stream)
    {
        var bytes = new byte[stream.Length];
        stream.Position = 0;
        stream.ReadExactly(bytes);
        stream.Position = 0;
        return bytes;
    }
}
