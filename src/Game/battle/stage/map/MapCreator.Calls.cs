using System.Numerics;

namespace Game.Battle;

// The cells of summoned monsters, and of beams that skills call. Each keeps its own cell until it is gone.
public sealed partial class MapCreator
{
    /// <summary>
    /// Draws a cell at exactly this distance for a summoned monster. If all are taken, draws any free position near by and returns false.
    /// </summary>
    public bool RandomCallSide(EntityBase entity, int range, out float x, out float z)
    {
        if (PickRandom(GetRoundSideEmpty(mCallRect, entity.position, range)) is not { } cell)
        {
            RandomItem(entity, range, out x, out z);
            return false;
        }

        (x, z) = GroundPosition(cell);
        MarkCalledCell(new(x, 0, z), 1);
        return true;
    }

    /// <summary>
    /// Draws a cell at the smallest free distance between two limits. If there is none, it is the middle of the room. Always true.
    /// </summary>
    public bool RandomCallSide(EntityBase entity, int minRadius, int maxRadius, out float x, out float z)
    {
        for (var range = minRadius; range <= maxRadius; range++)
            if (RandomCallSide(entity, range, out x, out z))
                return true;
        x = 0;
        z = 0;
        return true;
    }

    /// <summary>Whether there is a free cell for a summoned monster at a distance between two limits.</summary>
    public bool GetCanCall(EntityBase entity, int minRadius, int maxRadius)
    {
        for (var range = minRadius; range <= maxRadius; range++)
            if (mCallRect is not null && GetRoundSideEmpty(mCallRect, entity.position, range).Count > 0)
                return true;
        return false;
    }

    /// <summary>Frees the cell of a summoned monster or a beam that is gone.</summary>
    public void CallPositionRecover(Vector3 position) => MarkCalledCell(position, 0);

    private void MarkCalledCell(Vector3 position, int value)
    {
        if (mCallRect is null)
            return;
        var (x, y) = GetRoomXY(position);
        mCallRect[x, y] = value;
    }
}
