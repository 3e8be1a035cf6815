/*
 * Checks the encryption and checksum helpers against known values and by reading back what they
 * wrote. Client and server must agree on these bytes, so a changed result here means that the two
 * no longer understand each other.
 */
using System.Security.Cryptography;
using System.Text;

namespace Net.Tests;

public sealed class CipherTests
{
    [Fact]
    public void The_password_travels_as_half_of_its_digest_and_an_encrypted_half()
    {
        var digest = "5F4DCC3B5AA765D61D8327DEB882CF99";
        var field = EncryptAPI.EncPassword("password");
        // Bytes 16 to 31 are the second half of the digest as plain ASCII. Bytes 0 to 15 replace
        // the first half, and the same password gives the same field again.
        Assert.Equal(digest[16..], Encoding.ASCII.GetString(field, 16, 16));
        Assert.NotEqual(digest[..16], Encoding.ASCII.GetString(field, 0, 16));
        Assert.Equal(field, EncryptAPI.EncPassword("password"));
    }

    [Fact]
    public void One_block_is_encrypted_as_the_standard_says()
    {
        var block = new byte[16];
        EncryptAPI.AESEncrypt_ECB16(Convert.FromHexString("00112233445566778899AABBCCDDEEFF"),
            Convert.FromHexString("000102030405060708090A0B0C0D0E0F"), block);
        Assert.Equal("69C4E0D86A7B0430D8CDB78070B4C55A", Convert.ToHexString(block));
        // Input and output are the same array here, so decryption has to work in place.
        EncryptAPI.AESDecrypt_ECB16(block, Convert.FromHexString("000102030405060708090A0B0C0D0E0F"), block, block.Length);
        Assert.Equal("00112233445566778899AABBCCDDEEFF", Convert.ToHexString(block));
    }

    [Fact]
    public void Texts_are_encrypted_and_read_back_with_the_same_words_only()
    {
        var hidden = EncryptAPI.AESEncrypt("héllo", "key", "vector");
        Assert.Equal("héllo", EncryptAPI.AESDecrypt(hidden, "key", "vector"));
        // A wrong key ends in an exception and not in a damaged text.
        Assert.Throws<CryptographicException>(() => EncryptAPI.AESDecrypt(hidden, "other", "vector"));
        // The byte form, written as Base64, can be read by the text form, so both use the same
        // encryption.
        Assert.Equal("a", EncryptAPI.AESDecrypt(Convert.ToBase64String(EncryptAPI.AESEncrypt("a"u8.ToArray(), "key", "")), "key", ""));
        Assert.Equal("dt key is null", Assert.Throws<ArgumentException>(() => EncryptAPI.AESEncrypt("a", "", "vector")).Message);
    }

    [Fact]
    public void Checksums_are_those_of_the_server()
    {
        // The numbers fit a start of -1 and, for each character, times 33 plus its low byte: 64,
        // then 2210, then 73029. The second argument limits the length, and an empty text gives 0.
        Assert.Equal((73029u, 2210u, 12u, 0u), (EncryptAPI.CRC("abc"), EncryptAPI.CRC("abc", 2), EncryptAPI.CRC("中"), EncryptAPI.CRC("")));
        Assert.NotEqual(EncryptAPI.CRC([1, 2, 3, 4], 4), EncryptAPI.CRC([4, 3, 2, 1], 4));
        // A byte below 16 is written without a leading zero, so a tab is 9 and not 09.
        Assert.Equal(("616263", "61,62,63", "9", "d6d0"),
            (ByteHelper.ToHex("abc", "utf-8", false), ByteHelper.ToHex("abc", "utf-8", true), ByteHelper.ToHex("\t", "utf-8", false),
                ByteHelper.ToHex("中", "gb2312", false)));
    }
}
