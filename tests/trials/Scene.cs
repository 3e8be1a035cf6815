namespace Trials;

/// <summary>What stays as it is for a whole trial. Where nothing is said, it changes as in any battle.</summary>
public sealed record Scene
{
    /// <summary>How much of their life the hero and his enemies have, 1 for all of it.</summary>
    public float? Life { get; init; }

    /// <inheritdoc cref="Life"/>
    public float? FoeLife { get; init; }

    /// <summary>Whether the hero walks all the time, or never.</summary>
    public bool? IsWalking { get; init; }

    /// <summary>How many steps away enemies stand.</summary>
    public float? Distance { get; init; }

    /// <summary>Whether the rooms are those of bosses.</summary>
    public bool IsOfBoss { get; init; }

    /// <summary>Whether nobody hits the hero.</summary>
    public bool IsSafe { get; init; }
}
