using System.Text.RegularExpressions;
using ClientLogic.Data;
using Desktop;
using Game.Services;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>Whether each skill changes something that its text says: a minute with it, held against a minute without it.</summary>
public static partial class PromiseBench
{
    /// <summary>Plays some skills in a process of its own.</summary>
    public const string Part = "promise-part";

    private const int Seeds = 4, Elite = 20, Burden = 9, Wonder = 21;

    /// <summary>What no minute on open ground can show, and where it shows.</summary>
    private static readonly (string Place, int[] Skills)[] elsewhere =
    [
        ("when he would fall", [1000305, 1001036, 1021010, 9003003, 1008000]),
        ("when he taps twice", [9003101, 9003102, 9003103, 9003104, 9003105, 9003106, 9003107, 9003108, 9003109, 9003110]),
        ("between fights",
            [1000812, 9000100, 9000310, 9000340, 9000431,
                9000552, 9002007, 9002008, 9002011, 9002013, 9900005, 9900006, 9900009]),
        ("in rooms of a kind", [1007, 9004011, 9004049, 9002014]),
        ("in who comes, how much life they have, and what is dropped", [9002004, 9002005, 9002006, 9900007]),
        ("in enemies who freeze, frighten or miss him, are dazed, or have shields",
            [1053, 1059, 1003011, 1009000, 1009567, 1009576, 1009583, 1009592]),
        ("when he walks through its doors", [1021044]),
        ("when a boss hits him", [1009579]),
        ("after many kills", [1008600]),
        ("in longer fights", [9004015, 9004019, 9004021, 9004025, 9004033, 9004063, 9004065, 9004088]),
        ("in what lies there to be picked up", [1002001, 1002002, 1002003, 1002004, 1002012, 1002014, 1009620]),
        ("in the gods who taught him, and the sets that he wears", [1002006, 1002007, 1009619, 4100003]),
        ("in the pets that he brings", [1083, 4200011]),
        ("with the console", [9000202]),
    ];

    private static readonly Dictionary<string, List<SkillFight>> before = [];

    /// <summary>What a fight with a skill can show, and the words that promise it.</summary>
    private static readonly (string Change, Regex Words)[] promises =
    [
        ("hits", Hits()), ("safety", Safety()), ("healing", Healing()),
        ("speed", Speed()), ("hindrance", Hindrance()), ("weakness", Weakness()),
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
        var parts = skills.GroupBy(static id => string.Join(' ', Outfit.First(id))).OrderByDescending(static group => group.Count())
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
            var first = Outfit.First(skill);
            var text = LanguageManager.Instance.GetSkillContent(skill);
            var (with, without) = Play(skill, first);
            string[] promised = [.. promises.Where(promise => promise.Words.IsMatch(text)).Select(static promise => promise.Change)];
            var changes = with.Zip(without).Select(static pair => pair.First.ChangesFrom(pair.Second)).ToList();
            string[] changed =
            [
                .. promises.Select(static promise => promise.Change)
                    .Where(change => changes.Count(found => found.Contains(change)) > Seeds / 2),
            ];
            var brokenCondition = Conditions.FaultOf(skill, text);
            var isKept = HasNumbers(with, without) || (Conditions.AreIn(text) && brokenCondition is null)
                || (promised is [] ? changed : promised).Intersect(changed).Any() || Improves(skill, first);
            // Wonders have their price.
            var fouls = row.SkillType == Wonder
                ? []
                : with.Append(FightAlong(skill, first)).SelectMany(static fight => fight.Fouls)
                    .Except(without.SelectMany(static fight => fight.Fouls));
            var wrongAmounts = Conditions.AreIn(text) ? [] : with.Zip(without, (fight, before) => fight.AmountFault(text, before)).ToArray();
            string?[] faults =
            [
                isKept ? null : $"promises {Names(promised)}; changed: {Names(changed)}",
                brokenCondition,
                // Some need luck.
                wrongAmounts.Contains(null) ? null : wrongAmounts.FirstOrDefault(),
                .. fouls,
            ];
            var said = string.Join("; ", faults.OfType<string>());
            Console.WriteLine(said.Length == 0 ? "kept" : $"{skill,8} {row.SkillName}: \"{text}\" {said}");
        }
    }

    private static (List<SkillFight> With, List<SkillFight> Without) Play(int skill, int[] first)
    {
        var weapon = Outfit.WeaponFor([.. first, skill]);
        return (Fight(weapon, Outfit.With(skill, first)), FightOnce(weapon, first));
    }

    private static List<SkillFight> Fight(DItem? weapon, int[] skills) =>
        [.. Enumerable.Range(1, Seeds).Select(seed => SkillRing.Motley.Play(seed, Seeds, weapon, skills))];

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
        var others = Others(skill, first);
        var weapon = Outfit.WeaponFor([.. first, skill]);
        // Some look at what is learned later.
        var with = Fight(weapon, [.. first, skill, .. others]);
        var without = FightOnce(weapon, [.. first, .. others]);
        return with.Zip(without).Any(static pair => (pair.First.Damage, pair.First.Lost) != (pair.Second.Damage, pair.Second.Lost));
    }

    /// <summary>A fight with many other skills, for what only shows beside them.</summary>
    private static SkillFight FightAlong(int skill, int[] first) =>
        SkillRing.Motley.Play(seed: 1, Seeds, Outfit.WeaponFor([.. first, skill]), [.. first, skill, .. Others(skill, first)]);

    private static int[] Others(int skill, int[] first) => [.. Outfit.Arsenal.Except(first).Where(other => other != skill)];

    private static string Names(string[] some) => some is [] ? "nothing" : string.Join(", ", some);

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
