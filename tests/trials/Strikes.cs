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
        const double MostGrowth = 2.2; // the strongest skill promises + 115 %
        foreach (var (source, blows) in without.Blows)
            if (source.Contains($"{HitSourceType.eBullet}") && with.Blows.TryGetValue(source, out var now)
                && now.Max() > MostGrowth * blows.Max())
                return string.Create(CultureInfo.InvariantCulture, $"strikes {(double)now.Max() / blows.Max():F1} times as hard: {source}");
        if (Strength().Match(text) is not { Success: true } match)
            return null;
        var part = double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) / 100;
        var newBlows = with.Blows.SelectMany(source => source.Value.Except(without.Blows.GetValueOrDefault(source.Key) ?? [])).ToArray();
        // What comes seldom need not come in this fight. Some strike with the hero's own attack, others with that of his weapon, too.
        return newBlows is [] || newBlows.Any(blow => IsAbout(blow, part * with.Attack) || IsAbout(blow, part * with.ArmedAttack))
            ? null
            : $"nothing strikes for {match.Value}, but for {string.Join(", ", newBlows.Select(blow => $"{100 * blow / with.Attack}%"))}";
    }

    /// <summary>Damage has no fractions, and what a pet learns first makes its later skills up to a tenth stronger.</summary>
    private static bool IsAbout(long blow, double wanted) => blow > wanted - 1 && blow < 1.1 * wanted + 1;

    /// <summary>What is only added to something else, or comes every second, is no blow of its own.</summary>
    [GeneratedRegex(@"(?<![+\d.]|adds |another )([\d.]+)% attack(?! more| stronger| deeper| a second)", RegexOptions.IgnoreCase)]
    private static partial Regex Strength();
}
