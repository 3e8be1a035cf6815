using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Tells which fighters are enemies, and what lies between two places.</summary>
public static partial class GameLogic
{
    /// <summary>Rays run just over the ground, where every wall has a body.</summary>
    private const float RayHeight = 0.1f;

    /// <summary>Finds out whether a shot would reach the other fighter, and tells that fighter, which shows a sign for it.</summary>
    public static bool GetCanHit(EntityBase? me, EntityBase? other)
    {
        if (!me.Exists() || me.Child is null || !other.Exists())
            return false;
        if (other.IsUnderGround || other.IsTombstone || !other.GetMeshShow())
            return false;
        var muzzle = GetMuzzlePosition(me, Utils.getAngle(other.position - me.position));
        var toOther = (other.position - muzzle) with { Y = 0 };
        var canHit = toOther == Vector3.Zero || IsRayFree(muzzle with { Y = RayHeight }, toOther);
        other.SetCanHit(canHit);
        return canHit;
    }

    /// <summary>Whether an arrow can fly from one place to another.</summary>
    public static bool CanArrowFly(Vector3 start, Vector3 end)
    {
        const float ArrowWidth = 0.3f;
        var way = (end - start) with { Y = 0 };
        return way == Vector3.Zero
            || !IsBlocked(ArrowWidth, start with { Y = RayHeight }, Vector3.Normalize(way), way.Length(), RayCastManager.groundLayer);
    }

    /// <summary>Whether stones or water lie between two fighters.</summary>
    public static bool CheckLine(EntityBase self, EntityBase other) => CheckLine(self, other.position);

    /// <summary>Whether stones or water lie between a fighter and a point.</summary>
    public static bool CheckLine(EntityBase self, Vector3 target)
    {
        const float StartGap = 0.01f, EndGap = 0.5f;
        var toTarget = target - self.position;
        var length = toTarget.Length() - EndGap - StartGap;
        if (length <= 0)
            return false;
        toTarget = Vector3.Normalize(toTarget);
        return IsBlocked(self.GetCollidersSize(), self.position + toTarget * StartGap, toTarget, length, LayerManager.Move_Ground);
    }

    public static EntityBase? FindTarget(EntityBase self, float range, bool sameTeam) =>
        Release.Entity.GetNearEntity(self, range, sameTeam);

    public static EntityBase? FindTarget(EntityBase self, bool sameTeam, EntityBase? exclude = null) =>
        Release.Entity.GetNearTarget(self, sameTeam, exclude);

    /// <summary>
    /// 1 for the hero with its pets and summoned bodies, 2 for all others, 0 when there is no fighter. Whoever is gone keeps his side: what he
    /// has left in the air must not turn against his friends.
    /// </summary>
    public static int GetTeam(EntityBase? entity)
    {
        if (entity is null)
            return 0;
        var belongsToHero = entity.Type is EntityType.Baby or EntityType.PartBody && entity.GetParent() == Self;
        return entity == Self || belongsToHero ? 1 : 2;
    }

    /// <summary>Whether a fighter is a pet or a summoned body of the hero.</summary>
    public static bool IsHelper(EntityBase entity) => entity != Self && GetTeam(entity) == 1;

    public static bool IsSameTeam(EntityBase? me, EntityBase? other) => GetTeam(me) == GetTeam(other);

    /// <summary>Whether an object is outside the room by more than an offset.</summary>
    public static bool CheckOutMap(Transform? transform, float offset)
    {
        if (!transform.Exists())
            return false;
        var map = Release.MapCreatorCtrl;
        var position = transform.Position;
        return MathF.Abs(position.X) > map.width / 2 + offset || MathF.Abs(position.Z) > map.height * RoomScaleZ / 2 + offset;
    }

    /// <summary>Lets two fighters pass through each other, or touch each other again.</summary>
    public static void IgnoreCollision(EntityBase? entity1, EntityBase? entity2, bool ignore)
    {
        if (!entity1.Exists() || !entity2.Exists())
            return;
        if (entity1.GetAllColders() is not { } bodies || entity2.GetAllColders() is not { } otherBodies)
            return;
        var world = Singletons.Get<CollisionWorld>();
        foreach (var body in bodies)
            foreach (var other in otherBodies)
                if (body.Exists() && other.Exists())
                    world.Ignore(body, other, ignore);
    }

    public static bool EntityIsMiss(EntityBase? entity) => !entity.Exists() || !entity.IsInit;

    public static bool EntityIsMissOrDead(EntityBase? entity) => EntityIsMiss(entity) || entity!.GetIsDead();

    /// <summary>Whether a ball that rolls along a line would touch something on these layers.</summary>
    private static bool IsBlocked(float radius, Vector3 from, Vector3 direction, float length, int layers)
    {
        var hits = Qel.ListPool<CastHit>.Get();
        var hitCount = Singletons.Get<CollisionWorld>().SphereCast(radius, from, direction, length, (uint)layers, hits);
        Qel.ListPool<CastHit>.Release(hits);
        return hitCount > 0;
    }

    private static bool IsRayFree(Vector3 from, Vector3 ray)
    {
        var hits = Qel.ListPool<CastHit>.Get();
        var count = Singletons.Get<CollisionWorld>()
            .RayCast(from, Vector3.Normalize(ray), ray.Length(), (uint)RayCastManager.groundLayer, hits);
        Qel.ListPool<CastHit>.Release(hits);
        return count == 0;
    }

    /// <summary>Where a fighter's bullets would start if it looked into a direction.</summary>
    private static Vector3 GetMuzzlePosition(EntityBase me, float angle)
    {
        var body = me.Child!.Transform;
        if (me.m_Body?.LeftBullet is not { } muzzle)
            return me.position;
        var offset = body.InverseTransformPoint(muzzle.Position) * body.LocalScale;
        var position = body.LocalPosition + Vector3.Transform(offset, Angles.ToRotation(new(0, angle, 0)));
        return body.Parent?.TransformPoint(position) ?? position;
    }
}
