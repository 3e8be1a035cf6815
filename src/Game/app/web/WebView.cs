using System.Text.Json;

namespace Game.App;

/// <summary>
/// A web page inside the game. This class is for platforms that cannot show one: it opens the address in the browser, which runs no
/// scripts and reports nothing back. Other platforms replace it by a class of their own.
/// </summary>
public class WebView
{
    /// <summary>Called with the address when a page begins to load.</summary>
    public Action<string>? OnPageStarted { get; set; }

    /// <summary>Called with the status of the answer, and the address.</summary>
    public Action<int, string>? OnPageFinished { get; set; }

    /// <summary>Called with a code and a message.</summary>
    public Action<int, string>? OnPageErrorReceived { get; set; }

    public Action<int>? OnKeyCodeReceived { get; set; }

    /// <summary>Called with what the page says to the game.</summary>
    public Action<Message>? OnMessageReceived { get; set; }

    /// <summary>Asked when the page wants to close. Returns whether it may.</summary>
    public Func<bool>? OnShouldClose { get; set; }

    public virtual bool IsActive => false;

    /// <param name="seconds">How long it takes to appear.</param>
    public virtual void Show(float seconds)
    {
    }

    public virtual void Load(string url)
    {
        OnPageStarted?.Invoke(url);
        WebPages.Open(url);
    }

    /// <param name="onResult">Called with the script's result; null when the page could not run the script.</param>
    public virtual void EvaluateJavaScript(string script, Action<Result?> onResult) => onResult(null);

    public virtual void CleanCache()
    {
    }

    /// <summary>
    /// The script that calls a function of the page. Its argument is quoted, so it can never be read as a part of the script.
    /// </summary>
    public static string BuildCall(string function, string argument) => $"{function}({JsonSerializer.Serialize(argument)});";

    /// <param name="Raw">The whole message as it came.</param>
    public sealed record Message(string Raw, string Path, IReadOnlyDictionary<string, string> Args);

    public sealed record Result(string Identifier, string ResultCode, string Data);
}
