namespace Game.Services;

/// <summary>What a short message says.</summary>
/// <param name="IsNews">Whether it tells of the village, and not of the window that lies over it.</param>
/// <param name="Figure">What there is more or less of now: a figure of the hero, or a thing. Empty when it tells of something else.</param>
public readonly record struct TipMessage(string Text, bool IsNews = false, string Figure = "", long Change = 0)
{
    private const string GainColor = "#5BC63A", LossColor = "#FE2160";

    /// <summary>When it was told, in real seconds.</summary>
    public double ToldAt { get; } = GameTime.RealNow;

    /// <summary>Whether a window has interrupted it before.</summary>
    public bool IsRepeated { get; init; }

    /// <summary>Whether it tells of the hero himself, and not of what he has got.</summary>
    public bool IsOfHero { get; init; }

    public bool IsGain => Change > 0;

    public static TipMessage OfChange(string figure, long change, bool isNews)
    {
        var isGain = change >= 1;
        return new($"<color={(isGain ? GainColor : LossColor)}>{figure}{(isGain ? "+" : "")}{change}</color>", isNews, figure, change) { IsOfHero = true };
    }
}
