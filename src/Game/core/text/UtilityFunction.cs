namespace Assets.Scripts.Utility;

/// <summary>Lists of lists as a text, "1&amp;2|3", and small helpers for texts and enumerations.</summary>
[ForScripts]
public static class UtilityFunction
{
    /// <exception cref="FormatException">A piece is no whole number.</exception>
    public static List<List<int>> AnalyticalStringValue(string text) =>
        [.. text.Split('|').Select(static group => group.Split('&').Select(int.Parse).ToList())];

    public static string AnalyticalIntValue(List<List<int>> groups) =>
        string.Join('|', groups.Select(static group => string.Join('&', group)));

    public static string ConvertSpace(string text) => text.Replace("\\n", "\n").Replace("\\t", "\t");

    /// <summary>The values of an enumeration in ascending order, but negative ones last.</summary>
    public static int[] GetEnumValues(Type type) => [.. Enum.GetValuesAsUnderlyingType(type).Cast<object>()
        .Select(static value => (int)System.Convert.ToInt64(value, null))
        .OrderBy(static value => (uint)value)];

    public static bool IsStringIDEffective(string? text) => !string.IsNullOrEmpty(text) && text != "null";
}
