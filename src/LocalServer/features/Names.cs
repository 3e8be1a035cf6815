using System.Globalization;

namespace LocalServer;

/// <summary>What a character may be called.</summary>
internal static class Names
{
    /// <summary>Bytes of UTF-8, as the client counts them.</summary>
    private const int Longest = 79;

    /// <summary>Refuses a name that no character may have, and returns any other.</summary>
    public static string Check(string name) => IsAllowed(name)
        ? name
        : throw new Refusal(RefusalCode.Name, "the name is empty, too long, or holds signs that no name may hold");

    public static bool IsAllowed(string? name) => name is { Length: > 0 }
        && System.Text.Encoding.UTF8.GetByteCount(name) <= Longest && name == name.Trim()
        && !name.Any(c => char.IsControl(c) || c is '\uFFFD' or '<' or '>' or '|') && name.Any(IsSeen);

    /// <summary>Some letters and signs are blank by themselves.</summary>
    private static bool IsSeen(char c) => char.GetUnicodeCategory(c) is not (UnicodeCategory.Format
        or UnicodeCategory.SpaceSeparator or UnicodeCategory.NonSpacingMark)
        && c is not ('\u115F' or '\u1160' or '\u2800' or '\u3164' or '\uFFA0');
}
