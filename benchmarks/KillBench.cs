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

    /// <summary>Spreads the moments so that none lies near another.</summary>
    private const double Golden = 0.618034;

    /// <summary>A game that has not come home by then never will.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    private static readonly Func<byte[], byte[]?>[] harms = [static _ => null, static _ => [], static all => all[..(all.Length / 2)], Flip];

    private static int kills, faults;

    /// <summary>What the player has seen last.</summary>
    private sealed record Wealth(int Names, long Diamonds, long Gold);

    /// <returns>How often something was lost.</returns>
    public static int Run(int wanted)
    {
        Parallel.For(0, SideBySide, new() { MaxDegreeOfParallelism = SideBySide }, part =>
        {
            var folder = Directory.CreateTempSubdirectory("mirel-kill-");
            var start = Stopwatch.StartNew();
            var last = Play(folder.FullName, null, "first start", time: null);
            var home = start.Elapsed;
            if (last is null)
                return;
            // As many die on the way home as in what they do there.
            for (var i = part; i < wanted; i += SideBySide)
                last = Play(folder.FullName, last, $"kill {i}", home * 2 * (i * Golden % 1), fights: i / SideBySide % 2 == 1);
            if (part == 0)
                Harm(folder, last);
            folder.Delete(recursive: true);
        });
        Console.WriteLine($"{kills} kills, {faults} faults");
        return faults;
    }

    /// <summary>Each file in turn is missing, empty, cut or damaged.</summary>
    private static void Harm(DirectoryInfo folder, Wealth? last)
    {
        var files = folder.GetFiles("*", SearchOption.AllDirectories);
        var cases = from file in files from harm in Enumerable.Range(0, harms.Length) select (file, harm);
        Parallel.ForEach(cases, new() { MaxDegreeOfParallelism = SideBySide }, wrong =>
        {
            var copy = Directory.CreateTempSubdirectory("mirel-harm-");
            foreach (var file in files)
            {
                var path = Path.Combine(copy.FullName, Path.GetRelativePath(folder.FullName, file.FullName));
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                var bytes = File.ReadAllBytes(file.FullName);
                if ((file == wrong.file ? harms[wrong.harm](bytes) : bytes) is { } left)
                    File.WriteAllBytes(path, left);
            }

            Play(copy.FullName, last, $"{Path.GetRelativePath(folder.FullName, wrong.file.FullName)}, harm {wrong.harm}", time: null);
            copy.Delete(recursive: true);
        });
    }

    /// <summary>Plays for a time, or until the player is home, and compares what he finds with what he had.</summary>
    private static Wealth? Play(string folder, Wealth? last, string what, TimeSpan? time, bool fights = false)
    {
        using var game = Again.Start(Player, folder, $"{fights}");
        using var end = new Timer(_ => game.Kill(), null, time ?? patience, Timeout.InfiniteTimeSpan);
        var isHome = false;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is not [var names, var diamonds, var gold] || !int.TryParse(names, out var number))
                continue;
            var found = new Wealth(number, long.Parse(diamonds), long.Parse(gold));
            if (!isHome && last is not null && !IsKept(last, found))
                Fault($"{what}: had {last}, found {found}");
            (isHome, last) = (true, found);
            if (time is null)
                game.Kill();
        }

        game.WaitForExit();
        if (game.ExitCode != 137)
            Fault($"{what}: the game ended by itself with {game.ExitCode}.");
        else if (time is null && !isHome)
            Fault($"{what}: the player never came home.");
        if (Interlocked.Increment(ref kills) % 100 == 0)
            Console.WriteLine($"{kills} kills, {faults} faults");
        return last;
    }

    /// <summary>What was under way when the game was killed may have come about: one name more, which is paid. Battles only give.</summary>
    private static bool IsKept(Wealth had, Wealth found) => found.Names >= had.Names && found.Names <= had.Names + 1 && found.Gold >= had.Gold
        && (had.Names == 0 || found.Diamonds >= had.Diamonds - KillPlayer.Price * (found.Names - had.Names));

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
