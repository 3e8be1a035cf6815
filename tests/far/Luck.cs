using Engine;

namespace Far;

/// <summary>The same chance for the same seed.</summary>
public sealed class Luck
{
    private readonly RandomSource source = new();

    public Luck(ulong seed) => source.Seed(seed);

    /// <summary>A whole number from 0 to below another.</summary>
    public int Draw(int below) => (int)(source.Next() % (ulong)below);

    public T Draw<T>(IReadOnlyList<T> choices) => choices[Draw(choices.Count)];

    /// <summary>How many seconds the answers of a far server take.</summary>
    public double DrawDelay() => 0.2 + Draw(1800) / 1000.0;
}
