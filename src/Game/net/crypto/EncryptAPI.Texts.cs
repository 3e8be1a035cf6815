using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace ClientNet.Common;

/// <summary>Encrypts texts and files under a key text and a vector text (AES-128, CBC).</summary>
public static partial class EncryptAPI
{
    public static string AESEncrypt(string text, string key, string iv) => Convert.ToBase64String(AESEncrypt(Encoding.UTF8.GetBytes(Given(text, "dt file is null")), key, Given(iv, "dt key is null")));

    public static string AESDecrypt(string text, string key, string iv) => Encoding.UTF8.GetString(AESDecrypt(Convert.FromBase64String(Given(text, "dt file is null")), key, iv));

    public static bool AESEncryptFile(string source, string target, string key, string iv) => Write(target, AESEncrypt(Read(source), key, iv));

    public static bool AESDecryptFile(string source, string target, string key, string iv) => Write(target, AESDecrypt(Read(source), key, iv));

    public static bool AESEncryptStringToFile(string text, string target, string key, string iv) =>
        Write(target, AESEncrypt(Encoding.UTF8.GetBytes(Given(text, "dt file is null")), key, iv));

    public static string AESDecryptFileToString(string source, string key, string iv) => Encoding.UTF8.GetString(AESDecrypt(Read(source), key, iv));

    /// <summary>Writes an object whose class is marked serialisable.</summary>
    public static void AESEncryptObjectToFile(string target, object? targetObject, string key, string iv)
    {
        if (targetObject?.GetType().IsDefined(typeof(SerializableAttribute), false) != true)
            throw new ArgumentException("targetObject is error!");
        AESEncryptStringToFile(Convert.ToBase64String(NrbfWriter.ToBytes(targetObject)), target, key, iv);
    }

    public static object? AESDecryptFileToObject(string source, string key, string iv) => File.Exists(source)
        ? ObjectReader.Read(Convert.FromBase64String(AESDecryptFileToString(source, key, iv)))
        : throw new FileNotFoundException(source + " is no exists!", source);

    public static byte[] AESEncrypt(byte[] plain, string key, string iv)
    {
        using var aes = Cipher(Digest(key));
        return aes.EncryptCbc(plain, Vector(iv));
    }

    public static byte[] AESDecrypt(byte[] hidden, string key, string iv)
    {
        using var aes = Cipher(Digest(key));
        return aes.DecryptCbc(hidden, Vector(iv));
    }

    private static bool Write(string target, byte[] bytes)
    {
        File.WriteAllBytes(target, bytes);
        return true;
    }

    private static byte[] Read(string source) => File.Exists(source) ? File.ReadAllBytes(source) : throw new FileNotFoundException("Path is no exists！", source);

    private static byte[] Digest(string key) => MD5.HashData(Encoding.UTF8.GetBytes(Given(key, "dt key is null")));

    /// <summary>Without a text it is a vector all the same.</summary>
    private static byte[] Vector(string iv) => MD5.HashData(Encoding.UTF8.GetBytes(iv));

    internal static string Given(string text, string otherwise) => text.Length > 0 ? text : throw new ArgumentException(otherwise);
}
