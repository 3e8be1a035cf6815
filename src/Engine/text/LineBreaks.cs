namespace Engine.Fonts;

/// <summary>Where a line may end: at spaces, between Chinese or Thai characters, never before closing marks.</summary>
internal static class LineBreaks
{
    private const string ClosingMarks = "，。！？、：；）】》”’％,.!?:;)]%…";
    private const string OpeningMarks = "（【《“‘([";

    /// <summary>Whether a line may end between two characters.</summary>
    /// <param name="beforeBoth">The character before these two; 0 for none.</param>
    public static bool CanBreakBetween(int beforeBoth, int previous, int code)
    {
        if (code == ' ' || IsClosing(code) || OpeningMarks.Contains((char)previous))
            return false;
        if (previous == ' ')
        {
            var isSignedNumber = beforeBoth is '+' or '-' && IsDigit(code); // such as "+ 5"
            return !isSignedNumber;
        }

        var isUnitOfNumber = IsDigit(previous) && IsSpaceless(code); // such as "7级"
        var isNextPartOfTime = IsDigit(beforeBoth) && IsSpaceless(previous) && IsDigit(code); // such as "6时3分"
        if (isUnitOfNumber || isNextPartOfTime)
            return false;

        // These Thai vowels are written before the letter that they belong to.
        var isAfterVowel = previous is >= 0x0E40 and <= 0x0E44;
        var mayBegin = IsSpaceless(code) && !IsThaiMark(code) && !isAfterVowel;
        var mayEnd = IsSpaceless(previous) && !IsThai(previous);
        return mayBegin || mayEnd;
    }

    /// <summary>Whether a character is Arabic. Such texts come in the order of display, so their lines are filled from the end.</summary>
    public static bool IsArabic(int code) => code is >= 0x0600 and <= 0x06FF or >= 0xFB50 and <= 0xFDFF or >= 0xFE70 and <= 0xFEFF;

    public static bool IsClosing(int code) => code < char.MaxValue && ClosingMarks.Contains((char)code);

    /// <summary>Whether a character belongs to a script that has no spaces between its words.</summary>
    public static bool IsSpaceless(int code) => (code >= 0x2E80 && !IsArabic(code)) || IsThai(code);

    private static bool IsDigit(int code) => code is >= '0' and <= '9';

    private static bool IsThai(int code) => code is >= 0x0E00 and <= 0x0E7F;

    /// <summary>Whether a character is a sign above, below or behind a Thai letter, which stays with that letter.</summary>
    private static bool IsThaiMark(int code) => code is >= 0x0E30 and <= 0x0E3A or >= 0x0E45 and <= 0x0E4E;
}
