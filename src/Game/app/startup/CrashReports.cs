using Engine;

namespace Game.App;

/// <summary>Brings errors that nobody caught into the log, which sends them to the makers of the game.</summary>
public sealed class CrashReports : IDisposable
{
    private bool isOn;

    /// <summary>Begins to listen; the id tells which game it is.</summary>
    public void Init(string appId)
    {
        if (isOn)
            return;
        isOn = true;
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
        TaskScheduler.UnobservedTaskException += OnLostTask;
        Debug.Log($"Errors that nobody catches are reported for {appId}.");
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnCrash;
        TaskScheduler.UnobservedTaskException -= OnLostTask;
    }

    private static void OnCrash(object sender, UnhandledExceptionEventArgs e) => Report(e.ExceptionObject as Exception);

    private static void OnLostTask(object? sender, UnobservedTaskExceptionEventArgs e) => Report(e.Exception);

    private static void Report(Exception? e) => Singletons.Get<LogBook>().Write(LogLevel.Error, "Nobody caught this", e);
}
