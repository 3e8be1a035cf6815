using System.Security.Cryptography;
using System.Text;

namespace Com.Res;

/// <summary>Ciphers on texts. Files that one version has written must open in all later ones, so their forms are fixed.</summary>
public static partial class PassWordHelper
{
    private const int KeyLength = 16;

    public static string Base64(string source) => Convert.ToBase64String(Encoding.UTF8.GetBytes(source));

    /// <summary>A key from a text of at least ten bytes; only the first twelve count.</summary>
    public static byte[] FormatByte(string text, Encoding encoding) => encoding.GetBytes(Base64(text)[..KeyLength].ToUpperInvariant());

    public static string AesStr(string source, string keyText, string ivText)
    {
        using var aes = Aes.Create();
        aes.Key = FormatByte(keyText, Encoding.UTF8);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(source), FormatByte(ivText, Encoding.UTF8)));
    }

    public static string UnAesStr(string source, string keyText, string ivText)
    {
        using var aes = Aes.Create();
        aes.Key = FormatByte(keyText, Encoding.UTF8);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(source), FormatByte(ivText, Encoding.UTF8)));
    }
}
