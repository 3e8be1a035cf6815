namespace Game.Battle;

/// <summary>How an element shows on bullets and in numbers. Of several, the one with the highest priority shows.</summary>
public sealed record ElementDataClass
{
    public int TrailPriority { get; init; }

    public string TrailPath { get; init; } = "";

    public int HeadPriority { get; init; }

    public string HeadPath { get; init; } = "";

    public Color color { get; init; }
}

/// <summary>Marks objects of old scenes.</summary>
public sealed class GravityController : Component;
