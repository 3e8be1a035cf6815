namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>What the engine and the game have to say: one line each, errors on the standard error stream.</summary>
public static class Log
{
    private static LogBook Book => Singletons.Get<LogBook>();

    public static void Info(string text) => Book.Write(LogLevel.Info, text);

    public static void Warning(string text) => Book.Write(LogLevel.Warning, text);

    public static void Error(string text, Exception? cause = null) => Book.Write(LogLevel.Error, text, cause);

    /// <summary>Logs a text only the first time, for what would otherwise be said in every frame.</summary>
    public static void ErrorOnce(string text)
    {
        if (Book.TryRemember(text))
            Book.Write(LogLevel.Error, text);
    }
}

/// <summary>Passes each line to the console and to whoever listens (the upload of errors, a test).</summary>
public sealed class LogBook
{
    private readonly HashSet<string> loggedTexts = [];

    /// <summary>Called on the thread that logs.</summary>
    public event Action<LogLevel, string>? Written;

    /// <summary>Called like <see cref="Written"/>, but with the text and its exception apart from each other.</summary>
    public event Action<LogLevel, string, Exception?>? Reported;

    /// <summary>The lowest level that the console shows.</summary>
    public LogLevel ConsoleLevel { get; set; } = LogLevel.Info;

    public void Write(LogLevel level, string text, Exception? cause = null)
    {
        var line = LineOf(text, cause);
        if (level >= ConsoleLevel)
            Print(level, line);
        Written?.Invoke(level, line);
        Reported?.Invoke(level, text, cause);
    }

    /// <summary>Remembers a text; false when it had been given before.</summary>
    public bool TryRemember(string text)
    {
        lock (loggedTexts)
            return loggedTexts.Add(text);
    }

    private static string LineOf(string text, Exception? cause)
    {
        if (cause is null)
            return text;
        return text.Length > 0 ? $"{text}: {cause}" : cause.ToString();
    }

    private static void Print(LogLevel level, string line)
    {
        try
        {
            (level == LogLevel.Info ? System.Console.Out : System.Console.Error).WriteLine(line);
        }
        catch (IOException)
        {
            // The console may have been closed. That must not end the game.
        }
    }
}
