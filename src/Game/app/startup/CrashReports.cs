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

    private static void OnCrash(object sender, UnhandledExceptionEventArgs e) =>
        Singletons.Get<LogBook>().Write(LogLevel.Error, "Nobody caught this", e.ExceptionObject as Exception);

    /// <summary>Something went wrong in the background, and the game went on without it.</summary>
    private static void OnLostTask(object? sender, UnobservedTaskExceptionEventArgs e) =>
        Singletons.Get<LogBook>().Write(LogLevel.Warning, "Nobody waited for this", e.Exception);
}
