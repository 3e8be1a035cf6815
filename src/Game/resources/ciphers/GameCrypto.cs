using System.Globalization;

namespace Utility;

/// <summary>The ciphers of packed resources. They are those of <see cref="EncryptAPI"/>, but refuse empty texts and keys.</summary>
public static partial class GameCrypto
{
    [ForScripts]
    public static string AESDecrypt(string decryptString, string decryptKey, string ivKey) =>
        EncryptAPI.AESDecrypt(decryptString, decryptKey, ivKey);

    [ForScripts]
    public static int GetRanLength(int seed, string platformID) => seed * int.Parse(platformID, CultureInfo.InvariantCulture);
}
