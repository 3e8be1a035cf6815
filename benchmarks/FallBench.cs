using Battles;
using Engine;

namespace Benchmarks;

/// <summary>
/// A hero falls in each of the last moments of his battle, and shortly after it, in each mode in which he can get up again: what he pays
/// for, he gets, and nobody pays for what is decided.
/// </summary>
public static class FallBench
{
    public const string Player = "player-who-falls";

    /// <summary>Frames that one process tries.</summary>
    private const int Part = 50;

    /// <param name="step">Every how many frames he falls.</param>
    /// <param name="chosen">Parts of the names of ends; none for all.</param>
    /// <returns>How often something was taken from him.</returns>
    public static int Run(int step, string[] chosen)
    {
        var falls = 0;
        var faults = 0;
        Parallel.ForEach(
            from name in Names()
            where chosen is [] || Array.Exists(chosen, word => name.Contains(word, StringComparison.OrdinalIgnoreCase))
            from first in Enumerable.Range(0, (LastMoments.Before + LastMoments.After) / Part)
            select (name, first: first * Part - LastMoments.Before),
            new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            part =>
            {
                foreach (var told in Crew.Ask(Player, part.name, $"{part.first}", $"{step}"))
                    if (told is ["falls", var count])
                    {
                        Interlocked.Add(ref falls, int.Parse(count));
                    }
                    else
                    {
                        Interlocked.Increment(ref faults);
                        Console.WriteLine(string.Join(' ', told));
                    }
            });
        Console.WriteLine($"{falls} falls, {faults} faults");
        return faults;
    }

    /// <summary>Falls in one frame after the other, each in a battle of its own.</summary>
    public static void Fall(string name, int first, int step)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        WholeGame.MakePlayer(folder, LastMoments.Prepare);
        using (var server = WholeGame.StartAlike(folder))
        {
            WholeGame.Do(Campaign.LogIn);
            var hero = new LastMoments(new(folder, () => server.Game, WholeGame.Do, static _ => { }), WholeGame.Do);
            var finale = Finale.All().First(finale => $"{finale}" == name);
            var falls = 0;
            for (var frame = first; frame < first + Part; frame += step)
            {
                falls++;
                if (hero.Fall(finale, frame) is { } fault)
                    Console.WriteLine($"{name}\tframe {frame}\t{fault}");
            }

            Console.WriteLine($"falls\t{falls}");
        }

        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }

    private static string[] Names()
    {
        TableBench.Start();
        string[] names = [.. Finale.All().Select(static finale => $"{finale}")];
        Singletons.Reset();
        return names;
    }
}
