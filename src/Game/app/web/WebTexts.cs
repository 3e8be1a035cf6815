using Com.Res;
using Game.Core;

namespace Game.App;

/// <summary>Texts that the web service sends.</summary>
public static class WebTexts
{
    /// <summary>Asks for a text; the answer is null when none came, and that is a line in the log.</summary>
    public static long Fetch(string url, Action<string?> onAnswer) => Loader.Instance.StartLoad(url, (_, answer) => onAnswer(Read(answer)));

    public static string? Read(WebRequest answer)
    {
        if (answer.Error.Length == 0)
            return answer.Text.Trim();
        // The query tells who plays, so it stays out of the log.
        Debug.LogWarning($"www is error!{answer.Error} {answer.Url.Split('?')[0]}");
        return null;
    }
}
