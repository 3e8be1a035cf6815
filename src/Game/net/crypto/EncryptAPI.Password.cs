using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace ClientNet.Common;

/// <summary>Encrypts the password for the login.</summary>
public static partial class EncryptAPI
{
    private const int Block = 16;

    /// <summary>32 bytes: the digest of the password, its first half encrypted with the key that the server knows too.</summary>
    public static byte[] EncPassword(string password)
    {
        ArgumentException.ThrowIfNullOrEmpty(password);
        var field = Encoding.ASCII.GetBytes(MD5Encrypt(password));
        AESEncrypt_ECB16(field, Encoding.UTF8.GetBytes(BuildKeys.Get("LOGIN_KEY")), field);
        return field;
    }

    /// <summary>Encrypts one block of 16 bytes. A shorter one is filled up with zeros.</summary>
    public static int AESEncrypt_ECB16(byte[] toEncrypt, byte[] key, byte[] output)
    {
        using var aes = CreateAes(key);
        return CopyBlock(aes.EncryptEcb(PadToBlock(toEncrypt), PaddingMode.None), output);
    }

    private static Aes CreateAes(byte[] key)
    {
        var aes = Aes.Create();
        aes.Key = PadToBlock(key);
        return aes;
    }

    private static byte[] PadToBlock(byte[] bytes)
    {
        var block = new byte[Block];
        bytes.AsSpan(0, Math.Min(bytes.Length, Block)).CopyTo(block);
        return block;
    }

    private static int CopyBlock(byte[] block, Span<byte> output)
    {
        block.AsSpan(0, Math.Min(Block, output.Length)).CopyTo(output);
        return Block;
    }
}
