using System.Globalization;

namespace Game.Battle;

/// <summary>
/// The texts of damage and health. A fight needs many of them a second, so all use one buffer: a text holds only until the next one.
/// </summary>
internal sealed class HitTexts
{
    private readonly char[] buffer = new char[128];
    private int length;

    public static ReadOnlySpan<char> FormatNumber(long value) => FormatHit(value, 0, isCrit: false);

    /// <summary>The text of a hit. The part that skills have added to the damage is blue.</summary>
    public static ReadOnlySpan<char> GetOtherHurt(long realHit, long addedHurt) => FormatHit(realHit, addedHurt, isCrit: false);

    public static ReadOnlySpan<char> GetOtherCritHurt(long realHit, long addedHurt) => FormatHit(realHit, addedHurt, isCrit: true);

    public static ReadOnlySpan<char> FormatWithPlus(long value)
    {
        var text = Begin();
        text.Append("+");
        text.Append(value);
        return text.buffer.AsSpan(0, text.length);
    }

    private static ReadOnlySpan<char> FormatHit(long realHit, long addedHurt, bool isCrit)
    {
        var addedDamage = realHit < 0 && addedHurt < 0 ? addedHurt : 0;
        var text = Begin();
        text.Append(realHit - addedDamage);
        if (isCrit)
            text.Append("!");
        if (addedDamage != 0)
        {
            text.Append("<color=#80e6ff><size=25> +");
            text.Append(-addedDamage);
            text.Append("</size></color>");
        }

        return text.buffer.AsSpan(0, text.length);
    }

    private static HitTexts Begin()
    {
        var text = Singletons.Get<HitTexts>();
        text.length = 0;
        return text;
    }

    private void Append(string part)
    {
        part.CopyTo(buffer.AsSpan(length));
        length += part.Length;
    }

    private void Append(long number)
    {
        number.TryFormat(buffer.AsSpan(length), out var written, provider: CultureInfo.InvariantCulture);
        length += written;
    }
}
