using System.Diagnostics;
using Game.Core;

/// <summary>
/// Sends errors to the makers of the game, each text once. It listens to everything that is logged, also by the engine.
/// </summary>
public sealed class LogUpload
{
    /// <summary>With this <see cref="DebugVal"/> texts that were sent before are sent again.</summary>
    private const int SendRepeatedTexts = 15;

    private readonly Lock gate = new();
    private readonly HashSet<int> sentTexts = [];
    private (LogLevel Level, string Text, string? Trace) last;
    private string? lastMessage;
    private bool isListening;

    public string logName { get; set; } = "";
    public string RunVersion { get; set; } = "";
    public string AccName { get; set; } = "";
    public string? logURL { get; set; }

    public bool postLog { get; set; }
    public bool postWarning { get; set; }
    public bool postExeption { get; set; } = true;
    public bool postError { get; set; } = true;
    public bool openStacktrace { get; set; } = true;
    public bool useDebug { get; set; } = true;

    public int DebugVal { get; set; }
    public int MainThreadID { get; set; } = -1;

    /// <summary>Remembers a message. False when the one before was the same.</summary>
    internal bool TryRemember(string message)
    {
        lock (gate)
        {
            if (lastMessage == message)
                return false;
            lastMessage = message;
            return true;
        }
    }

    internal void Listen()
    {
        if (isListening)
            return;
        isListening = true;
        Singletons.Get<LogBook>().Reported += OnLogMessageReceived;
    }

    private void OnLogMessageReceived(LogLevel level, string text, Exception? cause)
    {
        var (isWanted, kind) = level switch
        {
            LogLevel.Error when cause is not null => (postExeption, "Exception"),
            LogLevel.Error => (postError, "Error"),
            LogLevel.Warning => (postWarning, "Warning"),
            _ => (postLog, "Log"),
        };
        var message = Describe(text, cause);
        isWanted &= !string.IsNullOrEmpty(logURL);
        // Finding out where it was said takes long, so only what is sent pays for it.
        var trace = isWanted ? cause?.StackTrace ?? new StackTrace(skipFrames: 3).ToString() : null;
        lock (gate)
        {
            if (last == (level, message, trace))
                return;
            last = (level, message, trace);
        }

        if (isWanted && Environment.CurrentManagedThreadId == MainThreadID)
            Send($"{kind}: {message} stacktrace: {(openStacktrace ? trace : "")}", withDevice: level == LogLevel.Error);
    }

    private static string Describe(string text, Exception? cause)
    {
        if (cause is null)
            return text;
        var reason = $"{cause.GetType().Name}: {cause.Message}";
        return text.Length > 0 ? $"{text}: {reason}" : reason;
    }

    private void Send(string text, bool withDevice)
    {
        if (!sentTexts.Add((int)EncryptAPI.CRC(text)) && DebugVal != SendRepeatedTexts)
            return;
        var device = Singletons.Get<Device>();
        var form = new List<KeyValuePair<string, string>>
        {
            FormField("fn", logName),
            FormField("deviceName", device.Name),
            FormField("ver", RunVersion),
        };
        if (withDevice)
        {
            form.Add(FormField("deviceModel", device.Model));
            form.Add(FormField("operatingSystem", device.OperatingSystem));
            form.Add(FormField("graphicsDeviceName", device.GraphicsName));
        }

        form.Add(FormField("logMsg", text));
        form.Add(FormField("acc", AccName));
        // A report that cannot be sent must not be reported in its turn.
        Singletons.Get<WebAccess>().PostAndForget(logURL!, form);
    }

    private static KeyValuePair<string, string> FormField(string name, string value) => new(name, value + "\n");
}
