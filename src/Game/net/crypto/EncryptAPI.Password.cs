using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace ClientNet.Common;

/// <summary>How the password travels in the login.</summary>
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

    /// <summary>Encrypts one block of 16 bytes. What is shorter is filled with zeros.</summary>
    public static int AESEncrypt_ECB16(byte[] toEncrypt, byte[] key, byte[] output)
    {
        using var aes = Cipher(key);
        return Put(aes.EncryptEcb(Filled(toEncrypt), PaddingMode.None), output);
    }

    /// <summary>The reverse of <see cref="AESEncrypt_ECB16"/>.</summary>
    public static int AESDecrypt_ECB16(byte[] toDecrypt, byte[] key, byte[] output, int output_size)
    {
        using var aes = Cipher(key);
        Put(aes.DecryptEcb(Filled(toDecrypt), PaddingMode.None), output.AsSpan(0, output_size));
        return output_size;
    }

    /// <summary>Reads a block that the server has encrypted; 0 when that fails.</summary>
    public static int DECOther(byte[] msg, int msg_size, byte[] output, int output_size)
    {
        try
        {
            return AESDecrypt_ECB16(msg, Encoding.UTF8.GetBytes(BuildKeys.Get("REPLY_KEY")), output, output_size);
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException or InvalidOperationException or NullReferenceException)
        {
            return 0;
        }
    }

    private static Aes Cipher(byte[] key)
    {
        var aes = Aes.Create();
        aes.Key = Filled(key);
        return aes;
    }

    private static byte[] Filled(byte[] bytes)
    {
        var block = new byte[Block];
        bytes.AsSpan(0, Math.Min(bytes.Length, Block)).CopyTo(block);
        return block;
    }

    private static int Put(byte[] block, Span<byte> output)
    {
        block.AsSpan(0, Math.Min(Block, output.Length)).CopyTo(output);
        return Block;
    }
}
