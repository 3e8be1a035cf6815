/// <summary>
/// Writes the client's own lines into the log, as long as <see cref="useDebug"/> is set. The engine reports without it, and
/// <see cref="LogUpload"/> sends the errors of both to the makers of the game.
/// </summary>
public static partial class Debug
{
    private static LogUpload State => Singletons.Get<LogUpload>();

    private static LogBook Book => Singletons.Get<LogBook>();

    public static void Log(object? message) => Write(LogLevel.Info, message);

    [ForScripts]
    public static void Log(params object?[] args) => Write(LogLevel.Info, args);

    public static void LogFormat(string format, params object?[] args) => Format(LogLevel.Info, context: null, format, args);

    public static void LogFormat(Color color, string format, params object?[] args) => LogFormat($"<color={color}>{format}</color>", args);

    public static void LogWarning(object? message) => Write(LogLevel.Warning, message);

    public static void LogWarningFormat(string format, params object?[] args) => Format(LogLevel.Warning, context: null, format, args);

    public static void LogError(object? message) => Write(LogLevel.Error, message);

    public static void LogErrorFormat(string format, params object?[] args) => Format(LogLevel.Error, context: null, format, args);

    /// <summary>Logs an error together with its cause.</summary>
    public static void LogError(string message, Exception cause)
    {
        if (useDebug)
            Book.Write(LogLevel.Error, message, cause);
    }

    /// <summary>Logs the same error only once: for what would else be logged in every frame.</summary>
    public static void LogErrorOnce(string message)
    {
        if (useDebug && Book.TryRemember(message))
            Book.Write(LogLevel.Error, message);
    }

    public static void LogException(Exception exception, SceneObject? context = null)
    {
        if (useDebug)
            Book.Write(LogLevel.Error, WithPath(message: "", context), exception);
    }

    private static void Write(LogLevel level, object? message, SceneObject? context = null)
    {
        if (useDebug)
            Book.Write(level, WithPath(message?.ToString() ?? "", context));
    }

    private static void Write(LogLevel level, object?[] args)
    {
        if (useDebug)
            Book.Write(level, string.Concat(args));
    }

    private static void Format(LogLevel level, SceneObject? context, string format, object?[] args)
    {
        if (useDebug)
            Book.Write(level, WithPath(Qel.Util.Utils.FormatString(format, args), context));
    }

    private static string WithPath(string message, SceneObject? context) =>
        context.Exists() ? $"{message} [{context.Path}]".TrimStart() : message;
}
