using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace Com.Res;

/// <summary>Ciphers on texts. Files that one version has written must open in all later ones, so their forms are fixed.</summary>
public static partial class PassWordHelper
{
    private const int KeyLength = 16;

    /// <summary>XML key texts. No build ships them; who needs them adds them to its keys.</summary>
    private static string PublicRsaKey => BuildKeys.Get("RSA_PUBLIC_KEY");

    private static string PrivateRsaKey => BuildKeys.Get("RSA_PRIVATE_KEY");

    /// <summary>A key from a text of at least ten bytes; only the first twelve count.</summary>
    public static byte[] FormatByte(string strVal, Encoding encoding) => encoding.GetBytes(Base64(strVal)[..KeyLength].ToUpperInvariant());

    public static string AesStr(string source, string keyVal, string ivVal)
    {
        using var aes = Aes.Create();
        aes.Key = FormatByte(keyVal, Encoding.UTF8);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(source), FormatByte(ivVal, Encoding.UTF8)));
    }

    public static string UnAesStr(string source, string keyVal, string ivVal)
    {
        using var aes = Aes.Create();
        aes.Key = FormatByte(keyVal, Encoding.UTF8);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(source), FormatByte(ivVal, Encoding.UTF8)));
    }

    /// <summary>Null when it fails.</summary>
    public static byte[]? AesByte(byte[] data, string keyVal, string ivVal) => Guarded(() =>
    {
        using var aes = Aes.Create();
        aes.Key = Padded(keyVal, 32);
        return aes.EncryptCbc(data, Padded(ivVal, 16));
    }, null);

    /// <summary>Null when it fails.</summary>
    public static byte[]? UnAesByte(byte[] data, string keyVal, string ivVal) => Guarded(() =>
    {
        using var aes = Aes.Create();
        aes.Key = Padded(keyVal, 32);
        return aes.DecryptCbc(data, Padded(ivVal, 16));
    }, null);

    /// <summary>Pairs of digits with a - between them.</summary>
    public static string Des(string source, string keyVal, string ivVal) => Guarded(() =>
    {
        using var des = DES.Create();
        des.Key = Encoding.ASCII.GetBytes(keyVal[..8]);
        return BitConverter.ToString(des.EncryptCbc(Encoding.UTF8.GetBytes(source), Encoding.ASCII.GetBytes(ivVal[..8])));
    }, "转换出错！");

    public static string UnDes(string source, string keyVal, string ivVal) => Guarded(() =>
    {
        using var des = DES.Create();
        des.Key = Encoding.ASCII.GetBytes(keyVal[..8]);
        return Encoding.UTF8.GetString(des.DecryptCbc(Convert.FromHexString(source.Replace("-", "")), Encoding.ASCII.GetBytes(ivVal[..8])));
    }, "解密出错！");

    public static string Des3(string source, string keyVal) => Guarded(() =>
    {
        using var des = TwoKeys(keyVal);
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
        return Convert.ToBase64String(rsa.Encrypt(Encoding.UTF8.GetBytes(source), RSAEncryptionPadding.OaepSHA1));
    }

    public static string UnRsa(string source)
    {
        using var rsa = RSA.Create();
        rsa.FromXmlString(PrivateRsaKey);
        return Encoding.UTF8.GetString(rsa.Decrypt(Convert.FromBase64String(source), RSAEncryptionPadding.OaepSHA1));
    }

    private static TripleDES TwoKeys(string keyVal)
    {
        // Three keys are expected: the first serves again as the last.
        var key = FormatByte(keyVal, Encoding.UTF8);
        var des = TripleDES.Create();
        des.Key = [.. key, .. key[..8]];
        return des;
    }

    private static byte[] Padded(string text, int length) => Encoding.UTF8.GetBytes(text.PadRight(length))[..length];

    private static T Guarded<T>(Func<T> cipher, T failure)
    {
        try
        {
            return cipher();
        }
        catch (Exception e) when (e is CryptographicException or FormatException or ArgumentException)
        {
            return failure;
        }
    }
}
