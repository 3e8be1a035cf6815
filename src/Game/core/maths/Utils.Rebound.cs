using System.Numerics;
using Game.Battle;

namespace Qel.Util;

/// <summary>The new heading of a body that bounces off a wall. Walls are boxes on the ground.</summary>
public static partial class Utils
{
    /// <param name="offsetDirection">How far ahead of the position the search for the wall begins.</param>
    public static float ExcuteReboundWall(Vector3 position, float angle, Collider wall, float offsetDirection) =>
        // Who only grazes a corner goes past the wall, but must not be turned into it.
        Rebound(angle, position, wall.SceneObject, offsetDirection, length: 100) ?? Mirror(angle, position, wall);

    /// <summary>The new heading of the line that shows where a shot will go.</summary>
    public static float ExcuteReboundWallRedLine(Transform transform, Collider wall) =>
        ExcuteReboundWall(transform.Position, transform.EulerAngles.Y, wall, offsetDirection: 0);

    /// <summary>The new heading of a body that may already be in the wall: the search begins three units behind it.</summary>
    public static float ExcuteReboundWallSkill(float angle, Vector3 position, SphereCollider? body, Collider wall) =>
        ExcuteReboundWall(position, angle, wall, offsetDirection: -3);

    /// <summary>The new heading after the first hit on the wall within a distance; null when there is none.</summary>
    private static float? Rebound(float angle, Vector3 position, SceneObject wall, float offset, float length)
    {
        var direction = GetDirection(angle);
        var hits = ListPool<CastHit>.Get();
        Singletons.Get<CollisionWorld>().RayCast(position + direction * offset, direction, length, 1u << wall.Layer, hits);
        float? result = null;
        foreach (var hit in hits)
        {
            if (hit.Collider.SceneObject != wall)
                continue;
            result = Mirror(angle, hit.Point, hit.Collider);
            break;
        }

        ListPool<CastHit>.Release(hits);
        return result;
    }

    /// <summary>The heading after a bounce off that side of a wall on which a point lies.</summary>
    private static float Mirror(float angle, Vector3 point, Collider wall) =>
        IsFrontOrBack(point - wall.Transform.Position, wall) ? 180 - angle : -angle;

    private static bool IsFrontOrBack(Vector3 fromCenter, Collider wall)
    {
        var size = ((wall as BoxCollider)?.Size ?? Vector3.One) * wall.Transform.LocalScale;
        // Walls stand in a room, which stretches them.
        return MathF.Abs(fromCenter.X) < MathF.Abs(fromCenter.Z) * size.X / (size.Z * GameLogic.RoomScaleZ);
    }
}
