using System.Globalization;
using System.Text.RegularExpressions;

namespace Trials;

/// <summary>Where the text of a skill names a condition: the skill works when it holds, and not when it does not.</summary>
public static class Conditions
{
    private const float Near = 1.5f, Far = 7.5f;

    private static readonly (string Words, Func<float, Scene> Holds, Func<float, Scene> Fails)[] all =
    [
        ("(?<!monsters )below (.+)% life", static n => new() { Life = n - 0.1f }, static n => new() { Life = n + 0.08f }),
        ("(?<!monsters )above (.+)% life", static n => new() { Life = n + 0.1f }, static n => new() { Life = n - 0.1f }),
        ("at full life", static _ => new() { Life = 1 }, static _ => new() { Life = 0.9f }),
        ("monsters below (.+)% life", static n => new() { FoeLife = n - 0.1f }, static n => new() { FoeLife = n + 0.1f }),
        ("monsters above (.+)% life", static n => new() { FoeLife = n + 0.1f }, static n => new() { FoeLife = n - 0.1f }),
        ("(?<!pets hit )unhurt monsters", static _ => new() { FoeLife = 1 }, static _ => new() { FoeLife = 0.9f }),
        ("standing still|while you stand", static _ => new() { IsWalking = false }, static _ => new() { IsWalking = true }),
        ("while you walk", static _ => new() { IsWalking = true }, static _ => new() { IsWalking = false }),
        ("from .+ steps away|with nobody near",
            static _ => new() { IsWalking = false, Distance = Far }, static _ => new() { IsWalking = false, Distance = Near }),
        ("from close by|with .+ monsters near|monsters in your ring|for each monster near",
            static _ => new() { IsWalking = false, Distance = Near }, static _ => new() { IsWalking = false, Distance = Far }),
        ("outside boss rooms", static _ => new(), static _ => new() { IsOfBoss = true }),
        ("in boss rooms|^bosses drop", static _ => new() { IsOfBoss = true }, static _ => new()),
        ("without a scratch", static _ => new() { IsSafe = true }, static _ => new()),
    ];

    private static readonly Dictionary<(Scene, string), SkillFight> before = [];

    /// <summary>Whether the text of a skill names one.</summary>
    public static bool AreIn(string text) => Find(text) is not null;

    /// <summary>Says what is wrong; null when nothing is, or there is no condition.</summary>
    public static string? FaultOf(int skill, string text)
    {
        const int Seeds = 4;
        if (Find(text) is not var (words, holds, fails))
            return null;
        var number = Regex.Match(text, words, RegexOptions.IgnoreCase).Groups[1].Value;
        var share = float.TryParse(number, CultureInfo.InvariantCulture, out var percent) ? percent / 100 : 0;
        int[] first = Outfit.First(skill);
        // Some need luck, and some make only others better.
        for (var seed = 1; seed <= Seeds; seed++)
        {
            var (with, without) = Play(skill, holds(share), seed, first);
            var (withAnyway, withoutAnyway) = Play(skill, fails(share), seed, first);
            var gain = Math.Abs(with.Damage / without.Damage - 1);
            var gainAnyway = Math.Abs(withAnyway.Damage / withoutAnyway.Damage - 1);
            if (with.ChangesFrom(without).Except(withAnyway.ChangesFrom(withoutAnyway)).Any() || gain > 2 * gainAnyway + SkillFight.Chance)
                return Gains.FaultOf(text, with, without);
            first = [.. Outfit.First(skill), .. Outfit.Arsenal.Except(Outfit.First(skill)).Where(other => other != skill)];
        }

        return "does not depend on its condition";
    }

    private static (string Words, Func<float, Scene> Holds, Func<float, Scene> Fails)? Find(string text)
    {
        foreach (var condition in all)
            if (Regex.IsMatch(text, condition.Words, RegexOptions.IgnoreCase))
                return condition;
        return null;
    }

    /// <summary>Two rooms that are alike, with the skill and without it.</summary>
    private static (SkillFight With, SkillFight Without) Play(int skill, Scene scene, int seed, int[] first)
    {
        const int Monster = 3001, Turret = 3003;
        var ring = new SkillRing([Monster, Turret, Monster, Turret], 11 * SkillRing.Second, luck: 30) { Scene = scene, Rooms = 2, HasFixedLuck = true };
        var weapon = Outfit.WeaponFor([.. first, skill]);
        var key = (scene, $"{seed} {weapon?.ItemID} {string.Join(' ', first)}");
        if (!before.TryGetValue(key, out var without))
            before[key] = without = ring.Play(seed, 1, weapon, first);
        return (ring.Play(seed, 1, weapon, [.. first, skill]), without);
    }
}
