using System.Security.Cryptography;
using System.Text;
using Game.Core;

namespace ClientNet.Common;

/// <summary>The ciphers with short keys that older texts were written with, and plain Base64. New texts use AES.</summary>
public static partial class EncryptAPI
{
    private const string DesKeyRule = "密钥必须为8位";

    internal static DES Des(string key)
    {
        if (key.Length != 8)
            throw new ArgumentException(DesKeyRule);
        var des = DES.Create();
        (des.Key, des.IV) = (Encoding.UTF8.GetBytes(key), Vector());
        return des;
    }

    private static byte[] Vector() => Encoding.UTF8.GetBytes(BuildKeys.Get("SHORT_VECTOR"));
}
