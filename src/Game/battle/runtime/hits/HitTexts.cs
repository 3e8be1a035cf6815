using System.Globalization;

namespace Game.Battle;

/// <summary>
/// The texts of damage and health. A fight needs many of them a second, so all use one buffer: a text holds only until the next one.
/// </summary>
internal sealed class HitTexts
{
    private readonly char[] text = new char[128];
    private int length;

    public static ReadOnlySpan<char> Number(long value) => Write(value, 0, isCrit: false);

    /// <summary>The text of a hit. The part that skills have added to the damage is blue.</summary>
    public static ReadOnlySpan<char> GetOtherHurt(long realHit, long otherHurt) => Write(realHit, otherHurt, isCrit: false);

    public static ReadOnlySpan<char> GetOtherCritHurt(long realHit, long otherHurt) => Write(realHit, otherHurt, isCrit: true);

    public static ReadOnlySpan<char> WithPlus(long value)
    {
        var texts = Begin();
        texts.Add("+");
        texts.Add(value);
        return texts.text.AsSpan(0, texts.length);
    }

    private static ReadOnlySpan<char> Write(long realHit, long otherHurt, bool isCrit)
    {
        var other = realHit < 0 && otherHurt < 0 ? otherHurt : 0;
        var texts = Begin();
        texts.Add(realHit - other);
        if (isCrit)
            texts.Add("!");
        if (other != 0)
        {
            texts.Add("<color=#80e6ff><size=25> +");
            texts.Add(-other);
            texts.Add("</size></color>");
        }

        return texts.text.AsSpan(0, texts.length);
    }

    private static HitTexts Begin()
    {
        var texts = Singletons.Get<HitTexts>();
        texts.length = 0;
        return texts;
    }

    private void Add(string part)
    {
        part.CopyTo(text.AsSpan(length));
        length += part.Length;
    }

    private void Add(long number)
    {
        number.TryFormat(text.AsSpan(length), out var written, provider: CultureInfo.InvariantCulture);
        length += written;
    }
}
