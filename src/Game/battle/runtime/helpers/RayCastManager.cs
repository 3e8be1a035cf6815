using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>How far it is to the next wall: for aim lines, beams and bullets that stop there.</summary>
public static class RayCastManager
{
    private const float Length = 40;

    /// <summary>What stands in the way of who walks, and of who flies.</summary>
    public static int groundLayer => 1 << LayerManager.Bullet2Map | 1 << LayerManager.MapOutWall;

    public static int flyLayer => 1 << LayerManager.MapOutWall;

    /// <summary>Without a wall within 40 units the answer is 40 and the start itself.</summary>
    public static void CastMinDistance(Vector3 startpos, Vector3 dir, bool fly,
        out float mindis, out Vector3 minpos, out Collider? minCollider) =>
        Cast(startpos, dir, fly ? flyLayer : groundLayer, out mindis, out minpos, out minCollider);

    /// <summary>How far somebody can walk: stones, water and walls end the way.</summary>
    public static float GetFreeWay(Vector3 startpos, Vector3 dir)
    {
        Cast(startpos, dir, LayerManager.MapAllInt, out var mindis, out _, out _);
        return mindis;
    }

    [ForScripts]
    public static void CastMinDistance(Vector3 startpos, Vector3 dir, bool fly, out float mindis, out Vector3 minpos) =>
        CastMinDistance(startpos, dir, fly, out mindis, out minpos, out _);

    public static void CastMinDistance(Vector3 startpos, Vector3 dir, bool fly, out float mindis) =>
        CastMinDistance(startpos, dir, fly, out mindis, out _, out _);

    public static void CastMinDistance(Vector3 startpos, float angle, bool fly, out float mindis) =>
        CastMinDistance(startpos, Utils.GetDirection(angle), fly, out mindis);

    private static void Cast(Vector3 startpos, Vector3 dir, int layers, out float mindis, out Vector3 minpos, out Collider? minCollider)
    {
        mindis = Length;
        minpos = startpos;
        minCollider = null;
        if (dir == Vector3.Zero)
            return;
        var hits = Qel.ListPool<CastHit>.Get();
        if (Singletons.Get<CollisionWorld>().RayCast(startpos, Vector3.Normalize(dir), Length, (uint)layers, hits) > 0
            && hits[0].Distance < Length)
        {
            mindis = hits[0].Distance;
            minpos = hits[0].Point;
            minCollider = hits[0].Collider;
        }
        Qel.ListPool<CastHit>.Release(hits);
    }
}
