namespace ContentBuild;

public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,
}

/// <summary>A value that moves evenly to the ear, from the beginning of a voice to its end.</summary>
public readonly record struct Slide(float From, float To)
{
    public Slide(float steady) : this(steady, steady)
    {
    }

    public float At(float part) => From == To ? From : From * MathF.Pow(To / From, part);
}

/// <summary>One tone or rush of a sound. Pitches and filters are in Hertz, times in seconds.</summary>
public sealed record Voice(Wave Wave)
{
    public Slide Pitch { get; init; }

    public float Length { get; init; }

    public float Volume { get; init; } = 0.5f;

    /// <summary>When it begins.</summary>
    public float At { get; init; }

    /// <summary>How long it takes to become loud.</summary>
    public float Rise { get; init; } = 0.003f;

    /// <summary>How steeply it dies away: 0 stays, 3 is a soft bell, 8 a knock.</summary>
    public float Fall { get; init; } = 3;

    /// <summary>How much of the wave is noise.</summary>
    public float Noise { get; init; }

    /// <summary>Takes away what lies above.</summary>
    public Slide Low { get; init; } = new(20000);

    /// <summary>Takes away what lies below.</summary>
    public float High { get; init; } = 10;

    public float Wobble { get; init; }

    public float WobbleSpeed { get; init; } = 6;
}
