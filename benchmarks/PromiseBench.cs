/*
 * Checks skills by playing the same seeded fights with and without each of them and comparing the
 * outcomes. Run picks the skills, splits them into parts and starts a process for each part; there
 * Measure judges one skill after another and prints one line for each, which Run reads back and
 * counts. Two rings serve different questions: fights in Motley are searched for fouls and wrong
 * amounts, those in Fixed for any difference at all. Fights without the skill are kept in before,
 * so that skills with the same foundation share them.
 */
using ClientLogic.Data;
using Desktop;
using Game.Services;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>Whether each skill changes anything, and as much as its text says: a minute with it, held against a minute without it.</summary>
public static class PromiseBench
{
    /// <summary>Plays some skills in a process of its own.</summary>
    public const string Part = "promise-part";

    /// <summary>
    /// Types of skills: Run leaves out the first two unless their skills are asked for by number,
    /// and Measure looks for no fouls in the third.
    /// </summary>
    private const int Elite = 20, Burden = 9, Wonder = 21;

    /// <summary>What no minute on open ground can show, and where it shows.</summary>
    private static readonly (string Place, int[] Skills)[] elsewhere =
    [
        ("when he would fall", [1000305, 1001036, 1021010, 9003003, 1008000]),
        ("when he taps twice", [9003101, 9003102, 9003103, 9003104, 9003105, 9003106, 9003107, 9003108, 9003109, 9003110]),
        ("between fights",
            [1000812, 1003000, 1100001, 9000100, 9000310, 9000340, 9000431,
                9000552, 9002007, 9002008, 9002011, 9002013, 9900005, 9900006, 9900009]),
        ("in rooms of a kind", [1007, 9004011, 9004049, 9002014]),
        ("in who comes, how much life they have, and what is dropped", [9002004, 9002005, 9002006, 9900007]),
        ("in enemies who freeze, frighten or miss him, are dazed, or have shields",
            [1053, 1059, 1003011, 1009000, 1009567, 1009576, 1009583, 1009592, 1009626]),
        ("in shots that reach him", [1031, 1009507, 1021002]),
        ("when he walks through its doors", [1021044]),
        ("when a boss hits him", [1009579]),
        ("after many kills", [1008600]),
        ("in longer fights", [9003018, 9004015, 9004019, 9004021, 9004025, 9004033, 9004063, 9004065, 9004088]),
        ("in what lies there to be picked up", [1002001, 1002002, 1002003, 1002004, 1002011, 1002012, 1002014, 1002020, 1009620]),
        ("in the gods who taught him, and the sets that he wears", [1002006, 1002007, 1009619, 4100003]),
        ("in the pets that he brings", [1083, 4200011]),
        ("with the console", [9000202]),
    ];

    /// <summary>
    /// Each comparison uses the same seeds on both sides, so that luck alone makes no difference.
    /// Their number also goes into every fight.
    /// </summary>
    private static readonly int[] seeds = [1, 2, 3, 4];

    /// <summary>
    /// Fights already played without the skill in question, by ring and by seed, weapon and skills.
    /// It lives as long as the process, which is why Run keeps skills with the same foundation
    /// together.
    /// </summary>
    private static readonly Dictionary<(SkillRing, string), SkillFight> before = [];

    /// <param name="only">Skills by number; all that a player can get when there is none.</param>
    public static void Run(int[] only)
    {
        SkillRing.Begin(1);
        var rows = LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Where(static row => row.SkillType is not (Elite or Burden) && !row.IsHidden);
        // Skills asked for by number are played as they are, even those listed in elsewhere.
        int[] skills = only.Length > 0
            ? only
            : [.. rows.Select(static row => row.SkillID).Except(elsewhere.SelectMany(static entry => entry.Skills))];
        // Those that build on the same skills are held against the same hero, whom one process plays once.
        var parts = skills.GroupBy(static id => string.Join(' ', Outfit.First(id))).OrderByDescending(static group => group.Count())
            .SelectMany(static group => group.Chunk(12)).ToList();
        var kept = 0;
        var broken = 0;
        // Several threads read from their processes at once, so the counters are raised with
        // Interlocked.
        Parallel.ForEach(parts, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            using var process = Again.Start([Part, .. part.Select(static id => $"{id}")]);
            // Measure prints the bare word "kept" for a good skill; any other line is counted as
            // broken and shown. ReadLine gives null once the process has closed its output.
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
            var brokenCondition = Conditions.FaultOf(skill, text);
            // A text with conditions that hold is enough, and spares the fights in
            // MakesDifference. Without conditions, or with a broken one, the skill must show a
            // difference.
            var isKept = (Conditions.AreIn(text) && brokenCondition is null) || MakesDifference(skill, first);
            // Wonders have their price.
            var fouls = row.SkillType == Wonder
                ? []
                : with.Append(FightAlong(skill, first)).SelectMany(static fight => fight.Fouls)
                    .Except(without.SelectMany(static fight => fight.Fouls));
            // Zip pairs the fights by position, which works because both lists follow the order of
            // seeds. Texts with conditions are judged by FaultOf instead.
            var wrongAmounts = Conditions.AreIn(text) ? [] : with.Zip(without, (fight, before) => fight.AmountFault(text, before)).ToArray();
            // A null stands for a check that was passed. One seed with the right amount clears the
            // skill: of four results with a single null among them, none is reported.
            string?[] faults =
            [
                isKept ? null : "changes nothing",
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
        // The weapon is chosen with the skill in mind but used on both sides; otherwise a
        // difference could come from the weapon.
        var weapon = Outfit.WeaponFor([.. first, skill]);
        return (
            [.. seeds.Select(seed => SkillRing.Motley.Play(seed, seeds.Length, weapon, Outfit.With(skill, first)))],
            [.. seeds.Select(seed => PlayOnce(SkillRing.Motley, seed, weapon, first))]);
    }

    private static SkillFight PlayOnce(SkillRing ring, int seed, DItem? weapon, int[] skills)
    {
        // The skills stay in their order, so the same skills learned in another order count as
        // another fight. A missing weapon leaves its place empty.
        var key = (ring, $"{seed} {weapon?.ItemID} {string.Join(' ', skills)}");
        return before.TryGetValue(key, out var fight) ? fight : before[key] = ring.Play(seed, seeds.Length, weapon, skills);
    }

    /// <summary>Whether anything is otherwise with it, be it that it makes others better.</summary>
    private static bool MakesDifference(int skill, int[] first)
    {
        // The second comparison puts the skill before the others, and is played only when the
        // first finds nothing. Any stops at the first seed that differs.
        var others = Others(skill, first);
        // Some look at what is learned later.
        return Differ(Outfit.With(skill, first), first) || Differ([.. first, skill, .. others], [.. first, .. others]);

        bool Differ(int[] with, int[] without)
        {
            var weapon = Outfit.WeaponFor([.. first, skill]);
            return seeds.Any(seed => !SkillRing.Fixed.Play(seed, seeds.Length, weapon, with)
                .IsLike(PlayOnce(SkillRing.Fixed, seed, weapon, without)));
        }
    }

    /// <summary>A fight with many other skills, for what only shows beside them.</summary>
    private static SkillFight FightAlong(int skill, int[] first) =>
        SkillRing.Motley.Play(seed: 1, seeds.Length, Outfit.WeaponFor([.. first, skill]), [.. first, skill, .. Others(skill, first)]);

    /// <summary>
    /// The skill itself is taken out, or it would also be in the fight that should lack it.
    /// </summary>
    private static int[] Others(int skill, int[] first) => [.. Outfit.Arsenal.Except(first).Where(other => other != skill)];
}
