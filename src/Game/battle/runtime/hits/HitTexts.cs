using Engine;

namespace Game.Battle;

/// <summary>The texts of damage. The same amounts come again and again in a fight, so each is written once.</summary>
internal sealed class HitTexts
{
    /// <summary>More than that are not kept.</summary>
    private const int Most = 4096;

    private readonly Dictionary<(long, long, char), string> known = [];

    /// <summary>A hit, with the part that came on top of it in blue.</summary>
    public static string Of(long real_hit, long otherHurt, bool crit = false) => Get(real_hit, real_hit < 0 && otherHurt < 0 ? otherHurt : 0, crit ? '!' : ' ');

    public static string Plus(long value) => Get(value, 0, '+');

    private static string Get(long value, long other, char kind)
    {
        var known = Singletons.Get<HitTexts>().known;
        if (known.TryGetValue((value, other, kind), out var text))
            return text;
        if (known.Count >= Most)
            known.Clear();
        return known[(value, other, kind)] = Write(value, other, kind);
    }

    private static string Write(long value, long other, char kind)
    {
        var text = kind == '+' ? $"+{value}" : $"{value - other}{(kind == '!' ? "!" : "")}";
        return other == 0 ? text : $"{text}<color=#80e6ff><size=25> +{-other}</size></color>";
    }
}
