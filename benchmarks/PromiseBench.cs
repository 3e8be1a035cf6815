using System.Text.RegularExpressions;
using ClientLogic.Data;
using Desktop;
using Game.Services;
using TableTool;

namespace Benchmarks;

/// <summary>Whether each skill changes something that its text says: a minute with it, held against a minute without it.</summary>
public static partial class PromiseBench
{
    /// <summary>Plays some skills in a process of its own.</summary>
    public const string Part = "promise-part";

    private const int Seeds = 4, Elite = 20, Burden = 9;

    /// <summary>What two fights differ by when a skill did nothing but draw a number, and what even then stays the same.</summary>
    private const double Chance = 0.04, Steady = 0.002;

    /// <summary>An archer, two who come close, one of the undead, and a boss.</summary>
    private static readonly SkillRing ring = new([3003, 3001, 3025, 3001, 5001], 12 * SkillRing.Second, luck: 30);

    /// <summary>One gift of each kind: what others make better.</summary>
    private static readonly int[] arsenal =
    [
        1000023, 1000024, 1000200, 1000201, 1000202, 1000205, 1000206, 1000207, 1000304, 1000307, 1000308,
        1000314, 1000316, 1000500, 1000502, 1000601, 1000606, 1000611, 1000613, 1000700, 1000704,
        1000707, 1000800, 1000805, 1000811, 1000919, 1001100, 1001102, 1001103, 1001104, 1013, 1014, 9000373,
    ];

    /// <summary>What no minute on open ground can show, and where it shows.</summary>
    private static readonly (string Place, int[] Skills)[] elsewhere =
    [
        ("when he would fall", [1000305, 1001036, 1021010, 9003003, 1008000]),
        ("when he taps twice", [9003101, 9003102, 9003103, 9003104, 9003105, 9003106, 9003107, 9003108, 9003109, 9003110]),
        ("between fights",
            [1054, 1000311, 1000812, 9000070, 9000100, 9000310, 9000340, 9000430, 9000431,
                9000552, 9002001, 9002007, 9002008, 9002011, 9002013, 9900005, 9900006, 9900009]),
        ("in rooms of a kind", [1007, 9000390, 9004011, 9004049, 9002014]),
        ("in who comes and what is dropped", [9000090, 9002004, 9002006, 9900007]),
        ("in enemies who freeze, frighten or miss him, are dazed, or have shields",
            [1053, 1059, 1003011, 1009000, 1009567, 1009576, 1009583, 1009592]),
        ("when a boss hits him", [1009579]),
        ("in enemies who fall to a certain shot, or unhurt", [1022, 1008600, 4100003, 4100006, 4100012, 4200011, 9800004]),
        ("in longer fights", [9004019, 9004021, 9004025, 9004033, 9004065]),
        ("in what lies there to be picked up", [1002001, 1002002, 1002003, 1002004, 1002012, 1002014, 1002020, 1009620]),
        ("in the gods who taught him, and the sets that he wears", [1002006, 1002007, 1009619]),
        ("in the pets that he brings", [1062, 1083, 1009573]),
        ("in what one hears", [1004300]),
        ("with the console", [9000202]),
    ];

    private static readonly Dictionary<string, List<SkillFight>> before = [];

    /// <summary>What a word promises, and how a fight shows it.</summary>
    private static readonly (string Promise, Regex Words, Func<SkillFight, SkillFight, bool> IsKept)[] promises =
    [
        ("hits", Hits(),
            static (with, without) => Differ(with.Damage, without.Damage)
                || with.Sources.Any(source => Differ(source.Value, without.Sources.GetValueOrDefault(source.Key)))),
        ("safety", Safety(), static (with, without) => Differ(with.Lost, without.Lost)),
        ("healing", Healing(), static (with, without) => with.Healed > without.Healed + 0.01),
        ("speed", Speed(), static (with, without) => Differ(with.Pace, without.Pace, Steady)),
        ("hindrance", Hindrance(), static (with, without) => Differ(with.FoePace, without.FoePace, Steady)),
        ("weakness", Weakness(), static (with, without) => Differ(with.FoeStrength, without.FoeStrength, Steady)),
    ];

    /// <param name="only">Skills by number; all that a player can get when there is none.</param>
    public static void Run(int[] only)
    {
        SkillRing.Begin(1);
        var rows = LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Where(static row => row.SkillType is not (Elite or Burden) && !row.IsHidden);
        int[] skills = only.Length > 0
            ? only
            : [.. rows.Select(static row => row.SkillID).Except(elsewhere.SelectMany(static entry => entry.Skills))];
        // Those that build on the same skills are held against the same hero, whom one process plays once.
        var parts = skills.GroupBy(static id => string.Join(' ', First(id))).OrderByDescending(static group => group.Count())
            .SelectMany(static group => group.Chunk(12)).ToList();
        var kept = 0;
        var broken = 0;
        Parallel.ForEach(parts, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            using var process = Again.Start([Part, .. part.Select(static id => $"{id}")]);
            while (process.StandardOutput.ReadLine() is { } line)
                if (line == "kept")
                    Interlocked.Increment(ref kept);
                else
                {
                    Interlocked.Increment(ref broken);
                    Console.WriteLine(line);
                }
        });
        Console.WriteLine($"{kept} skills change what they say, {broken} do not.");
        foreach (var (occasion, some) in elsewhere)
            Console.WriteLine($"Shows only {occasion}: {string.Join(", ", some)}");
    }

    public static void Measure(IEnumerable<int> skills)
    {
        foreach (var skill in skills)
        {
            SkillRing.Begin(1);
            Languages.Choose("EN");
            var row = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)!;
            var first = First(skill);
            var text = LanguageManager.Instance.GetSkillContent(skill);
            var (with, without) = Play(skill, first);
            var promised = Array.FindAll(promises, promise => promise.Words.IsMatch(text));
            var changed = Array.FindAll(promises,
                promise => with.Zip(without).Count(pair => promise.IsKept(pair.First, pair.Second)) > Seeds / 2);
            var isKept = HasNumbers(with, without)
                || (promised is [] ? changed : promised).Intersect(changed).Any() || Improves(skill, first);
            Console.WriteLine(isKept
                ? "kept"
                : $"{skill,8} {row.SkillName}: \"{text}\" promises {Names(promised)}; changed: {Names(changed)}");
        }
    }

    private static (List<SkillFight> With, List<SkillFight> Without) Play(int skill, int[] first)
    {
        var weapon = Outfit.WeaponFor([.. first, skill]);
        // Things give their skills before a run begins.
        int[] skills = Outfit.IsOfAThing(skill) ? [skill, .. first] : [.. first, skill];
        return (Fight(weapon, skills), FightOnce(weapon, first));
    }

    private static List<SkillFight> Fight(DItem? weapon, int[] skills) =>
        [.. Enumerable.Range(1, Seeds).Select(seed => ring.Play(seed, Seeds, weapon, skills))];

    private static List<SkillFight> FightOnce(DItem? weapon, int[] skills)
    {
        var key = $"{weapon?.ItemID} {string.Join(' ', skills)}";
        return before.TryGetValue(key, out var fights) ? fights : before[key] = Fight(weapon, skills);
    }

    private static bool HasNumbers(List<SkillFight> with, List<SkillFight> without) =>
        with.Zip(without).Any(static pair => !pair.First.Sheet.SequenceEqual(pair.Second.Sheet));

    /// <summary>
    /// Whether it makes something of others better. Two fights that are the same to the last number show that it does not.
    /// </summary>
    private static bool Improves(int skill, int[] first)
    {
        int[] others = [.. arsenal.Except(first).Where(other => other != skill)];
        var weapon = Outfit.WeaponFor([.. first, skill]);
        // Some look at what is learned later.
        var with = Fight(weapon, [.. first, skill, .. others]);
        var without = FightOnce(weapon, [.. first, .. others]);
        return with.Zip(without).Any(static pair => (pair.First.Damage, pair.First.Lost) != (pair.Second.Damage, pair.Second.Lost));
    }

    private static string Names((string Promise, Regex, Func<SkillFight, SkillFight, bool>)[] some) =>
        some is [] ? "nothing" : string.Join(", ", some.Select(static check => check.Promise));

    private static bool Differ(double with, double without, double chance = Chance) =>
        Math.Abs(with - without) > chance * Math.Max(with, without);

    /// <summary>What a skill builds on: others, and the pet that has it.</summary>
    private static int[] First(int skill)
    {
        var tables = LocalModelManager.Instance;
        foreach (var pet in tables.Character_Baby.GetAllBeans())
        {
            int[] petSkills = [.. (pet.PlayerSkill ?? []).Select(static entry => entry.IntValue)];
            if (petSkills.Contains(skill))
                return [pet.UnlockCostItemID, .. petSkills.TakeWhile(other => other != skill)];
            if (tables.Character_BabyWake.GetBeanById(pet.WakeID)?.SkillSet?.Any(entry => entry.IntValue == skill) == true)
                return [pet.UnlockCostItemID, .. petSkills];
        }

        return SkillBench.First(skill);
    }

    [GeneratedRegex("soak|attack|harder|damage|struck|str[iu]k|burst|arrow|bolt|throw|shoot|shot|sting|bleed|poison|burn|fire"
        + "|lance|thunder|lightning|explod|bite|peck|crit|help|faster|hurt", RegexOptions.IgnoreCase)]
    private static partial Regex Hits();

    [GeneratedRegex("hurt you|you are hurt|less|shield|shell|shrug|absorb|block|safe|armour|dodge|taken|cannot be",
        RegexOptions.IgnoreCase)]
    private static partial Regex Safety();

    [GeneratedRegex("heal|life|eat|drink|refresh|berr|sip", RegexOptions.IgnoreCase)]
    private static partial Regex Healing();

    [GeneratedRegex("quick|speed|faster|walk|run", RegexOptions.IgnoreCase)]
    private static partial Regex Speed();

    [GeneratedRegex("slow|freez|frozen|hold|daze|chill|stop|sticky|scare|run from|stiff|asleep|tie|flee|turn", RegexOptions.IgnoreCase)]
    private static partial Regex Hindrance();

    [GeneratedRegex("weak|softer", RegexOptions.IgnoreCase)]
    private static partial Regex Weakness();
}
