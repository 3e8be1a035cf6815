using ClientLogic;
using Engine;
using Ordeals;
using TableTool;

namespace Benchmarks;

/// <summary>
/// What each creature does in a minute of game time to who stands still, who walks aside, and who stands behind a stone. Foes fight
/// against a hero who takes everything and does nothing, pets and helpers against such a monster. Foes have to leave time to step aside,
/// and to shoot where the arrows at their feet point.
/// Then they are held, stunned, frightened and changed in each step of their plans, and have to go on. The skills of elites have to leave
/// time, too.
/// </summary>
public static class CreatureBench
{
    /// <summary>Measures some creatures in a process of its own.</summary>
    public const string Part = "creature-part";

    private const int Together = 5;

    /// <summary>So far over a head, which nods, a shot still touches it.</summary>
    private const float Touches = 1.1f;

    /// <summary>What five shots take. Nobody could avoid more in one moment.</summary>
    private const int MostAtOnce = 550;

    /// <summary>More of one kind say nothing new.</summary>
    private const int MostFaults = 5;

    /// <summary>The type of the skills that elites have, and a flower who can carry them.</summary>
    private const int EliteSkill = 20, Carrier = 3003;

    private static readonly string[] preys = ["stands", "walks", "hides"];

    /// <param name="only">Creatures and skills of elites by number; all of them when there is none.</param>
    public static void Run(int[] only)
    {
        Begin([]);
        int[] all = [.. FindAll(), .. LocalModelManager.Instance.Skill_skill.GetSkillListByType(EliteSkill)];
        var creatures = Choose(only, all);
        var lines = new List<string[]>();
        Parallel.ForEach(creatures.Chunk(Together), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            using var process = Again.Start([Part, .. part.Select(static id => $"{id}")]);
            while (process.StandardOutput.ReadLine() is { } line)
                lock (lines)
                    lines.Add(line.Split('\t'));
        });
        lines = [.. lines.OrderBy(static line => int.Parse(line[0]))];
        var wrong = lines.Where(static line => line[2] != "").ToList();
        Console.WriteLine($"{wrong.Count} of {lines.Count} creatures and skills of elites are not as they should be.");
        foreach (var line in wrong)
            Console.WriteLine($"{line[1],-32}{line[2]}");
        Console.WriteLine($"\n{"",-32}{string.Concat(preys.Select(static prey => $"who {prey,-24}"))}");
        Console.WriteLine(
            $"{"creature",-32}{string.Concat(preys.Select(static _ => $"{"attacks",7} {"shots",5} {"hits",5} {"life",6}   "))}with what");
        foreach (var line in lines.Where(static line => line[3] != ""))
            Console.WriteLine($"{line[1],-32}{line[3]}");
    }

    public static void Measure(IEnumerable<int> creatures)
    {
        Begin([]);
        var hindrances = Hindrance.FindAll();
        var monsters = Ordeal.Monsters().ToHashSet();
        foreach (var creature in creatures)
        {
            var errors = new HashSet<string>();
            Begin(errors);
            if (LocalModelManager.Instance.Skill_skill.GetBeanById(creature) is { SkillType: EliteSkill } skill)
            {
                var tooFast = new Sidestep(Carrier, skill.SkillID).FindHurried();
                Console.WriteLine($"{creature}\t{creature} {skill.SkillName}\t{string.Join("; ", tooFast.Concat(errors))}\t");
                continue;
            }

            var duels = preys.Select(prey => new Duel(creature, prey)).ToList();
            foreach (var duel in duels)
                duel.Fight();
            var stopped = monsters.Contains(creature) ? new Ordeal(creature).Undergo(hindrances).Take(MostFaults).ToArray() : [];
            var hurried = monsters.Contains(creature) ? new Sidestep(creature).FindHurried() : [];
            var name = LocalModelManager.Instance.Soldier_soldier.GetBeanById(creature)?.Notes;
            var faults = string.Join("; ", Judge(duels[0], duels[1], duels[2]).Concat(hurried).Concat(stopped).Concat(errors));
            var means = string.Join(", ", duels.SelectMany(static duel => duel.Means).Distinct().Order());
            Console.WriteLine($"{creature}\t{creature} {name}\t{faults}\t{string.Concat(duels)}{means}");
        }
    }

    /// <summary>Those that were asked for, or all. Says which of them nobody is.</summary>
    public static int[] Choose(int[] only, int[] all)
    {
        foreach (var id in only.Except(all))
            Console.WriteLine($"{id} is no creature.");
        return only.Length > 0 ? [.. only.Intersect(all)] : all;
    }

    /// <summary>All but heroes.</summary>
    public static IEnumerable<int> FindAll() => LocalModelManager.Instance.Character_Char.GetAllBeans()
        .Where(static row => row.TypeID != Duel.Hero).Select(static row => row.CharID);

    /// <summary>A new game, with its tables.</summary>
    /// <param name="errors">What it reports.</param>
    public static void Begin(HashSet<string> errors)
    {
        Singletons.Reset();
        Desktop.Catalogues.Register();
        var log = Singletons.Get<LogBook>();
        log.ConsoleLevel = LogLevel.Error + 1;
        log.Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add(text.ReplaceLineEndings(" "));
        };
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            Singletons.Get<GameLoop>().RunFrame();
    }

    private static IEnumerable<string> Judge(Duel stands, Duel walks, Duel hides)
    {
        // Who has nothing but its body may rush about as it likes, and meet somebody by chance.
        if (stands.Life + hides.Life == 0 && !stands.IsHarmless && (stands.Shots > 0 || walks.Life == 0))
            yield return "takes nothing from who stands still";
        if (!walks.IsFriend && walks.Met * 2 > walks.Thrown)
            yield return $"hits who walks with {walks.Met} of {walks.Thrown}";
        var overhead = Math.Max(stands.Overhead, walks.Overhead);
        if (!stands.IsFriend && overhead > Touches)
            yield return $"hits with a shot that flies {overhead:F1} over the head";
        foreach (var weapon in stands.Astray.Union(walks.Astray))
            yield return $"shoots with weapon {weapon} elsewhere than its arrows point";
        var atOnce = Math.Max(stands.AtOnce, walks.AtOnce);
        if (!stands.IsFriend && atOnce > MostAtOnce)
            yield return $"takes {atOnce} in one moment";
    }
}
