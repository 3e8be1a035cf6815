using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Com.Res;

/// <summary>Digests and plain codings of texts. Digests are upper-case digits, and null for an empty text.</summary>
public static partial class PassWordHelper
{
    [ForScripts]
    public static bool IsEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);

    public static string Base64(string source) => Convert.ToBase64String(Encoding.UTF8.GetBytes(source));
}
