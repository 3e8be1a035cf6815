using System.Security.Cryptography;
using System.Text;

namespace ClientNet.Common;

/// <summary>Encrypts texts and files under a key text and a vector text (AES-128, CBC).</summary>
public static partial class EncryptAPI
{
    public static string AESEncrypt(string text, string key, string iv) => Convert.ToBase64String(AESEncrypt(Encoding.UTF8.GetBytes(Given(text, "dt file is null")), key, iv));

    public static string AESDecrypt(string text, string key, string iv) => Encoding.UTF8.GetString(AESDecrypt(Convert.FromBase64String(Given(text, "dt file is null")), key, iv));

    public static void AESEncryptFile(string source, string target, string key, string iv) => File.WriteAllBytes(target, AESEncrypt(File.ReadAllBytes(source), key, iv));

    public static void AESDecryptFile(string source, string target, string key, string iv) => File.WriteAllBytes(target, AESDecrypt(File.ReadAllBytes(source), key, iv));

    public static void AESEncryptStringToFile(string text, string target, string key, string iv) =>
        File.WriteAllBytes(target, AESEncrypt(Encoding.UTF8.GetBytes(Given(text, "dt file is null")), key, iv));

    public static string AESDecryptFileToString(string source, string key, string iv) => Encoding.UTF8.GetString(AESDecrypt(File.ReadAllBytes(source), key, iv));

    public static byte[] AESEncrypt(byte[] plain, string key, string iv)
    {
        using var aes = Cipher(Digest(key));
        return aes.EncryptCbc(plain, Digest(iv));
    }

    public static byte[] AESDecrypt(byte[] hidden, string key, string iv)
    {
        using var aes = Cipher(Digest(key));
        return aes.DecryptCbc(hidden, Digest(iv));
    }

    private static byte[] Digest(string text) => MD5.HashData(Encoding.UTF8.GetBytes(Given(text, "dt key is null")));

    private static string Given(string text, string otherwise) => text.Length > 0 ? text : throw new ArgumentException(otherwise);
}
