using System.Text;

namespace Game.Services;

/// <summary>Joins Arabic letters and puts a line that runs from right to left into the order in which it is drawn.</summary>
internal static class Arabic
{
    private const char Lam = 'ل';
    private const char Stretch = 'ـ';
    private const char FirstForm = '\uFE80';
    private const char FirstLamAlef = '\uFEF5';
    private const string Alefs = "آأإا";

    /// <summary>
    /// The letters in the order of their joined forms in Unicode, each followed by its number of forms: 4 (alone, last, first, middle),
    /// 2 (alone, last) or 1 (alone).
    /// </summary>
    private const string Letters = "ء1آ2أ2ؤ2إ2ئ4ا2ب4ة2ت4ث4ج4ح4خ4د2ذ2ر2ز2س4ش4ص4ض4ط4ظ4ع4غ4ف4ق4ك4ل4م4ن4ه4و2ى2ي4";

    private static readonly Dictionary<char, (char First, int Count)> forms = ReadForms();

    public static string Shape(string line) => line.Any(IsArabic) ? DisplayOrder.RightToLeft(Join(WithoutMarks(line))) : line;

    private static bool IsArabic(char c) => c is >= '\u0600' and <= '\u06FF';

    private static string WithoutMarks(string text) => string.Concat(text.Where(c => c is not (>= '\u064B' and <= '\u065F' or '\u0670')));

    private static string Join(string text)
    {
        var joined = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (!forms.TryGetValue(text[i], out var form))
            {
                joined.Append(text[i]);
                continue;
            }

            var isJoinedBefore = form.Count > 1 && i > 0 && JoinsNext(text[i - 1]);
            var alef = text[i] == Lam && i + 1 < text.Length ? Alefs.IndexOf(text[i + 1]) : -1;
            if (alef >= 0)
            {
                // Lam and alef are written as one.
                joined.Append((char)(FirstLamAlef + 2 * alef + (isJoinedBefore ? 1 : 0)));
                i++;
                continue;
            }

            var isJoinedAfter = form.Count == 4 && i + 1 < text.Length && JoinsPrevious(text[i + 1]);
            joined.Append((char)(form.First + (isJoinedAfter ? 2 : 0) + (isJoinedBefore ? 1 : 0)));
        }

        return joined.ToString();
    }

    private static bool JoinsNext(char c) => c == Stretch || (forms.TryGetValue(c, out var form) && form.Count == 4);

    private static bool JoinsPrevious(char c) => c == Stretch || (forms.TryGetValue(c, out var form) && form.Count > 1);

    private static Dictionary<char, (char, int)> ReadForms()
    {
        var letterForms = new Dictionary<char, (char, int)>();
        var nextForm = FirstForm;
        for (var i = 0; i < Letters.Length; i += 2)
        {
            var count = Letters[i + 1] - '0';
            letterForms.Add(Letters[i], (count == 1 ? Letters[i] : nextForm, count));
            nextForm += (char)count;
        }

        return letterForms;
    }
}
