using Com.Res;
using Game.Core;

namespace Game.App;

/// <summary>Texts that the web service sends.</summary>
public static class WebTexts
{
    /// <summary>Asks for a text. The answer is null when none came, which is also logged.</summary>
    /// <param name="canBeEmpty">Whether an empty text is an answer, too, and nothing to be logged.</param>
    public static long Fetch(string url, Action<string?> onAnswer, bool canBeEmpty = false) =>
        Loader.Instance.StartLoad(url, (_, answer) => onAnswer(Read(answer, canBeEmpty)));

    /// <inheritdoc cref="Fetch"/>
    public static string? Read(WebRequest answer, bool canBeEmpty = false)
    {
        // The query tells who plays, so it stays out of the log.
        var page = answer.Url.Split('?')[0];
        if (answer.Error.Length > 0)
        {
            Debug.LogWarning($"www is error!{answer.Error} {page}");
            return null;
        }

        var text = answer.Text.Trim();
        if (text.Length == 0 && !canBeEmpty)
            Debug.LogWarning("www data is null!" + page);
        return text;
    }
}
