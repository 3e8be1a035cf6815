/*
 * Converts loosely typed values and texts to numbers, enum names and indexes, colours and vectors.
 * The number readers and Get answer a failed parse or conversion with a default, and the enum
 * lookups report by their result whether there is a match. Colours and vectors share ReadParts,
 * which throws a FormatException when parts are missing or are no numbers.
 */
using System.Globalization;
using System.Numerics;

namespace Utility;

/// <summary>Converts values to other types. One that cannot be converted gives the type's default, mostly with a line in the log.</summary>
[ForScripts]
public static class Convert
{
    /// <summary>
    /// Gives 0 for null and for unreadable text without a line in the log, unlike ToFloat and
    /// ToUlong.
    /// </summary>
    public static int ToInt(string? text) => int.TryParse(text, out var value) ? value : 0;

    public static float ToFloat(string text)
    {
        // The word "FALSE" passes without a warning and returns what ConvertFloat left in the
        // value.
        if (ValueHelper.ConvertFloat(text, out var value) || text == "FALSE")
            return value;
        Debug.LogWarning(text + "Can't Convert to float!");
        return 0;
    }

    public static ulong ToUlong(string text)
    {
        if (!ulong.TryParse(text, out var value))
            Debug.LogWarning(text + "Can't Convert to int!");
        // A failed TryParse has set the value to 0, so that is what follows the warning.
        return value;
    }

    /// <param name="value">A name, or a whole number of any size.</param>
    public static bool IsEnumDefined(Type type, object value) =>
        value is string name ? Enum.IsDefined(type, name) : Enum.GetName(type, value) is not null;

    public static bool TryGetIndexByEnum(Type type, string name, out int index)
    {
        var isDefined = Enum.IsDefined(type, name);
        // Names are matched with their case. An enum may itself have a member of -1, so the
        // result, not the index, tells whether the name exists.
        index = isDefined ? System.Convert.ToInt32(Enum.Parse(type, name), CultureInfo.InvariantCulture) : -1;
        return isDefined;
    }

    public static bool TryGetEnumByIndex(Type type, int index, out string name)
    {
        name = Enum.GetName(type, index) ?? "";
        return name.Length > 0;
    }

    /// <summary>Reads "RGBA(1.000, 0.500, 0.000, 1.000)", and a colour as it writes itself.</summary>
    public static Color GetColor(object value)
    {
        if (value is DBNull)
            return Color.White;
        // The colour's own notation is tried first; what it refuses is read as four numbers, red,
        // green, blue and alpha.
        if (Color.TryParse(value.ToString(), out var written))
            return written;
        var color = GetVector4(value);
        return new(color.X, color.Y, color.Z, color.W);
    }

    public static Vector2 GetVector2(object value) => value is DBNull ? default : new(ReadParts(value, 2));

    public static Vector3 GetVector3(object? value) => value is null ? default : new(ReadParts(value, 3));

    public static Vector4 GetVector4(object value) => value is DBNull ? default : new(ReadParts(value, 4));

    /// <summary>Converts a value to any type.</summary>
    public static T? Get<T>(object? value)
    {
        // DBNull gives the default silently, while null is logged as an error.
        if (value is DBNull)
            return default;
        if (value is null)
        {
            Debug.LogError($"Try convert unknow type ! {TypeCode.Empty} => {Type.GetTypeCode(typeof(T))}");
            return default;
        }

        try
        {
            // Texts are read by the current culture, so the decimal sign depends on the machine's
            // settings. "300" as a byte overflows, is logged and gives 0; exceptions of other
            // kinds reach the caller.
            return (T)System.Convert.ChangeType(value, typeof(T), CultureInfo.CurrentCulture);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            Debug.LogException(e);
            return default;
        }
    }

    /// <summary>Reads "(1, 2)", and "&lt;1, 2&gt;" as vectors write themselves.</summary>
    private static float[] ReadParts(object value, int count)
    {
        // "(1, 2)" is cut into "(1" and " 2)", and trimming leaves 1 and 2. Parts beyond the count
        // are ignored, so "(1, 2, 3)" read for two gives 1 and 2.
        var pieces = value.ToString()!.Replace("RGBA", "").Split(',');
        return pieces.Length < count
            ? throw new FormatException($"'{value}' has too few parts.")
            : [.. pieces.Take(count).Select(static piece => float.Parse(piece.Trim(' ', '(', ')', '<', '>'), CultureInfo.CurrentCulture))];
    }
}
