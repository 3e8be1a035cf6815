using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Net;

/// <summary>What stands in addresses and in the heads of answers.</summary>
public sealed partial class CHttp
{
    /// <summary>An address in its pieces. A server's name alone stands for its first page.</summary>
    public static void ParseURL(string szServerURL, out string szServerIP, out string szObj, out int nPort)
    {
        var rest = szServerURL[(IsSecret(szServerURL) ? 8 : szServerURL.StartsWith("http://", StringComparison.OrdinalIgnoreCase) ? 7 : 0)..];
        var slash = rest.IndexOf('/');
        (szServerIP, szObj) = slash < 0 ? (rest, "/index.htm") : (rest[..slash], rest[slash..]);
        nPort = IsSecret(szServerURL) ? 443 : 80;
        if (szServerIP.LastIndexOf(':') is > 0 and var colon && int.TryParse(szServerIP[(colon + 1)..], CultureInfo.InvariantCulture, out var port))
            (szServerIP, nPort) = (szServerIP[..colon], port);
    }

    /// <summary>The status in the first line.</summary>
    public static int GetErroIDFormAnswerMsg(string szAnswer) => (int)Number(Digits().Match(szAnswer, Math.Min(8, szAnswer.Length)).Value);

    /// <summary>How many bytes come, and how many the whole file has.</summary>
    public static bool AnlyseFileLengthFromAnswer(string szAnswer, out long nDownSize, out long nFileSize)
    {
        nDownSize = Number(Length().Match(szAnswer).Groups[1].Value);
        nFileSize = Whole().Match(szAnswer) is { Success: true } whole ? Number(whole.Groups[1].Value) : nDownSize;
        return true;
    }

    /// <summary>Only the characters from one to another.</summary>
    public static string DelOut(string szText, char chLow, char chHig) => string.Concat(szText.Where(c => c >= chLow && c <= chHig));

    private static bool IsSecret(string url) => url.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    private static long Number(string digits) => long.TryParse(digits, CultureInfo.InvariantCulture, out var number) ? number : 0;

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();

    [GeneratedRegex("Content-Length[^0-9\r\n]*([0-9]+)")]
    private static partial Regex Length();

    [GeneratedRegex("Content-Range[^\r\n]*/([0-9]*)")]
    private static partial Regex Whole();
}
