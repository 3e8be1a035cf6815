using System.Globalization;
using TableTool;

namespace Benchmarks;

/// <summary>
/// What each creature does in a minute of fixed luck, a line each: a change that is not meant for it leaves its line as it was.
/// </summary>
public static class DeedBench
{
    /// <summary>Plays one creature.</summary>
    public const string Player = "deed-player";

    /// <param name="only">Creatures by number; all of them when there is none.</param>
    public static void Run(int[] only)
    {
        CreatureBench.Begin([]);
        var creatures = CreatureBench.Choose(only, [.. CreatureBench.FindAll()]);
        var lines = creatures.AsParallel().AsOrdered().WithDegreeOfParallelism(Environment.ProcessorCount)
            .SelectMany(static creature => Crew.Ask(Player, $"{creature}"));
        foreach (var line in lines)
            Console.WriteLine(string.Join("  ", line));
    }

    public static void Tell([IdOf("Character_Char")] int creature)
    {
        var errors = new HashSet<string>();
        CreatureBench.Begin(errors);
        var duel = new Duel(creature, "walks");
        duel.Fight();
        var name = LocalModelManager.Instance.Soldier_soldier.GetBeanById(creature)?.Notes;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{creature} {name}\twalked {duel.Walked:F0}\tshots {duel.Shots}\ttook {duel.Life}\t")
            + string.Join(' ', [.. duel.Aims, .. errors]));
    }
}
