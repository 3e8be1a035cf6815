using Battles;
using Engine;

namespace Benchmarks;

/// <summary>
/// Fights each way to fight after each other one, which was won, lost or left at open doors, and tells what is not as it is in a fresh
/// game when the next battle begins.
/// </summary>
public static class CampaignBench
{
    public const string Player = "player-of-battles";

    /// <param name="chosen">Names of ways to fight; none for all.</param>
    /// <returns>1 when something was left behind.</returns>
    public static int Run(string[] chosen)
    {
        var modes = Names();
        var pairs = 0;
        var faults = 0;
        Parallel.ForEach(
            from first in Chosen() from ending in Enum.GetNames<Ending>() select (first, ending),
            new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            run =>
            {
                foreach (var told in Crew.Ask([Player, run.first, run.ending]))
                    if (told is ["pairs", var count])
                    {
                        Interlocked.Add(ref pairs, int.Parse(count));
                    }
                    else
                    {
                        Interlocked.Increment(ref faults);
                        Console.WriteLine(string.Join(' ', told));
                    }
            });
        Console.WriteLine($"{pairs} battles after another one, {faults} faults");
        return faults > 0 ? 1 : 0;

        string[] Chosen() => modes.Intersect(chosen, StringComparer.OrdinalIgnoreCase).ToArray() is { Length: > 0 } named ? named : modes;
    }

    /// <summary>The names of all ways to fight.</summary>
    public static string[] Names()
    {
        TableBench.Start();
        string[] names = [.. Mode.All().Select(static mode => mode.Name)];
        Singletons.Reset();
        return names;
    }

    /// <summary>
    /// Fights one of them, ends it so, and begins another; and this again until all that follow in the list have had their turn.
    /// </summary>
    public static void Fight(string first, Ending ending)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        var server = WholeGame.StartAlike(folder);
        try
        {
            WholeGame.Do($"{WholeGame.ComeHome}\nclose CreateName\nrun 0.5");
            var me = server.Game.Players.Values.Single().Character!;
            Mode.Open(me, server.Game);
            server.Game.Characters.NoteChanges(me);
            var modes = Mode.All().SkipWhile(mode => mode.Name != first).ToList();
            StartAgain(static () => { });
            WholeGame.Do(Campaign.LogIn);
            var campaign = new Campaign(folder, () => server.Game, WholeGame.Do, StartAgain);
            var pairs = 0;
            campaign.Begin(modes[0]);
            foreach (var other in modes)
            {
                Go(modes[0], other);
                if (other != modes[0])
                    Go(other, modes[0]);
            }

            Console.WriteLine($"pairs\t{pairs}");

            void Go(Mode from, Mode to)
            {
                pairs++;
                foreach (var fault in campaign.GoOn(ending, to))
                    Console.WriteLine($"{from} {ending}, then {to}: {fault.ReplaceLineEndings(" ")}");
            }
        }
        finally
        {
            server.Dispose();
            Singletons.Reset();
            Directory.Delete(folder, recursive: true);
        }

        void StartAgain(Action between)
        {
            server.Dispose();
            Singletons.Reset();
            between();
            server = WholeGame.StartAlike(folder);
        }
    }
}
