using System.Diagnostics.CodeAnalysis;
using System.Globalization;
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

    /// <summary>The digest of a text in any coding.</summary>
    public static string HashAlgorithmBase(HashAlgorithm hashAlgorithmObj, string source, Encoding encoding) => Bytes2Str(hashAlgorithmObj.ComputeHash(encoding.GetBytes(source)), "{0:X2}");

    /// <summary>Each byte in a form such as {0:X2}, one after the other.</summary>
    public static string Bytes2Str(IEnumerable<byte> source, string formatStr) => string.Concat(source.Select(b => string.Format(CultureInfo.InvariantCulture, formatStr, b)));

    /// <summary>Reads pairs of hexadecimal digits; blanks do not count.</summary>
    public static byte[] Str2Bytes(string source) => Convert.FromHexString(source.Replace(" ", ""));

    public static string Base64(string source) => Convert.ToBase64String(Encoding.UTF8.GetBytes(source));

    public static string UnBase64(string source) => Encoding.UTF8.GetString(Convert.FromBase64String(source));

    private static string? Digest(string? source, Func<byte[], byte[]> hash) => IsEmpty(source) ? null : Convert.ToHexString(hash(Encoding.UTF8.GetBytes(source)));
}
