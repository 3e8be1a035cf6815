using System.Numerics;

namespace Game.Battle;

// Where summoned monsters may stand. Each has a cell of its own until it is gone.
public sealed partial class MapCreator
{
    /// <summary>
    /// Gives a cell exactly so far away to a summoned monster. When all are taken, it is any free position near, and the answer is false.
    /// </summary>
    public bool RandomCallSide(EntityBase entity, int range, out float endx, out float endz)
    {
        if (Draw(GetRoundSideEmpty(mCallRect, entity.position, range)) is not { } cell)
        {
            RandomItem(entity, range, out endx, out endz);
            return false;
        }

        (endx, endz) = Ground(cell);
        MarkCall(new(endx, 0, endz), 1);
        return true;
    }

    /// <summary>
    /// The same for the nearest distance between two that has one. Without any it is the middle of the room, and still true.
    /// </summary>
    public bool RandomCallSide(EntityBase entity, int radiusmin, int radiusmax, out float endx, out float endz)
    {
        for (var range = radiusmin; range <= radiusmax; range++)
            if (RandomCallSide(entity, range, out endx, out endz))
                return true;
        endx = 0;
        endz = 0;
        return true;
    }

    public bool GetCanCall(EntityBase entity, int radiusmin, int radiusmax)
    {
        for (var range = radiusmin; range <= radiusmax; range++)
            if (mCallRect is not null && GetRoundSideEmpty(mCallRect, entity.position, range).Count > 0)
                return true;
        return false;
    }

    /// <summary>The summoned monster that stood there is gone.</summary>
    public void CallPositionRecover(Vector3 pos) => MarkCall(pos, 0);

    private void MarkCall(Vector3 pos, int value)
    {
        if (mCallRect is null)
            return;
        var (x, y) = GetRoomXY(pos);
        mCallRect[x, y] = value;
    }
}
