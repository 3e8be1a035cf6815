using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using ClientLogic.Common.Base;

namespace ClientLogic;

/// <summary>Converts texts to values without a table. A list needs at least one number, and can have nothing but numbers.</summary>
public sealed partial class TableConverter
{
    private static readonly char[] numberCombine = ['|', ',', ';'];

    public static bool TryConvertIntArray(string text, [NotNullWhen(true)] out int[]? array) => TryConvertArray(text, out array);

    public static bool TryConvertByteArray(string text, [NotNullWhen(true)] out byte[]? array) => TryConvertArray(text, out array);

    public static bool TryConvertUInt16Array(string text, [NotNullWhen(true)] out ushort[]? array) => TryConvertArray(text, out array);

    public static string[] CovretStringArray(string text) => text.Split(numberCombine, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Reads "(1,2.5,3)": exactly three numbers.</summary>
    [ForScripts]
    public static bool TryConvertFloat3(string text, out Float3 point)
    {
        point = default;
        var parts = text.Split([',', '(', ')'], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != 3
            || !ValueHelper.ConvertFloat(parts[0], out var x)
            || !ValueHelper.ConvertFloat(parts[1], out var y)
            || !ValueHelper.ConvertFloat(parts[2], out var z))
            return false;
        point = new(x, y, z);
        return true;
    }

    /// <summary>Reads "1" and "true", "0" and "false", with any text after them.</summary>
    [ForScripts]
    public static bool TryConvertBool(string text, out bool value) => ConfigFunction.TryConvertBool(text, out value);

    private static bool TryConvertArray<T>(string text, [NotNullWhen(true)] out T[]? array) where T : struct, INumber<T>
    {
        var parts = CovretStringArray(text);
        var numbers = new T[parts.Length];
        var fits = parts.Length > 0;
        for (var i = 0; i < parts.Length; i++)
            fits &= T.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i]);
        array = fits ? numbers : null;
        return fits;
    }
}
