using System.Globalization;
using System.Text.RegularExpressions;
using Game.Battle;

namespace Trials;

/// <summary>Where the text of a skill says how hard something strikes, it strikes as hard. And no skill makes shots ever harder.</summary>
public static partial class Strikes
{
    /// <summary>Says what is wrong; null when nothing is.</summary>
    public static string? FaultOf(string text, SkillFight with, SkillFight without)
    {
        const double MostGrowth = 2.5;
        foreach (var (source, blows) in without.Blows)
            if (source.Contains($"{HitSourceType.eBullet}") && with.Blows.TryGetValue(source, out var now)
                && now.Max() > MostGrowth * blows.Max())
                return string.Create(CultureInfo.InvariantCulture, $"strikes {(double)now.Max() / blows.Max():F1} times as hard: {source}");
        if (Strength().Match(text) is not { Success: true } match)
            return null;
        var part = double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) / 100;
        // What hurts in steps comes to as much only in the end.
        var newBlows = with.Blows.Where(static source => !source.Key.Contains($"{HitSourceType.eBuff}"))
            .SelectMany(source => source.Value.Except(without.Blows.GetValueOrDefault(source.Key) ?? [])).ToArray();
        // What comes seldom need not come in this fight. Some strike with the hero's own attack, others with that of his weapon, too.
        return newBlows is [] || newBlows.Any(blow => IsAbout(blow, part * with.Attack) || IsAbout(blow, part * with.ArmedAttack))
            ? null
            : $"nothing strikes for {match.Value}, but for {string.Join(", ", newBlows.Select(blow => $"{100 * blow / with.Attack}%"))}";
    }

    /// <summary>Damage has no fractions.</summary>
    private static bool IsAbout(long blow, double wanted) => Math.Abs(blow - wanted) <= 1 + 0.05 * wanted;

    [GeneratedRegex(@"(?<![+\d.]|each )(?<!adds |helps with )([\d.]+)% attack(?! more| stronger| deeper| a second)", RegexOptions.IgnoreCase)]
    private static partial Regex Strength();
}
