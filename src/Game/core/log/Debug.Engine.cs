using System.Numerics;
using Engine.Models;

/// <summary>What the engine offers to those who look for a fault. All but the two questions is silent with the log.</summary>
public static partial class Debug
{
    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>Whether the terminal that the game was started from shows the log.</summary>
    public static bool developerConsoleVisible
    {
        get => Book.Console <= LogLevel.Error;
        set => Book.Console = value ? LogLevel.Info : LogLevel.Error + 1;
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
        line.SceneObject.Destroy(Math.Max(duration, GameTime.Frame));
    }

    public static void DrawRay(Vector3 start, Vector3 dir, Color? color = null, float duration = 0) => DrawLine(start, start + dir, color, duration);

    /// <summary>Assertions are switched off: whatever the condition, the game goes on without a word.</summary>
    public static void Assert(bool condition, object? message = null)
    {
    }

    /// <inheritdoc cref="Assert"/>
    public static void AssertFormat(bool condition, string format, params object?[] args)
    {
    }
}
