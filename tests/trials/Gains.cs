using System.Globalization;
using System.Text.RegularExpressions;
using Game.Battle;

namespace Trials;

/// <summary>Where the text of a skill says how much more the hero has of something, about as much comes.</summary>
public static partial class Gains
{
    /// <summary>Numbers of the hero, and the words before or behind their percentage. Those that are shares themselves are added up.</summary>
    private static readonly (string Words, Func<EntityData, double> Read, bool IsShare)[] all =
    [
        (@"(?<!pet's |pets: |animals: |moth: |grows: )attack \+(N)%", static hero => hero.GetAttack(0), false),
        (@"attack speed \+(N)%", static hero => hero.attribute.AttackSpeed.Value, true),
        (@"(?<!attack )speed \+(N)%", static hero => hero.GetSpeed(), false),
        (@"(?<!pet's |monsters: )(?:crit chance|critical chance|critical hits) \+(N)%", static hero => hero.attribute.CritRate.Value, true),
        (@"dodge \+(N)%", static hero => hero.attribute.MissRate.Value, true),
        (@"\blife \+(N)%", static hero => hero.MaxHP, false),
    ];

    public static double[] Read(EntityHero hero) => [.. all.Select(number => number.Read(hero.m_EntityData))];

    /// <summary>Says what is wrong; null when nothing is, or the text says no such number.</summary>
    public static string? FaultOf(string text, SkillFight with, SkillFight without)
    {
        const double Least = 0.75, Most = 1.05; // percentages add up, so a hero who is stronger already gains a smaller share
        foreach (var (i, (words, _, isShare)) in all.Index())
        {
            if (Regex.Match(text, words.Replace("N", @"[\d.]+"), RegexOptions.IgnoreCase) is not { Success: true } match)
                continue;
            var promised = double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) / 100;
            var gain = isShare ? with.Peaks[i] - without.Peaks[i] : with.Peaks[i] / without.Peaks[i] - 1;
            if (gain < Least * promised || (gain > Most * promised && !Grows().IsMatch(text)))
                return string.Create(CultureInfo.InvariantCulture, $"{match.Value} is {100 * gain:F1}%");
        }

        return null;
    }

    [GeneratedRegex("each|felling", RegexOptions.IgnoreCase)]
    private static partial Regex Grows();
}
