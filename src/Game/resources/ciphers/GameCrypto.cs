using System.Globalization;

namespace Utility;

/// <summary>The ciphers of packed resources: those of <see cref="EncryptAPI"/>, but nothing empty passes for a text or a key.</summary>
public static partial class GameCrypto
{
    [ForScripts]
    public static string AESDecrypt(string decryptString, string decryptKey, string ivKey) =>
        EncryptAPI.AESDecrypt(decryptString, decryptKey, ivKey);

    [ForScripts]
    public static int GetRanLength(int seed, string platformID) => seed * int.Parse(platformID, CultureInfo.InvariantCulture);
}
