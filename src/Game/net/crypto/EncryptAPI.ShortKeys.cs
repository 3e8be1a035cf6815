using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace ClientNet.Common;

/// <summary>The ciphers with short keys that older texts were written with, and plain Base64. New texts use AES.</summary>
public static partial class EncryptAPI
{
    private const string DesKeyRule = "密钥必须为8位";
    private const string Rc2KeyRule = "密钥必须为5-16位";

    public static string DESEncrypt(string text, string key)
    {
        if (text.Length == 0 || key.Length == 0)
            return "";
        using var des = Des(key);
        return Hide(des, text);
    }

    public static string DESDecrypt(string text, string key)
    {
        Given(text, "dt file is null");
        using var des = Des(Given(key, "dt key is null"));
        return Show(des, text);
    }

    /// <summary>DES three times over, each time on the text of the time before; not the block cipher of that name.</summary>
    public static string DES3Encrypt(string text, string key1, string key2, string key3) => DESEncrypt(DESEncrypt(DESEncrypt(text, key3), key2), key1);

    public static string DES3Decrypt(string text, string key1, string key2, string key3) => DESDecrypt(DESDecrypt(DESDecrypt(text, key1), key2), key3);

    public static string RC2Encrypt(string text, string key)
    {
        Given(text, "dt file is null");
        using var rc2 = Rc2(key);
        return Hide(rc2, text);
    }

    public static string RC2Decrypt(string text, string key)
    {
        Given(text, "dt file is null");
        using var rc2 = Rc2(key);
        return Show(rc2, text);
    }

    public static string EncodeBase64(string text) => EncodeBase64(Encoding.UTF8, text);

    public static string EncodeBase64(Encoding encoding, string? text) => string.IsNullOrEmpty(text) ? "" : Convert.ToBase64String(encoding.GetBytes(text));

    public static string DecodeBase64(string text) => DecodeBase64(Encoding.UTF8, text);

    /// <summary>Bytes that are no text in that encoding give back what was asked.</summary>
    public static string DecodeBase64(Encoding encoding, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        var bytes = Convert.FromBase64String(text);
        try
        {
            return encoding.GetString(bytes);
        }
        catch (ArgumentException)
        {
            return text;
        }
    }

    /// <summary>Lays a repeating key over bytes; done twice, they are as before.</summary>
    public static void EncXor(byte[]? msg, int msgsize, int offset, byte[]? key, int key_size)
    {
        if (msg is not null && key is not null && msgsize > 0 && key_size > 0)
            FrameMask.Apply(msg.AsSpan(offset, msgsize), key.AsSpan(0, key_size));
    }

    /// <inheritdoc cref="EncXor"/>
    public static void DecXor(byte[]? msg, int msgsize, int offset, byte[]? key, int key_size) => EncXor(msg, msgsize, offset, key, key_size);

    internal static DES Des(string key)
    {
        if (key.Length != 8)
            throw new ArgumentException(DesKeyRule);
        var des = DES.Create();
        (des.Key, des.IV) = (Encoding.UTF8.GetBytes(key), Vector());
        return des;
    }

    private static RC2 Rc2(string key)
    {
        if (Given(key, "dt key is null").Length is < 5 or > 16)
            throw new ArgumentException(Rc2KeyRule);
        var rc2 = RC2.Create();
        rc2.KeySize = key.Length * 8;
        (rc2.Key, rc2.IV) = (Encoding.UTF8.GetBytes(key), Vector());
        return rc2;
    }

    private static byte[] Vector() => Encoding.UTF8.GetBytes(BuildKeys.Get("SHORT_VECTOR"));

    private static string Hide(SymmetricAlgorithm cipher, string text) => Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(text), cipher.IV));

    private static string Show(SymmetricAlgorithm cipher, string text) => Encoding.UTF8.GetString(cipher.DecryptCbc(Convert.FromBase64String(text), cipher.IV));
}
