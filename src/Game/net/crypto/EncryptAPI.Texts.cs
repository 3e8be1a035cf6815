using System.Security.Cryptography;
using System.Text;

namespace ClientNet.Common;

/// <summary>Encrypts texts and files under a key text and a vector text (AES-128, CBC).</summary>
public static partial class EncryptAPI
{
    [ForScripts]
    public static string AESDecrypt(string text, string key, string iv) =>
        Encoding.UTF8.GetString(AESDecrypt(Convert.FromBase64String(NotEmpty(text, "dt file is null")), key, iv));

    [ForScripts]
    public static byte[] AESDecrypt(byte[] hidden, string key, string iv)
    {
        using var aes = Cipher(Digest(key));
        return aes.DecryptCbc(hidden, Vector(iv));
    }

    /// <summary>The text itself. An empty one is an error.</summary>
    internal static string NotEmpty(string text, string error) => text.Length > 0 ? text : throw new ArgumentException(error);

    private static byte[] Digest(string key) => MD5.HashData(Encoding.UTF8.GetBytes(NotEmpty(key, "dt key is null")));

    /// <summary>The vector that a text stands for, which may be empty.</summary>
    private static byte[] Vector(string iv) => MD5.HashData(Encoding.UTF8.GetBytes(iv));
}
