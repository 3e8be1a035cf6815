namespace Qel.Util;

/// <summary>Lists as table cells hold them: [1,2] and ["a","b"].</summary>
public static partial class Utils
{
    private const string WrongFormat = "数据格式错误";

    public static int[]? ParseStringToInt(string? input) => ParseNumbers(input, int.Parse, logPrefix: input);

    public static float[]? ParseStringToFloat(string? input) => ParseNumbers(input, ValueHelper.ConvertFloatParse);

    public static string[]? ParseStringToString(string? input) =>
        ReadInner(input, logPrefix: input)?.Split("\",\"", StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What stands inside the brackets, and inside the quotes if there are any; a text without brackets stays as it is.</summary>
    public static string RemoveStringBracket(string input) => TryRemoveBrackets(input, out var inner) ? inner : input;

    /// <param name="logPrefix">Stands before the error in the log when the input is no list.</param>
    private static T[]? ParseNumbers<T>(string? input, Func<string, T> parse, string? logPrefix = "")
    {
        if (ReadInner(input, logPrefix) is not { } inner)
            return null;
        return inner.Length == 0 ? [] : Array.ConvertAll(inner.Split(','), piece => parse(piece));
    }

    /// <summary>
    /// The inside of a list: empty for an empty one, null when there is no list, which is an error unless the cell is empty.
    /// </summary>
    private static string? ReadInner(string? input, string? logPrefix)
    {
        if (string.IsNullOrEmpty(input))
            return null;
        if (TryRemoveBrackets(input, out var inner))
            return inner;
        if (input == "[]")
            return "";
        Debug.LogError(logPrefix + WrongFormat);
        return null;
    }

    private static bool TryRemoveBrackets(string input, out string inner)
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
