using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Measures the distance to the next wall, for aim lines, beams and bullets.</summary>
public static class RayCastManager
{
    private const float MaxRayLength = 40;

    /// <summary>The layers that stop a ray near the ground.</summary>
    public static int groundLayer => 1 << LayerManager.Bullet2Map | 1 << LayerManager.MapOutWall;

    /// <summary>The layers that stop a ray in the air.</summary>
    public static int flyLayer => 1 << LayerManager.MapOutWall;

    /// <summary>Finds the nearest wall. Without one within 40 units the distance is 40 and the position is the start.</summary>
    public static void CastMinDistance(Vector3 startPosition, Vector3 direction, bool fly,
        out float minDistance, out Vector3 minPosition, out Collider? minCollider) =>
        Cast(startPosition, direction, fly ? flyLayer : groundLayer, out minDistance, out minPosition, out minCollider);

    /// <summary>How far a fighter can walk in a direction, until stones, water or walls stop it.</summary>
    public static float GetFreeDistance(Vector3 startPosition, Vector3 direction)
    {
        Cast(startPosition, direction, LayerManager.MapAllInt, out var minDistance, out _, out _);
        return minDistance;
    }

    [ForScripts]
    public static void CastMinDistance(Vector3 startPosition, Vector3 direction, bool fly, out float minDistance, out Vector3 minPosition) =>
        CastMinDistance(startPosition, direction, fly, out minDistance, out minPosition, out _);

    public static void CastMinDistance(Vector3 startPosition, Vector3 direction, bool fly, out float minDistance) =>
        CastMinDistance(startPosition, direction, fly, out minDistance, out _, out _);

    public static void CastMinDistance(Vector3 startPosition, float angle, bool fly, out float minDistance) =>
        CastMinDistance(startPosition, Utils.GetDirection(angle), fly, out minDistance);

    private static void Cast(Vector3 startPosition, Vector3 direction, int layers,
        out float minDistance, out Vector3 minPosition, out Collider? minCollider)
    {
        minDistance = MaxRayLength;
        minPosition = startPosition;
        minCollider = null;
        if (direction == Vector3.Zero)
            return;
        var hits = Qel.ListPool<CastHit>.Get();
        if (Singletons.Get<CollisionWorld>().RayCast(startPosition, Vector3.Normalize(direction), MaxRayLength, (uint)layers, hits) > 0
            && hits[0].Distance < MaxRayLength)
        {
            minDistance = hits[0].Distance;
            minPosition = hits[0].Point;
            minCollider = hits[0].Collider;
        }

        Qel.ListPool<CastHit>.Release(hits);
    }
}
