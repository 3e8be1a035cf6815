using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Game.Core;

/// <summary>
/// The player's settings in a form that cannot be read or edited in their file: names as digests, values encrypted.
/// A value that was stored as something else, or spoilt, reads as the default.
/// </summary>
public static partial class PlayerPrefsEncrypt
{
    private const int BlockBytes = 16;

    private static SettingsStore Store => Singletons.Get<SettingsStore>();

    private static SettingsCipher Cipher => Singletons.Get<SettingsCipher>();

    public static void SetInt(string key, int value) => SetString(key, value.ToString());

    public static int GetInt(string key, int defaultValue = 0) => Read(key, defaultValue, NumberStyles.Integer);

    public static void SetLong(string key, long value) => SetString(key, value.ToString());

    public static long GetLong(string key, long defaultValue = 0) => Read(key, defaultValue, NumberStyles.Integer);

    public static void SetBool(string key, bool value) => SetString(key, value.ToString());

    public static bool GetBool(string key, bool defaultValue = false) => bool.TryParse(GetString(key), out var flag) ? flag : defaultValue;

    public static void SetString(string key, string value) => Store.Set(GetHash(key), Encrypt(value));

    public static string GetString(string key, string defaultValue = "")
    {
        var hash = GetHash(key);
        return Store.Has(hash) ? Decrypt(Store.GetString(hash)) ?? defaultValue : defaultValue;
    }

    public static bool HasKey(string key) => Store.Has(GetHash(key));

    public static void DeleteKey(string key) => Store.Delete(GetHash(key));

    private static T Read<T>(string key, T defaultValue, NumberStyles style) where T : System.Numerics.INumber<T> =>
        T.TryParse(GetString(key), style, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    private static string GetHash(string key) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(key)));

    private static string Encrypt(string text)
    {
        // The last block is filled with zeros; a text that fills its blocks gets none.
        var plain = Encoding.UTF8.GetBytes(text);
        Array.Resize(ref plain, (plain.Length + BlockBytes - 1) / BlockBytes * BlockBytes);
        return Convert.ToBase64String(Cipher.Aes.EncryptCbc(plain, Cipher.Vector, PaddingMode.None));
    }

    private static string? Decrypt(string stored)
    {
        try
        {
            var plain = Cipher.Aes.DecryptCbc(Convert.FromBase64String(stored), Cipher.Vector, PaddingMode.None);
            return Encoding.UTF8.GetString(plain).TrimEnd('\0');
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Debug.LogErrorOnce($"A stored setting is spoilt and reads as its default: {e.Message}");
            return null;
        }
    }
}

/// <summary>What the settings are encrypted with. Another key cannot read what an installed game has stored.</summary>
public sealed class SettingsCipher : IDisposable
{
    public SettingsCipher()
    {
        Aes = Aes.Create();
        Aes.Key = Encoding.UTF8.GetBytes(BuildKeys.Get("SETTINGS_KEY"));
        Vector = Convert.FromBase64String(BuildKeys.Get("SETTINGS_VECTOR"));
    }

    public Aes Aes { get; }

    public byte[] Vector { get; }

    public void Dispose() => Aes.Dispose();
}
