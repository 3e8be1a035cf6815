/*
 * Enciphers, deciphers and digests texts, bytes, files and objects. AES, RC2, MD5 and CRC go on to
 * EncryptAPI, while DES on bytes and the laying of a key over bundles are put together here. The
 * byte form of AES adds a filler before enciphering and takes it off after deciphering, so both
 * directions must agree on Filler. DES on texts wraps DES on bytes in UTF-8 and Base64, and the
 * DES3 methods run that three times. Nothing is kept between calls.
 */
using System.Text;

namespace Utility;

public static partial class GameCrypto
{
    /// <summary>
    /// The filler goes on first and is enciphered with the data, so AESDecrypt can cut it off only
    /// after deciphering. Null or empty data throws an ArgumentException.
    /// </summary>
    public static byte[] AESEncrypt(byte[]? EncryptData, string EncryptKey, string IvKey) =>
        EncryptAPI.AESEncrypt(EncryptByte(Given(EncryptData)), EncryptKey, Key(IvKey));

    public static byte[] AESDecrypt(byte[]? EncryptData, string DecryptKey, string IvKey) =>
        DecryptByte(EncryptAPI.AESDecrypt(Given(EncryptData), DecryptKey, IvKey));

    /// <summary>
    /// Texts get no filler, unlike the byte form, so a change of Filler does not touch them.
    /// </summary>
    public static string AESEncrypt(string EncryptString, string EncryptKey, string IvKey) =>
        EncryptAPI.AESEncrypt(EncryptString, EncryptKey, IvKey);

    public static bool AESEncryptFile(string EncryptFile, string destFile, string EncryptKey, string IvKey) =>
        EncryptAPI.AESEncryptFile(EncryptFile, destFile, EncryptKey, IvKey);

    public static bool AESDecryptFile(string DecryptFile, string destFile, string DecryptKey, string IvKey) =>
        EncryptAPI.AESDecryptFile(DecryptFile, destFile, DecryptKey, IvKey);

    public static bool AESEncryptStringToFile(string EncryptData, string destFile, string EncryptKey, string IvKey) =>
        EncryptAPI.AESEncryptStringToFile(EncryptData, destFile, EncryptKey, IvKey);

    public static string AESDecryptFileToString(string DecryptFile, string DecryptKey, string IvKey) =>
        EncryptAPI.AESDecryptFileToString(DecryptFile, DecryptKey, IvKey);

    public static void AESEncryptObjectToFile(string EncryptFile, object? targetObject, string EncryptKey, string IvKey) =>
        EncryptAPI.AESEncryptObjectToFile(EncryptFile, targetObject, EncryptKey, IvKey);

    public static object? AESDecryptFileToObject(string DecryptFile, string DecryptKey, string IvKey) =>
        EncryptAPI.AESDecryptFileToObject(DecryptFile, DecryptKey, IvKey);

    public static string RC2Encrypt(string EncryptString, string EncryptKey) => EncryptAPI.RC2Encrypt(EncryptString, EncryptKey);

    public static string RC2Decrypt(string DecryptString, string DecryptKey) => EncryptAPI.RC2Decrypt(DecryptString, DecryptKey);

    public static string MD5Encrypt(string EncryptString) => EncryptAPI.MD5Encrypt(Text(EncryptString));

    /// <summary>
    /// Null is passed on as it is, whereas MD5Encrypt first puts its text through RequireText.
    /// </summary>
    public static uint CRC(string? sz_string) => EncryptAPI.CRC(sz_string);

    /// <summary>The data with its filler, each byte of which tells its own place.</summary>
    public static byte[] EncryptByte(byte[] data) =>
        [.. data, .. Enumerable.Range(data.Length, Filler).Select(static index => (byte)index)];

    /// <summary>
    /// Cuts by count and does not look at the values. Filler is 8 * 0 = 0, so ^0 means the end and
    /// the whole array comes back as a copy. With a filler of 8, 20 bytes would give 12, and fewer
    /// than 8 would throw.
    /// </summary>
    public static byte[] DecryptByte(byte[] data) => data[..^Filler];

    /// <summary>The beginning of a text.</summary>
    public static string GetStringByLength(string str, int length) => str[..Math.Clamp(length, 0, str.Length)];

    /// <summary>Lays the key over the data itself. Done twice, it is as before.</summary>
    public static byte[] EncryptionAssetBundle(byte[] _data, string _key)
    {
        DecryptionBytes(_data, _data.Length, _key);
        return _data;
    }

    /// <summary>The same on a copy.</summary>
    public static byte[] DecryptionAssetBundle(byte[] data, string key) => EncryptionAssetBundle([.. data], key);

    /// <summary>
    /// Each character of the key gives one byte, its low one, so the key's length in characters is
    /// also its length in bytes. Characters above U+00FF lose their upper part: U+0141 counts as
    /// 0x41, the same as A.
    /// </summary>
    public static void DecryptionBytes(byte[] _data, int _len, string _pstr) =>
        EncryptAPI.DecXor(_data, _len, offset: 0, [.. _pstr.Select(static c => (byte)c)], _pstr.Length);

    public static byte[] DESEncrypt(byte[]? Encrypt, string EncryptKey)
    {
        // Only null is refused; an empty array is enciphered to one block of 8 bytes, all padding.
        var data = Encrypt ?? throw new ArgumentException("dt file is null");
        using var des = EncryptAPI.Des(Key(EncryptKey));
        // The IV is not put into the result. It is the one EncryptAPI.Des leaves in the cipher, so
        // DESDecrypt depends on getting the same IV for the same key.
        return des.EncryptCbc(data, des.IV);
    }

    /// <summary>The bytes of a text in UTF-8, whatever form of Unicode it had.</summary>
    public static byte[] DESDecrypt(byte[]? Decrypt, string DecryptKey)
    {
        var data = Decrypt ?? throw new ArgumentException("dt file is null");
        using var des = EncryptAPI.Des(Key(DecryptKey));
        // The reader takes UTF-8 unless a byte order mark says otherwise, and drops the mark.
        // Bytes that are no valid text come back as replacement characters, so only texts survive
        // the way there and back.
        using var text = new StreamReader(new MemoryStream(des.DecryptCbc(data, des.IV)));
        return Encoding.UTF8.GetBytes(text.ReadToEnd());
    }

    public static string DESEncrypt(string EncryptString, string EncryptKey) =>
        System.Convert.ToBase64String(DESEncrypt(Encoding.UTF8.GetBytes(Text(EncryptString)), EncryptKey));

    public static string DESDecrypt(string DecryptString, string DecryptKey) =>
        Encoding.UTF8.GetString(DESDecrypt(System.Convert.FromBase64String(Text(DecryptString)), DecryptKey));

    /// <summary>Each time on the text of the time before; not the block cipher of that name.</summary>
    public static string DES3Encrypt(string EncryptString, string EncryptKey1, string EncryptKey2, string EncryptKey3) =>
        DESEncrypt(DESEncrypt(DESEncrypt(EncryptString, EncryptKey3), EncryptKey2), EncryptKey1);

    /// <summary>
    /// DES3Encrypt uses key 3 first and key 1 last, so key 1 must come off first here. Give the
    /// keys in the same places for both.
    /// </summary>
    public static string DES3Decrypt(string DecryptString, string DecryptKey1, string DecryptKey2, string DecryptKey3) =>
        DESDecrypt(DESDecrypt(DESDecrypt(DecryptString, DecryptKey1), DecryptKey2), DecryptKey3);

    /// <summary>Bytes that are put behind the data before it is enciphered. Packs have none so far.</summary>
    private static int Filler => GetRanLength(8, "0");

    private static byte[] Given(byte[]? data) => data is { Length: > 0 } ? data : throw new ArgumentException("data is null");

    private static string Text(string text) => EncryptAPI.RequireText(text, "dt file is null");

    private static string Key(string key) => EncryptAPI.RequireText(key, "dt key is null");
}
