using System.Text;

namespace Utility;

/// <summary>DES, on bytes too.</summary>
public static partial class GameCrypto
{
    public static byte[] DESEncrypt(byte[]? Encrypt, string EncryptKey)
    {
        var data = Encrypt ?? throw new ArgumentException("dt file is null");
        using var des = EncryptAPI.Des(Key(EncryptKey));
        return des.EncryptCbc(data, des.IV);
    }

    /// <summary>The bytes of a text in UTF-8, whatever form of Unicode it had.</summary>
    public static byte[] DESDecrypt(byte[]? Decrypt, string DecryptKey)
    {
        var data = Decrypt ?? throw new ArgumentException("dt file is null");
        using var des = EncryptAPI.Des(Key(DecryptKey));
        using var text = new StreamReader(new MemoryStream(des.DecryptCbc(data, des.IV)));
        return Encoding.UTF8.GetBytes(text.ReadToEnd());
    }

    public static string DESEncrypt(string EncryptString, string EncryptKey) => System.Convert.ToBase64String(DESEncrypt(Encoding.UTF8.GetBytes(Text(EncryptString)), EncryptKey));

    public static string DESDecrypt(string DecryptString, string DecryptKey) => Encoding.UTF8.GetString(DESDecrypt(System.Convert.FromBase64String(Text(DecryptString)), DecryptKey));

    /// <summary>Each time on the text of the time before; not the block cipher of that name.</summary>
    public static string DES3Encrypt(string EncryptString, string EncryptKey1, string EncryptKey2, string EncryptKey3) =>
        DESEncrypt(DESEncrypt(DESEncrypt(EncryptString, EncryptKey3), EncryptKey2), EncryptKey1);

    public static string DES3Decrypt(string DecryptString, string DecryptKey1, string DecryptKey2, string DecryptKey3) =>
        DESDecrypt(DESDecrypt(DESDecrypt(DecryptString, DecryptKey1), DecryptKey2), DecryptKey3);
}
