namespace Game.Services;

/// <summary>
/// The order in which the characters of a line from right to left are drawn: the rules of Unicode's Annex 9 for one paragraph
/// without embeddings. Words of other scripts and numbers keep their own direction.
/// </summary>
internal static class DisplayOrder
{
    /// <summary>The first of the private characters that stand for values. They are placed as numbers are.</summary>
    public const char FirstValue = '\uF000';

    private const string Brackets = "()[]<>{}«»";

    private enum Kind
    {
        Left,
        Right,
        Number,
        ArabicNumber,
        /// <summary>Plus and minus.</summary>
        Sign,
        /// <summary>Percent and currencies: they belong to the number beside them.</summary>
        Unit,
        /// <summary>Comma, dot and colon: they belong to a number between whose digits they stand.</summary>
        Separator,
        Neutral,
    }

    public static string RightToLeft(string line)
    {
        var kinds = Array.ConvertAll(line.ToCharArray(), KindOf);
        MarkArabicNumbers(kinds);
        JoinSeparatorsToNumbers(kinds);
        ResolveRuns(kinds, Kind.Unit, (before, after) => before == Kind.Number || after == Kind.Number ? Kind.Number : Kind.Neutral);
        JoinNumbersToForeignWords(kinds);
        ResolveRuns(kinds, Kind.Neutral, static (before, after) => before == Kind.Left && after == Kind.Left ? Kind.Left : Kind.Right);
        return Reverse(line, kinds);
    }

    private static Kind KindOf(char c) => c switch
    {
        >= '0' and <= '9' or >= FirstValue and <= '\uF8FF' => Kind.Number,
        >= '\u0660' and <= '\u0669' => Kind.ArabicNumber,
        '+' or '-' => Kind.Sign,
        '%' or '$' or '#' or '€' or '£' or '¥' or '°' or '٪' => Kind.Unit,
        ',' or '.' or ':' or '/' or '\u00A0' or '،' => Kind.Separator,
        '؍' => Kind.Neutral,
        >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' => Kind.Right,
        _ => char.IsLetter(c) ? Kind.Left : Kind.Neutral,
    };

    private static void MarkArabicNumbers(Kind[] kinds)
    {
        var isAfterArabic = false;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.Left or Kind.Right)
                isAfterArabic = kinds[i] == Kind.Right;
            else if (kinds[i] == Kind.Number && isAfterArabic)
                kinds[i] = Kind.ArabicNumber;
        }
    }

    private static void JoinSeparatorsToNumbers(Kind[] kinds)
    {
        for (var i = 1; i < kinds.Length - 1; i++)
        {
            var before = kinds[i - 1];
            if (before != kinds[i + 1])
                continue;
            var isInsideNumber = kinds[i] == Kind.Separator && before is (Kind.Number or Kind.ArabicNumber);
            var isBetweenNumbers = kinds[i] == Kind.Sign && before == Kind.Number;
            if (isInsideNumber || isBetweenNumbers)
                kinds[i] = before;
        }
    }

    private static void JoinNumbersToForeignWords(Kind[] kinds)
    {
        var isAfterForeign = false;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.Sign or Kind.Separator)
                kinds[i] = Kind.Neutral;
            else if (kinds[i] is Kind.Left or Kind.Right)
                isAfterForeign = kinds[i] == Kind.Left;
            else if (kinds[i] == Kind.Number && isAfterForeign)
                kinds[i] = Kind.Left;
        }
    }

    /// <summary>Gives each run of a kind the kind that its neighbours decide.</summary>
    private static void ResolveRuns(Kind[] kinds, Kind kind, Func<Kind, Kind, Kind> decide)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != kind)
                continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == kind)
                end++;
            var before = i > 0 ? kinds[i - 1] : Kind.Right;
            var after = end < kinds.Length ? kinds[end] : Kind.Right;
            Array.Fill(kinds, decide(before, after), i, end - i);
            i = end - 1;
        }
    }

    private static string Reverse(string line, Kind[] kinds)
    {
        var reordered = line.ToCharArray();
        for (var i = 0; i < reordered.Length; i++)
        {
            if (kinds[i] == Kind.Right)
            {
                // In a line from right to left a bracket has to open to the other side.
                var bracket = Brackets.IndexOf(reordered[i]);
                if (bracket >= 0)
                    reordered[i] = Brackets[bracket ^ 1];
                continue;
            }

            var end = i;
            while (end < reordered.Length && kinds[end] != Kind.Right)
                end++;
            Array.Reverse(reordered, i, end - i);
            i = end - 1;
        }

        Array.Reverse(reordered);
        return new(reordered);
    }
}
