using Engine;

namespace Desktop;

/// <summary>Keeps all that the game says while it runs. The console shows only what is wrong.</summary>
public sealed class LogFile : IDisposable
{
    private readonly StreamWriter? writer;

    public LogFile(string path)
    {
        try
        {
            writer = new(path) { AutoFlush = true };
            Singletons.Get<LogBook>().Written += Write;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no log: {e.Message}");
        }
    }

    public void Dispose()
    {
        if (writer is null)
            return;
        Singletons.Get<LogBook>().Written -= Write;
        RunSafely(writer.Dispose);
    }

    private void Write(LogLevel level, string line) => RunSafely(() => writer!.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level,-7} {line}"));

    /// <summary>Neither a full disk nor a line that comes after the file was closed may end the game.</summary>
    private void RunSafely(Action write)
    {
        try
        {
            lock (writer!)
                write();
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
        }
    }
}
