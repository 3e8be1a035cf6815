using System.Numerics;
using Engine.Models;

public static partial class Debug
{
    public static void Log(object? message, SceneObject? context) => Write(LogLevel.Info, message, context);

    public static void LogFormat(SceneObject? context, string format, params object?[] args) =>
        Format(LogLevel.Info, context, format, args);

    public static void LogWarning(params object?[] args) => Write(LogLevel.Warning, args);

    /// <summary>Says the same thing once, as long as nothing else is said in this way.</summary>
    public static void LogWarning(string message, SceneObject? context) => WriteNew(LogLevel.Warning, message, context);

    public static void LogWarningFormat(SceneObject? context, string format, params object?[] args) =>
        Format(LogLevel.Warning, context, format, args);

    public static void LogError(params object?[] args) => Write(LogLevel.Error, args);

    /// <inheritdoc cref="LogWarning(string, SceneObject?)"/>
    public static void LogError(string message, SceneObject? context) => WriteNew(LogLevel.Error, message, context);

    public static void LogErrorFormat(SceneObject? context, string format, params object?[] args) =>
        Format(LogLevel.Error, context, format, args);

    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;

#endif

    /// <summary>Whether the terminal that the game was started from shows the log.</summary>
    public static bool developerConsoleVisible
    {
        get => Book.ConsoleLevel <= LogLevel.Error;
        set => Book.ConsoleLevel = value ? LogLevel.Info : LogLevel.Error + 1;
    }

    public static void ClearDeveloperConsole()
    {
        if (useDebug && !Console.IsOutputRedirected)
            Console.Clear();
    }

    /// <summary>Stops in the debugger, where one is attached.</summary>
    public static void Break()
    {
        if (useDebug && System.Diagnostics.Debugger.IsAttached)
            System.Diagnostics.Debugger.Break();
    }

    public static void DebugBreak() => Break();

    /// <summary>Shows a line in the battle for some seconds, or for this picture.</summary>
    public static void DrawLine(Vector3 start, Vector3 end, Color? color = null, float duration = 0)
    {
        if (!useDebug)
            return;
        var line = new SceneObject("debug line").AddComponent<Polyline>();
        line.Color = color ?? Color.White;
        line.Set(start, end);
        line.SceneObject.Destroy(Math.Max(duration, GameTime.FrameSeconds));
    }

    public static void DrawRay(Vector3 start, Vector3 dir, Color? color = null, float duration = 0) =>
        DrawLine(start, start + dir, color, duration);

    /// <summary>Assertions are switched off: whatever the condition, the game goes on without a word.</summary>
    public static void Assert(bool condition, object? message = null)
    {
    }

    /// <inheritdoc cref="Assert"/>
    public static void AssertFormat(bool condition, string format, params object?[] args)
    {
    }

    public static bool postExeption { get => State.postExeption; set => State.postExeption = value; }

    public static bool postError { get => State.postError; set => State.postError = value; }

    /// <summary>The server's wish what to write and report; 15 reports repeated texts again.</summary>
    public static int DebugVal => State.DebugVal;

    private static void WriteNew(LogLevel level, string message, SceneObject? context)
    {
        if (useDebug && State.RememberNew(message))
            Book.Write(level, WithPath(message, context));
    }
}
