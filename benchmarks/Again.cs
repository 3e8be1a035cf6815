using System.Diagnostics;

namespace Benchmarks;

/// <summary>Another process of this program, for what has to play alone.</summary>
public static class Again
{
    public static Process Start(params ReadOnlySpan<string> words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [.. Program(), .. words])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        // Whoever plays for minutes collects less often, does not count how often each branch is taken, and gets out of everybody's way.
        start.Environment["DOTNET_GCgen0size"] = "0x4000000";
        start.Environment["DOTNET_TieredPGO"] = "0";
        var process = Process.Start(start)!;
        using var ownProcess = Process.GetCurrentProcess();
        if (ownProcess.PriorityClass == ProcessPriorityClass.Normal)
            process.PriorityClass = ProcessPriorityClass.BelowNormal;
        return process;
    }

    /// <summary>What the runtime needs before the words that the program gets.</summary>
    private static string[] Program() =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
}
