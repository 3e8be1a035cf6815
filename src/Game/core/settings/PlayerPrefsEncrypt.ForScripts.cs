/*
 * Carries unsigned, long and float values through the encrypted settings as text. A setter formats
 * its number and hands it to SetString; a getter lets Read parse the decrypted text, and gives the
 * default when the name is missing or the text does not parse.
 */
using System.Globalization;

namespace Game.Core;

public static partial class PlayerPrefsEncrypt
{
    public static void SetUInt(string key, uint val) => SetString(key, val.ToString());

    public static uint GetUInt(string key, uint defaultValue = 0) => Read(key, defaultValue, NumberStyles.Integer);

    public static void SetULong(string key, ulong val) => SetString(key, val.ToString());

    public static ulong GetULong(string key, ulong defaultValue = 0) => Read(key, defaultValue, NumberStyles.Integer);

    /// <summary>Written without an exponent, which older versions cannot read.</summary>
    public static void SetFloat(string key, float val) => SetString(key, ((double)val).ToString("0.#########"));

    public static float GetFloat(string key, float defaultValue = 0) => Read(key, defaultValue, NumberStyles.Number);

    /// <summary>Removes every setting, those too that are stored openly.</summary>
    public static void DeleteAll() => Store.DeleteAll();

    public static void Save() => Store.Save();
}
