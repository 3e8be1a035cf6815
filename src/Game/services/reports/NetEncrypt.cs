using System.Security.Cryptography;
using Com.Res;

namespace Game.Services;

/// <summary>Enciphers texts such as saved games with a password.</summary>
public static class NetEncrypt
{
    public static string Encrypt_UTF8(string text, string password) => PassWordHelper.AesStr(text, password, password);

    /// <exception cref="CryptographicException">The text was enciphered with another password, or is none.</exception>
    public static string DesDecrypt(string text, string password) => PassWordHelper.UnAesStr(text, password, password);

    /// <summary>A new pair of keys, both as XML.</summary>
    [ForScripts]
    public static void RSAGenerateKey(out string privateKey, out string publicKey)
    {
        using var rsa = RSA.Create();
        privateKey = rsa.ToXmlString(includePrivateParameters: true);
        publicKey = rsa.ToXmlString(includePrivateParameters: false);
    }

    /// <summary>Writes a text to the log, and once more after it was enciphered and deciphered. Both must be the same.</summary>
    [ForScripts]
    public static void EncryptTest()
    {
        const string Text = "test string";
        RSAGenerateKey(out _, out var password);
        Debug.Log("加密前：" + Text);
        Debug.Log("解密后：" + DesDecrypt(Encrypt_UTF8(Text, password), password));
    }
}
