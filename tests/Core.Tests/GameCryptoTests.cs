/*
 * Checks that each cipher helper gives back what it was given, that encrypted files hold the same
 * format as encrypted bytes, and that empty input or keys of the wrong length are refused.
 * Encryption and decryption are run as pairs with the same keys, so these tests pin how the pairs
 * agree. The exact messages, the checksum and the treatment of key letters are pinned as well.
 */
using System.Text;
using Utility;

namespace Core.Tests;

public sealed class GameCryptoTests
{
    /// <summary>
    /// Shared by the tests, so no call may change it in place.
    /// </summary>
    private static readonly byte[] data = [1, 2, 3];

    [Fact]
    public void What_was_hidden_comes_back()
    {
        Assert.Equal(data, GameCrypto.AESDecrypt(GameCrypto.AESEncrypt(data, "key", "vector"), "key", "vector"));
        Assert.Equal("中文", GameCrypto.AESDecrypt(GameCrypto.AESEncrypt("中文", "key", "vector"), "key", "vector"));
        Assert.Equal("中文",
            GameCrypto.DES3Decrypt(GameCrypto.DES3Encrypt("中文", "12345678", "abcdefgh", "ABCDEFGH"), "12345678", "abcdefgh", "ABCDEFGH"));
        Assert.Equal("中文", GameCrypto.RC2Decrypt(GameCrypto.RC2Encrypt("中文", "12345"), "12345"));
        // The input is UTF-16 with its byte order mark, and what comes back is the plain UTF-8
        // letter: the round trip normalises text and does not preserve bytes.
        Assert.Equal("a"u8.ToArray(),
            GameCrypto.DESDecrypt(GameCrypto.DESEncrypt([.. Encoding.Unicode.GetPreamble(), (byte)'a', 0], "12345678"), "12345678"));

        var hidden = GameCrypto.DecryptionAssetBundle(data, "ab");
        // Each byte is XORed with the key, which starts over when used up: the third byte meets
        // 'a' again. The same operation therefore also undoes itself.
        Assert.Equal([1 ^ 'a', 2 ^ 'b', 3 ^ 'a'], hidden);
        Assert.Equal(1, data[0]);
        Assert.Equal(data, GameCrypto.EncryptionAssetBundle(hidden, "ab"));
    }

    [Fact]
    public void Files_can_be_exchanged_with_other_programs()
    {
        var folder = Directory.CreateTempSubdirectory("mirel-crypto-");
        var plain = Path.Combine(folder.FullName, "plain");
        var hidden = Path.Combine(folder.FullName, "hidden");
        File.WriteAllBytes(plain, data);
        GameCrypto.AESEncryptFile(plain, hidden, "clé", "vector");
        // A key letter outside ASCII counts as a question mark, so "clé" and "cl?" open the same
        // file. Converting keys differently would make existing files unreadable.
        Assert.Equal(data, GameCrypto.AESDecrypt(File.ReadAllBytes(hidden), "cl?", "vector"));

        Dictionary<string, List<int>> numbers = new() { ["few"] = [4, 5] };
        GameCrypto.AESEncryptObjectToFile(hidden, numbers, "key", "vector");
        Assert.Equal(numbers, GameCrypto.AESDecryptFileToObject(hidden, "key", "vector"));
        const string EncodingMark = "\uFEFF";
        var text = GameCrypto.AESDecryptFileToString(hidden, "key", "vector");
        // The object is stored as text, and its reader must accept a byte order mark in front of
        // that text.
        GameCrypto.AESEncryptStringToFile(EncodingMark + text, hidden, "key", "vector");
        Assert.Equal(numbers, GameCrypto.AESDecryptFileToObject(hidden, "key", "vector"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Nothing_empty_is_hidden()
    {
        (string Message, Action Call)[] refused =
        [
            ("data is null", () => GameCrypto.AESEncrypt([], "key", "vector")),
            ("dt key is null", () => GameCrypto.AESEncrypt(data, "key", "")),
            ("dt file is null", () => GameCrypto.DESEncrypt("", "12345678")),
            ("dt key is null", () => GameCrypto.DESEncrypt("a", "")),
            ("密钥必须为8位", () => GameCrypto.DESDecrypt(data, "1234567")),
            ("密钥必须为5-16位", () => GameCrypto.RC2Encrypt("a", "1234")),
            ("dt file is null", () => GameCrypto.MD5Encrypt("")),
        ];
        // Assert.Throws wants exactly ArgumentException, not a subclass, and a parameter name
        // would be appended to the message and break the comparison.
        foreach (var (message, call) in refused)
            Assert.Equal(message, Assert.Throws<ArgumentException>(call).Message);
        // Asking for more letters than there are returns the whole text. The checksum exceeds
        // 65535, so it must not be cut to 16 bits.
        Assert.Equal(("", "ab", 73029u),
            (GameCrypto.GetStringByLength("ab", 0), GameCrypto.GetStringByLength("ab", 3), GameCrypto.CRC("abc")));
    }
}
