using System.Globalization;

namespace LocalServer;

/// <summary>Checks the names of characters.</summary>
internal static class Names
{
    /// <summary>The length is counted in bytes of UTF-8, as the client does.</summary>
    private const int MaxBytes = 79;

    /// <summary>Refuses a name that is not allowed, and returns any other, without the spaces around it.</summary>
    public static string Check(string name)
    {
        name = name.Trim();
        return IsAllowed(name)
            ? name
            : throw new Refusal(RefusalCode.Name, "the name is empty, too long, or holds signs that no name may hold");
    }

    public static bool IsAllowed(string? name) => name is { Length: > 0 }
        && System.Text.Encoding.UTF8.GetByteCount(name) <= MaxBytes && name == name.Trim()
        && !name.Any(c => char.IsControl(c) || c is '\uFFFD' or '<' or '>' or '|') && name.Any(IsVisible);

    /// <summary>Whether a character can be seen. A name needs at least one that can.</summary>
    private static bool IsVisible(char c) => char.GetUnicodeCategory(c) is not (UnicodeCategory.Format
        or UnicodeCategory.SpaceSeparator or UnicodeCategory.NonSpacingMark)
        && c is not ('\u115F' or '\u1160' or '\u2800' or '\u3164' or '\uFFA0');
}
