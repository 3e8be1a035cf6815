/// <summary>What reports say about this device and its player, and which lines are written.</summary>
public static partial class Debug
{
    /// <summary>The name that reports give this device.</summary>
    public static string logName { get => State.logName; set => State.logName = value; }

    /// <summary>The version of the game that sends a report.</summary>
    public static string RunVersion { get => State.RunVersion; set => State.RunVersion = value; }

    /// <summary>The account of the last login.</summary>
    public static string AccName { get => State.AccName; set => State.AccName = value; }

    /// <summary>Where reports go.</summary>
    public static string? logURL { get => State.logURL; set => State.logURL = value; }

    public static bool postLog { get => State.postLog; set => State.postLog = value; }

    public static bool postWarning { get => State.postWarning; set => State.postWarning = value; }

    /// <summary>Whether reports say where in the code it happened.</summary>
    public static bool openStacktrace { get => State.openStacktrace; set => State.openStacktrace = value; }

    /// <summary>Whether the client's own lines are written at all.</summary>
    public static bool useDebug { get => State.useDebug; set => State.useDebug = value; }

    /// <summary>Called once, on the main thread: only its lines are reported.</summary>
    public static void Init(bool openDebug, bool openTrace, bool postServer, string postLogUrl)
    {
        State.MainThreadID = Environment.CurrentManagedThreadId;
        logURL = postLogUrl;
        useDebug = openDebug;
        openStacktrace = openTrace;
        if (postServer)
            State.Listen();
    }

    /// <summary>Chooses what is logged, as the sum of 1 for lines, 2 for warnings and 4 for assertions; 0 for nothing.</summary>
    public static void SetLogTypeEx(int debugValue)
    {
        State.DebugVal = debugValue;
        SetLogType((debugValue & 1) != 0, (debugValue & 2) != 0, (debugValue & 4) != 0);
    }

    public static void SetLogType(bool postsLines, bool postsWarnings, bool postsAssertions)
    {
        postLog = postsLines;
        postWarning = postsWarnings;
        useDebug = postsLines || postsWarnings || postsAssertions;
    }

    public static void SetAccName(string accName) => AccName = accName;
}
