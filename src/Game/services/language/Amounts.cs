namespace Game.Services;

/// <summary>Numbers, times and lists as the player reads them.</summary>
public static class Amounts
{
    /// <summary>The short form of an amount, such as 1.2M. It is never rounded up.</summary>
    /// <param name="decimals">The greatest number of digits after the point.</param>
    public static string Shorten(int amount, double decimals)
    {
        var (unit, suffix) = amount switch
        {
            >= 1_000_000_000 => (1e9, "B"),
            >= 1_000_000 => (1e6, "M"),
            >= 1_000 => (1e3, "K"),
            _ => (1, ""),
        };
        var stepsPerUnit = Math.Pow(10, decimals);
        return Math.Floor(amount * stepsPerUnit / unit) / stepsPerUnit + suffix;
    }

    /// <summary>A time that is left, in its two largest units.</summary>
    /// <param name="isShort">Whether to use the shorter word for hours, in languages that have one.</param>
    public static string TimeLeft(long seconds, bool isShort = false)
    {
        var span = TimeSpan.FromSeconds(seconds);
        var (form, largerPart, smallerPart) = span switch
        {
            { Days: >= 1 } => ("dh", span.Days, span.Hours),
            { Hours: >= 1 } => ("hm", span.Hours, span.Minutes),
            { Minutes: >= 1 } => ("ms", span.Minutes, span.Seconds),
            _ => ("s", span.Seconds, 0),
        };
        var id = $"倒计时_{form}{(isShort ? "_New" : "")}";
        return form == "s"
            ? LanguageManager.Instance.GetLanguageByTID(id, largerPart)
            : LanguageManager.Instance.GetLanguageByTID(id, largerPart, smallerPart);
    }

    /// <summary>A time in hours, minutes and seconds, such as 25:01:01.</summary>
    public static string Clock(long seconds) => Qel.Util.Utils.GetSecond3String(seconds);

    public static string Date(long seconds)
    {
        var date = TimeAPI.GetDateTimeBySeconds(seconds);
        return LanguageManager.Instance.GetLanguageByTID("%s1年%s2月%s3日", date.Year, date.Month, date.Day);
    }

    /// <summary>Writes entries one behind the other. A comma has a blank behind it.</summary>
    public static string List(IEnumerable<string> entries) => string.Join(ListSeparator() is "," ? ", " : ListSeparator(), entries);

    /// <summary>The sign between two entries of a list.</summary>
    public static string ListSeparator() => LanguageManager.Instance switch
    {
        { IsChinese: true } or { IsJapanese: true } => "、",
        { CurrentLanguage: LanguageIds.Thai } => " ",
        _ => ",",
    };
}
