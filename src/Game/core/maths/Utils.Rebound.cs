using System.Numerics;

namespace Qel.Util;

/// <summary>The heading of what bounces off a wall, which is a box on the ground.</summary>
public static partial class Utils
{
    /// <summary>Makes the corners belong to the sides: bullets rarely hit a wall end on.</summary>
    private const float FrontShare = 1.23f;

    public static float ExcuteReboundWall(Vector3 position, float angle, Collider o, float offsetdir) =>
        Rebound(angle, position, o.SceneObject, offsetdir, 100) ?? -angle;

    /// <summary>For the line that shows where a shot will go.</summary>
    public static float ExcuteReboundWallRedLine(Transform transform, Collider o) =>
        ExcuteReboundWall(transform.Position, transform.EulerAngles.Y, o, 0);

    /// <summary>For what may already be in the wall: it looks from three units back.</summary>
    public static float ExcuteReboundWallSkill(float angle, Vector3 position, SphereCollider? s, Collider o) =>
        ExcuteReboundWall(position, angle, o, -3);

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
