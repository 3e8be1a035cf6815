namespace Game.Battle;

/// <summary>A number with 12 binary places, so that it is the same on every machine.</summary>
public readonly record struct Fix64(long m_rawValue)
{
    public const int FRACTIONAL_PLACES = 12;
    public const long ONE = 1L << FRACTIONAL_PLACES;

    [ForScripts]
    public static Fix64 One => new(ONE);

    [ForScripts]
    public static Fix64 Zero => default;

    public static Fix64 FromRaw(long rawValue) => new(rawValue);

    public static explicit operator float(Fix64 value) => value.m_rawValue * (1f / ONE);
}

public readonly record struct FixVector3(Fix64 x, Fix64 y, Fix64 z);
