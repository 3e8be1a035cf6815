using Com.Res;
using Game.Core;

namespace Game.App;

/// <summary>Texts that the web service sends.</summary>
public static class WebTexts
{
    /// <summary>Asks for a text. The answer is null when none came, which is also logged.</summary>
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
