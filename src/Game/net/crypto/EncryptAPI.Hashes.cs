using System.Security.Cryptography;
using System.Text;

namespace ClientNet.Common;

/// <summary>The digests and ciphers that the client shares with its servers and its files.</summary>
public static partial class EncryptAPI
{
    /// <summary>MD5 as 32 upper-case hexadecimal digits; empty for an empty text.</summary>
    public static string MD5Encrypt(string? text) =>
        string.IsNullOrEmpty(text) ? "" : Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The number that stands for a name or a text in the tables; 0 for an empty one.</summary>
    public static int CRC2(string? text) => string.IsNullOrEmpty(text) ? 0 : FileToCRC32.GetFileCRC32(MD5Encrypt(text));
}

/// <summary>The common checksum of a text.</summary>
public static class FileToCRC32
{
    public static int GetFileCRC32(string text) => StringHash.Of(text);
}
