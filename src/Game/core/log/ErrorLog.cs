using System.Collections;
using System.Diagnostics;

/// <summary>
/// Keeps the last error, for whoever looks at the object that carries it. What is logged while the game starts does not count.
/// </summary>
public sealed class ErrorLog : Component
{
    private const float StartSeconds = 5.5f;

    private readonly int ownThread = Environment.CurrentManagedThreadId;

    [ForScripts]
    public string message { get; private set; } = "";

    protected override void Start() => Routines.Run(Listen(), this);

    protected override void OnDisable() => Singletons.Get<LogBook>().Reported -= OnReported;

    private IEnumerator Listen()
    {
        yield return StartSeconds;
        if (IsRunning)
            Singletons.Get<LogBook>().Reported += OnReported;
    }

    private void OnReported(LogLevel level, string condition, Exception? cause)
    {
        if (Environment.CurrentManagedThreadId != ownThread || level == LogLevel.Warning)
            return;
        if (level != LogLevel.Error)
        {
            message = "";
            return;
        }
        var kind = cause is null ? "Error" : "Exception";
        var trace = cause?.StackTrace ?? new StackTrace(skipFrames: 2).ToString();
        message = $"      receive an {kind} log,condition={condition},stackTrace={trace}";
    }
}
