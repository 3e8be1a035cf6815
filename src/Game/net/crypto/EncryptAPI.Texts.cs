using System.Security.Cryptography;
using System.Text;

namespace ClientNet.Common;

/// <summary>Encrypts texts and files under a key text and a vector text (AES-128, CBC).</summary>
public static partial class EncryptAPI
{
    [ForScripts]
    public static string AESDecrypt(string text, string key, string iv) =>
        Encoding.UTF8.GetString(AESDecrypt(Convert.FromBase64String(RequireText(text, "dt file is null")), key, iv));

    [ForScripts]
    public static byte[] AESDecrypt(byte[] hidden, string key, string iv)
    {
        using var aes = CreateAes(HashKey(key));
        return aes.DecryptCbc(hidden, HashVector(iv));
    }

    /// <summary>Returns the text, and throws when it is empty.</summary>
    internal static string RequireText(string text, string error) => text.Length > 0 ? text : throw new ArgumentException(error);

    private static byte[] HashKey(string key) => MD5.HashData(Encoding.UTF8.GetBytes(RequireText(key, "dt key is null")));

    /// <summary>The vector that a text stands for, which may be empty.</summary>
    private static byte[] HashVector(string iv) => MD5.HashData(Encoding.UTF8.GetBytes(iv));
}
