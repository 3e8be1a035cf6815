using System.Diagnostics;

namespace Benchmarks;

/// <summary>The game in a process of its own, as ./play starts it, but driven by steps.</summary>
public static class DrivenGame
{
    /// <param name="draws">Otherwise there is no display, and no memory for its pictures.</param>
    /// <returns>What it has said.</returns>
    public static string Play(string steps, bool draws = true, params ReadOnlySpan<string> words)
    {
        var start = new ProcessStartInfo("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Mirel.dll"), "--headless", "--size", "720x1280", "--drive", "-", .. words])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        };
        start.Environment["GLIBC_TUNABLES"] = "glibc.malloc.hugetlb=1";
        if (!draws)
            start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var game = Process.Start(start)!;
        // Windows that open without a reason say so.
        var complaints = game.StandardError.ReadToEndAsync();
        game.StandardInput.Write(steps);
        game.StandardInput.Close();
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode == 0 ? said : throw new InvalidOperationException(complaints.Result.TrimEnd().Split('\n')[^1]);
    }
}
