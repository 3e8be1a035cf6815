using System.Diagnostics;

namespace Benchmarks;

/// <summary>
/// Kills the game at any moment, and afterwards harms its files. Whatever the player has seen as his own is still there when he
/// comes back.
/// </summary>
public static class KillBench
{
    public const string Player = "killed";

    /// <summary>Others work on the same machine.</summary>
    private const int SideBySide = 3;

    /// <summary>Spreads the moments so that none lies near another.</summary>
    private const double Golden = 0.618034;

    /// <summary>A game that has not come home by then never will.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    private static readonly Func<byte[], byte[]?>[] harms = [static _ => null, static _ => [], static all => all[..(all.Length / 2)], Flip];

    private static int kills, plays, faults;

    /// <summary>What the player has seen last.</summary>
    private sealed record Wealth(int Names, long Diamonds, long Gold);

    /// <returns>How often something was lost.</returns>
    public static int Run(int wanted)
    {
        Parallel.For(0, SideBySide, new() { MaxDegreeOfParallelism = SideBySide }, part =>
        {
            var folder = Directory.CreateTempSubdirectory("mirel-kill-");
            var start = Stopwatch.StartNew();
            var last = Play(folder.FullName, null, "first start");
            var home = start.Elapsed;
            if (last is null)
                return;
            // As many die on the way home as in what they do there, which is to take names or to fight.
            for (var i = part; i < wanted; i += SideBySide)
            {
                var moment = home * (i * Golden % 1);
                var round = i / SideBySide;
                var diesOnTheWay = round % 4 < 2;
                last = Play(folder.FullName, last, $"kill {i}", diesOnTheWay ? moment : null, moment, fights: round % 2 == 1);
            }

            if (part == 0)
            {
                Harm(folder, last);
                Interlocked.Add(ref faults, PairBench.Run(folder.FullName));
            }

            folder.Delete(recursive: true);
        });
        Tell();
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
                var left = file == wrong.file ? harms[wrong.harm](bytes) : bytes;
                if (left is not null)
                    File.WriteAllBytes(path, left);
            }

            Play(copy.FullName, last, $"{Path.GetRelativePath(folder.FullName, wrong.file.FullName)}, harm {wrong.harm}");
            copy.Delete(recursive: true);
        });
    }

    /// <summary>Plays until the game is killed, and compares what the player finds with what he had.</summary>
    /// <param name="untilKill">So long after the start; without it the player comes home first.</param>
    /// <param name="stay">So long he is at home then.</param>
    private static Wealth? Play(string folder, Wealth? last, string occasion,
        TimeSpan? untilKill = null, TimeSpan stay = default, bool fights = false)
    {
        using var game = Again.Start(Player, folder, $"{fights}");
        using var end = new Timer(_ => game.Kill(), null, untilKill ?? patience, Timeout.InfiniteTimeSpan);
        var isHome = false;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is not [var names, var diamonds, var gold] || !int.TryParse(names, out var number))
                continue;
            var found = new Wealth(number, long.Parse(diamonds), long.Parse(gold));
            if (!isHome && last is not null && !IsKept(last, found))
                Fault($"{occasion}: had {last}, found {found}");
            if (!isHome && untilKill is null)
                end.Change(stay, Timeout.InfiniteTimeSpan);
            isHome = true;
            last = found;
        }

        game.WaitForExit();
        if (game.ExitCode != 137)
            Fault($"{occasion}: the game ended by itself with {game.ExitCode}.");
        else if (untilKill is null && !isHome)
            Fault($"{occasion}: the player never came home.");
        if (isHome)
            Interlocked.Increment(ref plays);
        if (Interlocked.Increment(ref kills) % 100 == 0)
            Tell();
        return last;
    }

    /// <summary>What was under way when the game was killed may have come about: one name more, which is paid. Battles only give.</summary>
    private static bool IsKept(Wealth had, Wealth found)
    {
        var newNames = found.Names - had.Names;
        if (newNames is not (0 or 1) || found.Gold < had.Gold)
            return false;
        return had.Names == 0 || found.Diamonds >= had.Diamonds - KillPlayer.Price * newNames;
    }

    private static void Tell() => Console.WriteLine($"{kills} kills, {plays} of them at home, {faults} faults");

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
