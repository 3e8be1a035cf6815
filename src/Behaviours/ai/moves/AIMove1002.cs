using System.Numerics;

namespace Game.Battle;

/// <summary>Walks straight towards a free place a few cells away.</summary>
/// <param name="minMs">How long it walks at least, in milliseconds.</param>
/// <param name="maxMs">How long it walks at most; -1 for exactly <paramref name="minMs"/>.</param>
/// <param name="range">How far away the place may be, in cells; 0 for 3 to 5.</param>
public class AIMove1002(EntityBase entity, int minMs, int maxMs, int range) : StraightWalk(entity, minMs, maxMs)
{
    private const int MinCells = 3;

    public override bool IsAimless => true;

    protected override Vector3 FindDestination()
    {
        var maxCells = range == 0 ? (int)GameRandom.Range(3f, 6f) : range;
        Map.RandomItemSides(m_Entity!, MinCells, maxCells, out var x, out var z, autoAddRange: true);
        return CellOnWayTo(new(x, 0, z));
    }
}

/// <summary>Walks straight towards a free place near another one.</summary>
/// <param name="center">The place near which it stays.</param>
/// <param name="range">How far from there at most, in cells.</param>
public sealed class AIMove1061(EntityBase entity, int minMs, int maxMs, Vector3 center, int range) : StraightWalk(entity, minMs, maxMs)
{
    protected override Vector3 FindDestination()
    {
        Map.RandomItem(center, range, out float x, out float z);
        return CellOnWayTo(new(x, 0, z));
    }
}
