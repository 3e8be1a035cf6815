namespace Qel.Util;

/// <summary>Lists as table cells hold them: [1,2] and ["a","b"].</summary>
public static partial class Utils
{
    private const string WrongFormat = "数据格式错误";

    public static int[]? ParseStringToInt(string? input) => ParseNumbers(input, int.Parse, input);

    public static float[]? ParseStringToFloat(string? input) => ParseNumbers(input, ValueHelper.ConvertFloatParse);

    public static string[]? ParseStringToString(string? input) =>
        Inner(input, input) is { } inner ? inner.Split("\",\"", StringSplitOptions.RemoveEmptyEntries) : null;

    /// <summary>What stands inside the brackets, and inside the quotes if there are any; a text without brackets stays as it is.</summary>
    public static string RemoveStringBracket(string input) => TryOpen(input, out var inner) ? inner : input;

    /// <param name="told">What the log says of an input that is no list.</param>
    private static T[]? ParseNumbers<T>(string? input, Func<string, T> parse, string? told = "")
    {
        if (Inner(input, told) is not { } inner)
            return null;
        return inner.Length == 0 ? [] : Array.ConvertAll(inner.Split(','), piece => parse(piece));
    }

    /// <summary>
    /// The inside of a list: empty for an empty one, null when there is no list, which is an error unless the cell is empty.
    /// </summary>
    private static string? Inner(string? input, string? told)
    {
        if (string.IsNullOrEmpty(input))
            return null;
        if (TryOpen(input, out var inner))
            return inner;
        if (input == "[]")
            return "";
        Debug.LogError(told + WrongFormat);
        return null;
    }

    private static bool TryOpen(string input, out string inner)
    {
        inner = input switch
        {
            ['[', '"', _, .., '"', ']'] => input[2..^2],
            ['[', _, .., ']'] => input[1..^1],
            _ => "",
        };
        return inner.Length > 0;
    }
}
