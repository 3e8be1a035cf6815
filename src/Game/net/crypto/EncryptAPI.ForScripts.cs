/*
 * Encrypts, decrypts, hashes and encodes texts, byte arrays and files. The DES and RC2 methods
 * build a fresh cipher in Des or Rc2, take its vector from the build settings and hand it to Hide
 * or Show, which go from text to Base64 and back. The AES file methods put Read and Write around a
 * pair of byte-array methods that derive key and vector by MD5, whereas the 16-byte block methods
 * use the key's own bytes. Bad input mostly throws; DECOther answers 0 instead.
 */
using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace ClientNet.Common;

public static partial class EncryptAPI
{
    /// <summary>
    /// Says that the key must have 8 characters; thrown by Des.
    /// </summary>
    private const string DesKeyRule = "密钥必须为8位";
    /// <summary>
    /// Says that the key must have 5 to 16 characters; thrown by Rc2.
    /// </summary>
    private const string Rc2KeyRule = "密钥必须为5-16位";

    /// <summary>Over the first bytes of the text in UTF-8.</summary>
    public static uint CRC(string? text, int max_size) =>
        string.IsNullOrEmpty(text) ? 0 : Hash(Encoding.UTF8.GetBytes(text).Take(max_size));

    /// <summary>
    /// Gives the 16 raw bytes, where MD5Encrypt gives 32 hexadecimal digits.
    /// </summary>
    public static byte[] GetMD5(byte[] bytes) => MD5.HashData(bytes);

    /// <summary>The reverse of <see cref="AESEncrypt_ECB16"/>.</summary>
    public static int AESDecrypt_ECB16(byte[] toDecrypt, byte[] key, byte[] output, int output_size)
    {
        using var aes = CreateAes(key);
        // Input and key are cut or filled up with zeros to 16 bytes. At most 16 bytes are written,
        // fewer for a smaller output_size; an output array shorter than that throws before
        // anything is copied.
        CopyBlock(aes.DecryptEcb(PadToBlock(toDecrypt), PaddingMode.None), output.AsSpan(0, Math.Min(Block, output_size)));
        return output_size;
    }

    /// <summary>Reads a block that the server has encrypted; 0 when that fails.</summary>
    public static int DECOther(byte[] msg, int msg_size, byte[] output, int output_size)
    {
        // A null message or an output array that is too short ends in one of the caught
        // exceptions, so the caller sees 0 and an unchanged output.
        try
        {
            return AESDecrypt_ECB16(msg, Encoding.UTF8.GetBytes(BuildKeys.Get("REPLY_KEY")), output, output_size);
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException or InvalidOperationException or NullReferenceException)
        {
            return 0;
        }
    }

    public static string DESEncrypt(string text, string key)
    {
        // Nothing to encrypt, or no key, gives an empty text, while DESDecrypt throws for either.
        if (text.Length == 0 || key.Length == 0)
            return "";
        using var des = Des(key);
        return Hide(des, text);
    }

    public static string DESDecrypt(string text, string key)
    {
        RequireText(text, "dt file is null");
        using var des = Des(RequireText(key, "dt key is null"));
        return Show(des, text);
    }

    /// <summary>DES three times over, each time on the text of the time before; not the block cipher of that name.</summary>
    public static string DES3Encrypt(string text, string key1, string key2, string key3) =>
        DESEncrypt(DESEncrypt(DESEncrypt(text, key3), key2), key1);

    /// <summary>
    /// DES3Encrypt applies key1 last, so it has to come off first. Each pass encrypts the Base64 of
    /// the one before: a single letter grows to 12, then 24, then 44 characters.
    /// </summary>
    public static string DES3Decrypt(string text, string key1, string key2, string key3) =>
        DESDecrypt(DESDecrypt(DESDecrypt(text, key1), key2), key3);

    public static string RC2Encrypt(string text, string key)
    {
        RequireText(text, "dt file is null");
        using var rc2 = Rc2(key);
        return Hide(rc2, text);
    }

    public static string RC2Decrypt(string text, string key)
    {
        RequireText(text, "dt file is null");
        using var rc2 = Rc2(key);
        return Show(rc2, text);
    }

    public static string EncodeBase64(string text) => EncodeBase64(Encoding.UTF8, text);

    /// <summary>Empty for a text that the encoding does not have.</summary>
    public static string EncodeBase64(Encoding encoding, string? text)
    {
        try
        {
            // Null counts as empty. Encoding.UTF8 replaces what it cannot encode, so only an
            // encoding set up to throw reaches the catch.
            return Convert.ToBase64String(encoding.GetBytes(text ?? ""));
        }
        catch (EncoderFallbackException)
        {
            return "";
        }
    }

    public static string DecodeBase64(string text) => DecodeBase64(Encoding.UTF8, text);

    /// <summary>Bytes that are no text in that encoding give back what was asked.</summary>
    public static string DecodeBase64(Encoding encoding, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        // Stays outside the try, so malformed Base64 throws FormatException to the caller; only
        // the decoding below falls back to the text.
        var bytes = Convert.FromBase64String(text);
        try
        {
            return encoding.GetString(bytes);
        }
        catch (ArgumentException)
        {
            return text;
        }
    }

    /// <summary>Lays a repeating key over bytes; done twice, they are as before.</summary>
    public static void EncXor(byte[]? msg, int msgsize, int offset, byte[]? key, int key_size)
    {
        // Works in place. Null arrays and sizes of zero or less change nothing, but a range beyond
        // either array throws.
        if (msg is not null && key is not null && msgsize > 0 && key_size > 0)
            FrameMask.Apply(msg.AsSpan(offset, msgsize), key.AsSpan(0, key_size));
    }

    /// <inheritdoc cref="EncXor"/>
    public static void DecXor(byte[]? msg, int msgsize, int offset, byte[]? key, int key_size) =>
        EncXor(msg, msgsize, offset, key, key_size);

    /// <summary>
    /// An empty vector is refused here, with the same message as an empty key; the byte-array
    /// method accepts one.
    /// </summary>
    public static string AESEncrypt(string text, string key, string iv) =>
        Convert.ToBase64String(AESEncrypt(Encoding.UTF8.GetBytes(RequireText(text, "dt file is null")),
            key, RequireText(iv, "dt key is null")));

    /// <summary>Other programs read such files, and know only keys in ASCII: any other letter counts as a question mark.</summary>
    public static bool AESEncryptFile(string source, string target, string key, string iv) =>
        Write(target, AESEncrypt(Read(source), ToAscii(key), ToAscii(iv)));

    /// <summary>
    /// Decryption finishes in memory before the target is touched, so a failure leaves an existing
    /// target as it was.
    /// </summary>
    public static bool AESDecryptFile(string source, string target, string key, string iv) =>
        Write(target, AESDecrypt(Read(source), key, iv));

    public static bool AESEncryptStringToFile(string text, string target, string key, string iv) =>
        Write(target, AESEncrypt(Encoding.UTF8.GetBytes(RequireText(text, "dt file is null")), key, iv));

    /// <summary>
    /// A leading byte order mark stays in the result as its first character.
    /// </summary>
    public static string AESDecryptFileToString(string source, string key, string iv) =>
        Encoding.UTF8.GetString(AESDecrypt(Read(source), key, iv));

    /// <summary>Writes an object whose class is marked serialisable.</summary>
    public static void AESEncryptObjectToFile(string target, object? targetObject, string key, string iv)
    {
        // Null fails this test too. The mark is not inherited, so a derived class needs its own.
        if (targetObject?.GetType().IsDefined(typeof(SerializableAttribute), false) != true)
            throw new ArgumentException("targetObject is error!");
        AESEncryptStringToFile(Convert.ToBase64String(NrbfWriter.ToBytes(targetObject)), target, key, iv);
    }

    /// <summary>
    /// Undoes AESEncryptObjectToFile step by step: decrypt, read as text, decode Base64, rebuild
    /// the object.
    /// </summary>
    public static object? AESDecryptFileToObject(string source, string key, string iv)
    {
        if (!File.Exists(source))
            throw new FileNotFoundException(source + " is no exists!", source);
        // A reader passes over the mark of the encoding with which some programs begin a text.
        using var text = new StreamReader(new MemoryStream(AESDecrypt(File.ReadAllBytes(source), key, iv)));
        return ObjectReader.Read(Convert.FromBase64String(text.ReadToEnd()));
    }

    /// <summary>
    /// MD5 turns texts of any length into the 16 bytes that key and vector need. Padding always
    /// adds 1 to 16 bytes, so 16 plain bytes become 32.
    /// </summary>
    public static byte[] AESEncrypt(byte[] plain, string key, string iv)
    {
        using var aes = CreateAes(HashKey(key));
        return aes.EncryptCbc(plain, HashVector(iv));
    }

    private static string ToAscii(string text) => Encoding.ASCII.GetString(Encoding.ASCII.GetBytes(text));

    private static RC2 Rc2(string key)
    {
        if (RequireText(key, "dt key is null").Length is < 5 or > 16)
            throw new ArgumentException(Rc2KeyRule);
        var rc2 = RC2.Create();
        // Setting the size discards the key held so far, so the key must follow it. Five
        // characters make 40 bits, sixteen make 128.
        rc2.KeySize = key.Length * 8;
        rc2.Key = Encoding.UTF8.GetBytes(key);
        rc2.IV = Vector();
        return rc2;
    }

    /// <summary>
    /// Uses the vector already set on the cipher; the caller keeps and disposes the cipher.
    /// </summary>
    private static string Hide(SymmetricAlgorithm cipher, string text) =>
        Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(text), cipher.IV));

    private static string Show(SymmetricAlgorithm cipher, string text) =>
        Encoding.UTF8.GetString(cipher.DecryptCbc(Convert.FromBase64String(text), cipher.IV));

    /// <summary>
    /// Replaces an existing file. Failure shows as an exception, not as false.
    /// </summary>
    private static bool Write(string target, byte[] bytes)
    {
        File.WriteAllBytes(target, bytes);
        return true;
    }

    private static byte[] Read(string source) =>
        File.Exists(source) ? File.ReadAllBytes(source) : throw new FileNotFoundException("Path is no exists！", source);

    internal static DES Des(string key)
    {
        // Counts characters, but DES needs 8 bytes, so letters outside ASCII are refused when the
        // key is set, as are the known weak keys.
        if (key.Length != 8)
            throw new ArgumentException(DesKeyRule);
        var des = DES.Create();
        des.Key = Encoding.UTF8.GetBytes(key);
        des.IV = Vector();
        return des;
    }

    /// <summary>
    /// DES and RC2 both have 8-byte blocks, so this setting must be 8 bytes long. Changing it
    /// spoils the first block of texts encrypted before.
    /// </summary>
    private static byte[] Vector() => Encoding.UTF8.GetBytes(BuildKeys.Get("SHORT_VECTOR"));
}
