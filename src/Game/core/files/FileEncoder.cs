using System.Text;
using System.Text.Unicode;

namespace Utility;

/// <summary>Finds the encoding of a text: by the mark at its start, or because it is valid UTF-8.</summary>
public static partial class FileEncoder
{
    // The mark of UTF-32 begins like that of UTF-16, so it is tried first.
    private static readonly Encoding[] markedEncodings =
    [
        new UTF8Encoding(encoderShouldEmitUTF8Identifier: true),
        new UTF32Encoding(bigEndian: false, byteOrderMark: true), new UTF32Encoding(bigEndian: true, byteOrderMark: true),
        new UnicodeEncoding(bigEndian: true, byteOrderMark: true), new UnicodeEncoding(bigEndian: false, byteOrderMark: true),
    ];

    /// <summary>The encoding of a text.</summary>
    /// <param name="markLength">The length of the mark at its start.</param>
    public static Encoding GetEncoding(byte[]? bytes, Encoding defaultEncoding, out int markLength)
    {
        markLength = 0;
        if (bytes is null || bytes.Length < 2)
            return defaultEncoding;
        foreach (var encoding in markedEncodings)
        {
            if (!bytes.AsSpan().StartsWith(encoding.Preamble))
                continue;
            markLength = encoding.Preamble.Length;
            return encoding;
        }

        return IsUTF8Byte(bytes) ? new UTF8Encoding(encoderShouldEmitUTF8Identifier: false) : defaultEncoding;
    }

    public static bool IsUTF8Byte(byte[] bytes) => Utf8.IsValid(bytes);

    /// <summary>Decodes a text, and leaves out the mark at its start.</summary>
    public static string Decode(byte[] bytes)
    {
        var encoding = GetEncoding(bytes, Encoding.Default, out var markLength);
        return encoding.GetString(bytes, markLength, bytes.Length - markLength);
    }
}
