using System.Numerics;

namespace Qel.Util;

/// <summary>The new heading of a body that bounces off a wall. Walls are boxes on the ground.</summary>
public static partial class Utils
{
    /// <summary>
    /// By how much the front and back of a wall count as narrower than they are, so that its corners belong to the sides.
    /// </summary>
    private const float FrontShare = 1.23f;

    /// <param name="offsetDirection">How far ahead of the position the search for the wall begins.</param>
    public static float ExcuteReboundWall(Vector3 position, float angle, Collider wall, float offsetDirection) =>
        Rebound(angle, position, wall.SceneObject, offsetDirection, length: 100) ?? -angle;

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
            result = IsFrontOrBack(hit.Point - wall.Transform.Position, hit.Collider) ? 180 - angle : -angle;
            break;
        }

        ListPool<CastHit>.Release(hits);
        return result;
    }

    private static bool IsFrontOrBack(Vector3 fromCenter, Collider wall)
    {
        var size = ((wall as BoxCollider)?.Size ?? Vector3.One) * wall.Transform.LocalScale;
        return MathF.Abs(fromCenter.X) < MathF.Abs(fromCenter.Z) * size.X / (size.Z * FrontShare);
    }
}
