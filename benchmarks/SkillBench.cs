/*
 * Weighs single skills by letting a hero fight with and without each one. Run sorts the skills
 * into groups, starts a child process for each group with Part and the skill numbers as arguments,
 * and copies what the children print. Measure plays the hero with only the skills that the tested
 * one builds on, then with the tested one added, and turns the two sums into ratios of damage and
 * of life. Judge compares their product with the wanted gain and adds a remark when it lies too
 * far off. Baselines are kept in a dictionary that lives as long as the process.
 */
using ClientLogic.Data;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>How much better a hero with one more skill fights, and how much longer he lives.</summary>
public static class SkillBench
{
    /// <summary>Measures some skills in a process of its own.</summary>
    public const string Part = "skill-part";

    /// <summary>
    /// Fights per hero, with seeds 1 to 12. The sums of two heroes compare only because both play
    /// the same number.
    /// </summary>
    private const int Seeds = 12;

    private static readonly SkillRing ring = new([3003, 3001, 3003, 3001, 3003], 20 * SkillRing.Second);

    /// <summary>
    /// What one pick should bring, by quality: a skill of its own, and one that improves others. A third more or less is fine.
    /// </summary>
    private static readonly int[][] wanted = [[10, 15, 22], [7, 11, 16]];

    /// <summary>What no minute on open ground can show, and whose worth it is.</summary>
    private static readonly (string Reason, int[] Skills)[] elsewhere =
    [
        ("shows where he can walk", [1000022, 1007, 1008, 1075, 1000507]),
        ("shows in dodges", [1002, 1004]),
        ("shows in enemies that come later", [1000026, 1013, 1022, 1032, 1047, 1048, 1056, 1077, 1079, 1000317, 1000502, 1000506]),
        ("shows in shots that miss him", [1015, 1031, 1053, 1059, 1000210, 1000911]),
        ("shows in shots from the front", [1063]),
        ("shows in who comes close",
            [1014, 1045, 1055, 1080, 1058, 1000013, 1000315, 1000613, 1001101, 1001104, 1001106, 1001107, 1001108]),
        ("shows in long walks", [1000921]),
        ("shows in bosses, who are long weak", [1000209, 1000809]),
        ("shows between fights", [1054, 1000311, 1000410, 1000812]),
        ("lasts a run, and a minute is a fifth of it", [1005, 1038, 1039, 1050, 1000305]),
        ("shows when he is hit more often", [1000603]),
        ("shows when the same enemy strikes again", [1066, 1000504, 1000813]),
        ("carries a build of its own", [1000206, 1000605, 1000606, 1001105]),
        ("shrinks with each other skill that adds arrows", [1074, 1000017]),
        ("needs fire, rain and poison together", [1000508, 1000510, 1000802, 1000804]),
        ("shows when many hits are critical",
            [9000372, 9000373, 9000518, 9000519, 9001373, 9004006, 9004007, 9004008, 9004050, 9004051, 9004052, 9004053, 1009400, 9800001]),
        ("shows in large crowds", [9000521, 1008300]),
        ("holds, slows or frightens, which this bench does not weigh",
            [9000371, 9000534, 9004039, 9004056, 9004073, 9004124, 1009532, 1021038]),
        ("shows in who is unhurt, an elite or a boss", [9000390, 9004023, 1002009, 1003013, 9003009, 4100010]),
        ("shows in gold and offerings", [9000070, 9000090, 9000330, 9000430, 9000549]),
        ("makes a pet stronger, and a pet without levels does little",
            [9000060, 9000080, 9004016, 9004029, 9004055, 9004057, 9004059, 9004061, 9004075, 9004077, 9004089, 9004105, 1009573, 1030]),
    ];

    /// <summary>
    /// Sums of the fights without the tested skill, by weapon and underlying skills. Each process
    /// fills its own, so it saves work only when skills with the same base land in the same group.
    /// </summary>
    private static readonly Dictionary<string, SkillFight> before = [];

    /// <param name="only">Skills by number; all that gods teach when there is none.</param>
    public static void Run(int[] only)
    {
        SkillRing.Begin(1);
        int[] skills = only.Length > 0
            ? only
            : [.. LocalModelManager.Instance.Skill_skill.GetAllBeans()
                .Where(static row => row.SkillType is (>= 1 and <= 6) or 12 or 17).Select(static row => row.SkillID)];
        Console.WriteLine("damage   life  together  wanted  skill");
        // Those that build on the same skill are held against the same hero, whom one process measures once.
        var parts = skills.Index().ToLookup(
            static skill => (Outfit.First(skill.Item) is { Length: > 0 } first ? first.Sum() : skill.Index) % ChapterBench.Processes,
            static skill => $"{skill.Item}");
        // Groups are remainders of a division by ChapterBench.Processes, which limits how many
        // children there are. Their lines arrive interleaved, so the printed order is not that of
        // the skills.
        Parallel.ForEach(parts, part =>
        {
            using var process = Again.Start([Part, .. part]);
            // ReadLine gives null only when the child's output ends, so this also waits until the
            // child has nothing more to say.
            while (process.StandardOutput.ReadLine() is { } line)
                Console.WriteLine(line);
        });
    }

    public static void Measure(IEnumerable<int> skills)
    {
        SkillRing.Begin(1);
        foreach (var skill in skills)
        {
            var row = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)!;
            var first = Outfit.First(skill);
            // The weapon is chosen with the tested skill in mind but serves both heroes, so the
            // ratios show the skill and not a change of weapon.
            var weapon = Outfit.WeaponFor([.. first, skill]);
            // Two skills with the same base but different weapons get separate baselines. Without
            // a weapon the key starts with the space.
            var key = $"{weapon?.ItemID} {string.Join(' ', first)}";
            if (!before.TryGetValue(key, out var plain))
                before[key] = plain = PlayAll(weapon, first);
            var with = PlayAll(weapon, Outfit.With(skill, first));
            var damage = with.Damage / plain.Damage;
            // Less health lost means a longer life. The divisor is at least a quarter of the plain
            // loss, so the ratio stops at 4: losses of 800 and 600 give 1.33, while 800 and 0 give
            // 800 / 200 = 4 instead of a division by zero.
            var life = plain.Lost / Math.Max(with.Lost, plain.Lost / 4);
            // The gains multiply: damage 1.1 and life 1.2 make 1.32, shown as 32 %.
            var together = 100 * damage * life - 100;
            // The second row is for skills that build on others. Qualities outside 1 to 3 take the
            // nearest column, so quality 5 with a base reads wanted[1][2], which is 16.
            var best = wanted[first.Length > 0 ? 1 : 0][Math.Clamp(row.Quality, 1, 3) - 1];
            var percents = $"{100 * damage - 100,4:F0} % {100 * life - 100,4:F0} %    {together,4:F0} %   {best,3} %";
            Console.WriteLine($"{percents}  {skill} {row.SkillName}{Judge(skill, together, best)}");
        }
    }

    private static string Judge(int skill, double percent, int best)
    {
        // Accepts two thirds to four thirds of the wanted gain, bounds included: for 15, all from
        // 10 to 20 passes without remark.
        if (percent * 3 <= best * 4 && percent * 3 >= best * 2)
            return "";
        var isAbove = percent > best;
        // When no entry lists the skill, Find returns a default tuple whose Reason is null, and
        // the pattern fails. A skill listed twice would get the first reason.
        if (Array.Find(elsewhere, entry => entry.Skills.Contains(skill)) is { Reason: { } reason })
            return $"  ({(isAbove ? "above" : "below")}: {reason})";
        return isAbove ? "  ABOVE" : "  BELOW";
    }

    /// <summary>
    /// Aggregate has no start value and would throw on an empty sequence, so Seeds must stay above
    /// zero.
    /// </summary>
    private static SkillFight PlayAll(DItem? weapon, int[] skills) =>
        Enumerable.Range(1, Seeds).Select(seed => ring.Play(seed, Seeds, weapon, skills)).Aggregate(static (sum, fight) => sum.Add(fight));
}
