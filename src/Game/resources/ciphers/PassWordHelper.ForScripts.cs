/*
 * Enciphers texts and bytes with AES, DES, triple DES and RSA, and makes digests and keyed digests
 * of texts. The AES, DES and triple DES methods run inside Guarded, which turns an exception into
 * null or a fixed message; the RSA methods let it through. Each cipher shapes its key in its own
 * way, and both directions must do so alike, or old data no longer opens. The digests share
 * Digest, which reads the text as UTF-8 and answers null for an empty one.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace Com.Res;

public static partial class PassWordHelper
{
    /// <summary>
    /// The attribute tells the compiler that the text is not null after a false answer; Digest
    /// relies on it to use its source without another check.
    /// </summary>
    public static bool IsEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);

    /// <summary>Null when it fails.</summary>
    public static byte[]? AesByte(byte[] data, string keyVal, string ivVal) => Guarded(() =>
    {
        using var aes = Aes.Create();
        // 32 bytes make this AES-256, and the IV needs 16, the size of an AES block. UnAesByte
        // must shape both in the same way.
        aes.Key = Padded(keyVal, 32);
        return aes.EncryptCbc(data, Padded(ivVal, 16));
    }, failure: null);

    /// <summary>Null when it fails.</summary>
    public static byte[]? UnAesByte(byte[] data, string keyVal, string ivVal) => Guarded(() =>
    {
        using var aes = Aes.Create();
        aes.Key = Padded(keyVal, 32);
        // A wrong key mostly shows as bad padding and so gives null, but the padding can fit by
        // chance: a result that is not null does not prove the key right.
        return aes.DecryptCbc(data, Padded(ivVal, 16));
    }, failure: null);

    /// <summary>Pairs of digits with a - between them.</summary>
    public static string Des(string source, string keyVal, string ivVal) => Guarded(() =>
    {
        using var des = DES.Create();
        // Only the first eight characters of key and IV count. A shorter one makes the range
        // throw, and the caller gets the failure text.
        des.Key = Encoding.ASCII.GetBytes(keyVal[..8]);
        return BitConverter.ToString(des.EncryptCbc(Encoding.UTF8.GetBytes(source), Encoding.ASCII.GetBytes(ivVal[..8])));
    }, "转换出错！");

    public static string UnDes(string source, string keyVal, string ivVal) => Guarded(() =>
    {
        using var des = DES.Create();
        des.Key = Encoding.ASCII.GetBytes(keyVal[..8]);
        // The hyphens that Des puts between the pairs must go before the digits can be read;
        // digits without hyphens are read as well.
        var bytes = Convert.FromHexString(source.Replace("-", ""));
        return Encoding.UTF8.GetString(des.DecryptCbc(bytes, Encoding.ASCII.GetBytes(ivVal[..8])));
    }, "解密出错！");

    public static string Des3(string source, string keyVal) => Guarded(() =>
    {
        using var des = TwoKeys(keyVal);
        // ECB takes no IV, so the same text and key give the same digits each time. A text of 5
        // bytes is padded to 8 and gives 16 digits.
        return Convert.ToHexString(des.EncryptEcb(Encoding.UTF8.GetBytes(source), PaddingMode.PKCS7));
    }, "TripleDES加密出现错误");

    public static string UnDes3(string source, string keyVal) => Guarded(() =>
    {
        using var des = TwoKeys(keyVal);
        return Encoding.UTF8.GetString(des.DecryptEcb(Str2Bytes(source), PaddingMode.PKCS7));
    }, "TripleDES解密出现错误");

    /// <summary>Enciphers a short text so that only the holder of the private key can read it.</summary>
    /// <exception cref="CryptographicException">The text is too long for the key.</exception>
    public static string Rsa(string source)
    {
        using var rsa = RSA.Create();
        rsa.FromXmlString(PublicRsaKey);
        // OAEP with SHA-1 takes 42 bytes of the key's size, so a 2048-bit key leaves 256 - 42 =
        // 214 bytes of UTF-8. The padding is random: the same text comes out differently each
        // time.
        return Convert.ToBase64String(rsa.Encrypt(Encoding.UTF8.GetBytes(source), RSAEncryptionPadding.OaepSHA1));
    }

    public static string UnRsa(string source)
    {
        using var rsa = RSA.Create();
        rsa.FromXmlString(PrivateRsaKey);
        return Encoding.UTF8.GetString(rsa.Decrypt(Convert.FromBase64String(source), RSAEncryptionPadding.OaepSHA1));
    }

    /// <summary>Digests are upper-case digits, and null for an empty text.</summary>
    public static string? Md532(string? source) => Digest(source, MD5.HashData);

    /// <summary>
    /// The salt goes behind the text in its brackets, so abc with salt x digests abc『x』. The
    /// brackets are part of what is digested and must stay as they are. Null comes back only when
    /// text and salt are both empty.
    /// </summary>
    public static string? Md532Salt(string? source, string? salt) => Md532(IsEmpty(salt) ? source : $"{source}『{salt}』");

    public static string? Sha1(string? source) => Digest(source, SHA1.HashData);

    public static string? Sha256(string? source) => Digest(source, SHA256.HashData);

    public static string? Sha512(string? source) => Digest(source, SHA512.HashData);

    /// <summary>
    /// Only the text is checked for being empty; an empty key is accepted, as HMAC takes keys of
    /// any length.
    /// </summary>
    public static string? HmacMd5(string? source, string keyVal) =>
        Digest(source, bytes => HMACMD5.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha1(string? source, string keyVal) =>
        Digest(source, bytes => HMACSHA1.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha256(string? source, string keyVal) =>
        Digest(source, bytes => HMACSHA256.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha384(string? source, string keyVal) =>
        Digest(source, bytes => HMACSHA384.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    public static string? HmacSha512(string? source, string keyVal) =>
        Digest(source, bytes => HMACSHA512.HashData(Encoding.UTF8.GetBytes(keyVal), bytes));

    /// <summary>The digest of a text in any coding.</summary>
    public static string HashAlgorithmBase(HashAlgorithm hashAlgorithmObj, string source, Encoding encoding) =>
        Bytes2Str(hashAlgorithmObj.ComputeHash(encoding.GetBytes(source)), "{0:X2}");

    /// <summary>Each byte in a form such as {0:X2}, one after the other.</summary>
    public static string Bytes2Str(IEnumerable<byte> source, string formatStr) =>
        string.Concat(source.Select(b => string.Format(CultureInfo.InvariantCulture, formatStr, b)));

    /// <summary>Reads pairs of hexadecimal digits; blanks do not count.</summary>
    public static byte[] Str2Bytes(string source) => Convert.FromHexString(source.Replace(" ", ""));

    /// <summary>
    /// Not guarded: a text that is not Base64 throws a FormatException.
    /// </summary>
    public static string UnBase64(string source) => Encoding.UTF8.GetString(Convert.FromBase64String(source));

    /// <summary>XML key texts. No build ships them; who needs them adds them to its keys.</summary>
    private static string PublicRsaKey => BuildKeys.Get("RSA_PUBLIC_KEY");

    private static string PrivateRsaKey => BuildKeys.Get("RSA_PRIVATE_KEY");

    private static TripleDES TwoKeys(string keyVal)
    {
        // Three keys are expected: the first serves again as the last.
        var key = FormatByte(keyVal, Encoding.UTF8);
        var des = TripleDES.Create();
        // 16 + 8 = 24 bytes, the length of three DES keys. FormatByte throws for texts under ten
        // bytes, and the setter refuses a key whose first two parts are equal, as twelve times the
        // letter a gives. Both callers turn this into their failure text.
        des.Key = [.. key, .. key[..8]];
        return des;
    }

    /// <summary>
    /// Fills up with blanks by characters, then cuts by bytes. A character takes at least one byte
    /// in UTF-8, so the cut always finds enough: é padded to 16 characters is 17 bytes, cut to 16.
    /// Blanks at the end of a short key make no difference.
    /// </summary>
    private static byte[] Padded(string text, int length) => Encoding.UTF8.GetBytes(text.PadRight(length))[..length];

    /// <summary>
    /// Every exception ends here without a log entry, so bad digits, a short key and wrong padding
    /// look alike. Callers can tell a failure only by comparing the result with the failure value.
    /// </summary>
    private static T Guarded<T>(Func<T> cipher, T failure)
    {
        try
        {
            return cipher();
        }
        catch (Exception)
        {
            return failure;
        }
    }

    private static string? Digest(string? source, Func<byte[], byte[]> hash) =>
        IsEmpty(source) ? null : Convert.ToHexString(hash(Encoding.UTF8.GetBytes(source)));
}
