using System.Numerics;

namespace Game.Battle;

/// <summary>Wanders: one straight leg towards a free place a few cells away.</summary>
/// <param name="range">How far away the place may be, in cells; 0 for 3 to 5.</param>
public class AIMove1002(EntityBase entity, int min, int max, int range) : StraightWalk(entity, min, max)
{
    private const int MinCells = 3;

    public override bool IsAimless => true;

    protected override Vector3 FindDestination()
    {
        var farthest = range == 0 ? (int)GameRandom.Range(3f, 6f) : range;
        Map.RandomItemSides(m_Entity!, MinCells, farthest, out var x, out var z, autoAddRange: true);
        return CellOnWayTo(new(x, 0, z));
    }
}

/// <summary>Wanders around a place.</summary>
/// <param name="range">How far from there at most, in cells.</param>
public sealed class AIMove1061(EntityBase entity, int min, int max, Vector3 center, int range) : StraightWalk(entity, min, max)
{
    protected override Vector3 FindDestination()
    {
        Map.RandomItem(center, range, out float x, out float z);
        return CellOnWayTo(new(x, 0, z));
    }
}
