using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Com.Res;

/// <summary>Digests and plain codings of texts. Digests are upper-case digits, and null for an empty text.</summary>
public static partial class PassWordHelper
{
    public static bool IsEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);

    public static string? Md532(string? source) => Digest(source, MD5.HashData);

    public static string? Md532Salt(string? source, string? salt) => Md532(IsEmpty(salt) ? source : $"{source}『{salt}』");

    public static string? Sha1(string? source) => Digest(source, SHA1.HashData);

    public static string? Sha256(string? source) => Digest(source, SHA256.HashData);

    public static string? Sha512(string? source) => Digest(source, SHA512.HashData);

    public static string? HmacMd5(string? source, string keyVal) => Digest(source, bytes => HMACMD5.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha1(string? source, string keyVal) => Digest(source, bytes => HMACSHA1.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha256(string? source, string keyVal) => Digest(source, bytes => HMACSHA256.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha384(string? source, string keyVal) => Digest(source, bytes => HMACSHA384.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha512(string? source, string keyVal) => Digest(source, bytes => HMACSHA512.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    /// <summary>Reads pairs of hexadecimal digits; blanks do not count.</summary>
    public static byte[] Str2Bytes(string source) => Convert.FromHexString(source.Replace(" ", ""));

    public static string Base64(string source) => Convert.ToBase64String(Encoding.UTF8.GetBytes(source));

    public static string UnBase64(string source) => Encoding.UTF8.GetString(Convert.FromBase64String(source));

    private static string? Digest(string? source, Func<byte[], byte[]> hash) => IsEmpty(source) ? null : Convert.ToHexString(hash(Encoding.UTF8.GetBytes(source)));
}
