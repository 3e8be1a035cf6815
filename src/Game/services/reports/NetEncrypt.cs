using Com.Res;

namespace Game.Services;

/// <summary>Enciphers texts such as saved games with a password.</summary>
public static class NetEncrypt
{
    public static string Encrypt_UTF8(string text, string password) => PassWordHelper.AesStr(text, password, password);

    /// <exception cref="System.Security.Cryptography.CryptographicException">The text was enciphered with another password, or is none.</exception>
    public static string DesDecrypt(string text, string password) => PassWordHelper.UnAesStr(text, password, password);
}
