using System.Diagnostics;

namespace Benchmarks;

/// <summary>Another process of this program, for what has to play alone.</summary>
public static class Again
{
    public static Process Start(params ReadOnlySpan<string> words) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [.. Program(), .. words]) { RedirectStandardOutput = true })!;

    /// <summary>What the runtime needs before the words that the program gets.</summary>
    private static string[] Program() => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
}
