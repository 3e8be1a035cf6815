using System.Diagnostics;

namespace Benchmarks;

/// <summary>
/// Kills the game at any moment, and afterwards harms its files. Whatever the player has seen as his own is still there when he
/// comes back.
/// </summary>
public static class KillBench
{
    public const string Player = "killed";

    private const int SideBySide = 6;
    private const double Longest = 4;

    /// <summary>Spreads the moments so that none lies near another.</summary>
    private const double Golden = 0.618034;

    private static readonly Func<byte[], byte[]>[] harms = [static _ => [], static all => all[..(all.Length / 2)], Flip];

    private static int faults;

    /// <param name="kills">How often the game is killed.</param>
    /// <returns>How often something was lost.</returns>
    public static int Run(int kills)
    {
        var told = 0;
        Parallel.For(0, SideBySide, new() { MaxDegreeOfParallelism = SideBySide }, part =>
        {
            var folder = Directory.CreateTempSubdirectory("mirel-kill-");
            (int Number, long Diamonds)? last = null;
            for (var i = part; i < kills; i += SideBySide)
            {
                last = Play(folder.FullName, last, $"kill {i}", TimeSpan.FromSeconds(0.2 + i * Golden % 1 * Longest));
                if (Interlocked.Increment(ref told) % 100 == 0)
                    Console.WriteLine($"{told} kills, {faults} faults");
            }

            if (part == 0)
                Harm(folder, last);
            folder.Delete(recursive: true);
        });
        Console.WriteLine($"{told} kills and every file harmed: {faults} faults");
        return faults;
    }

    /// <summary>Each file in turn is missing, empty, cut or damaged.</summary>
    private static void Harm(DirectoryInfo folder, (int, long)? last)
    {
        foreach (var file in folder.GetFiles("*", SearchOption.AllDirectories))
            for (var harm = -1; harm < harms.Length; harm++)
            {
                var copy = Directory.CreateTempSubdirectory("mirel-harm-");
                foreach (var each in folder.GetFiles("*", SearchOption.AllDirectories))
                {
                    var path = Path.Combine(copy.FullName, Path.GetRelativePath(folder.FullName, each.FullName));
                    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                    if (each.FullName != file.FullName)
                        each.CopyTo(path);
                    else if (harm >= 0)
                        File.WriteAllBytes(path, harms[harm](File.ReadAllBytes(each.FullName)));
                }

                Play(copy.FullName, last, $"{file.Name}, harm {harm}", time: null);
                copy.Delete(recursive: true);
            }
    }

    /// <summary>Plays for a time, or until the player is home, and compares what he finds with what he had.</summary>
    private static (int, long)? Play(string folder, (int Number, long Diamonds)? last, string what, TimeSpan? time)
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Path.Combine(AppContext.BaseDirectory, "Benchmarks.dll"), Player, folder])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        var errors = game.StandardError.ReadToEndAsync();
        using var end = time is { } length ? new Timer(_ => game.Kill(), null, length, Timeout.InfiniteTimeSpan) : null;
        var isFirst = true;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is not [var number, var diamonds] || !int.TryParse(number, out var names) || !long.TryParse(diamonds, out var purse))
                continue;
            // What was under way when the game was killed may have come about.
            if (isFirst && last is { } had && (names < had.Number || names > had.Number + 1 || purse != KillPlayer.Purse - KillPlayer.Price * Math.Max(0L, names - 1) && names > 0))
                Fault($"{what}: had {had.Number} names and {had.Diamonds} diamonds, found {names} and {purse}");
            (isFirst, last) = (false, (names, purse));
            if (time is null)
                game.Kill();
        }

        game.WaitForExit();
        if (game.ExitCode != 137)
            Fault($"{what}: the game ended by itself with {game.ExitCode}. {errors.Result}");
        return last;
    }

    private static void Fault(string words)
    {
        Interlocked.Increment(ref faults);
        Console.WriteLine(words);
    }

    private static byte[] Flip(byte[] all)
    {
        for (var i = 0; i < all.Length; i += 97)
            all[i] ^= 0x55;
        return all;
    }
}
