/*
 * Stretches a polyline between two bullets on each late update, and ends the link when either
 * stops flying or they are too far apart. Init starts a link, LateUpdate redraws it, and Cache
 * ends it and gives the effect back. Both of the latter return at once while isLinked is false, so
 * a control without a link stays idle until the next Init.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Draws a line between two bullets for as long as both fly.</summary>
public sealed class BulletLineCtrl : Component, ILateUpdate
{
    private const float MaxDistance = 1000;

    private Transform? bulletLineStart;
    private Transform? bulletLineEnd;
    private Polyline line = null!;
    private BulletBase? bullet;
    private BulletBase? lastBullet;
    private bool isLinked;

    /// <summary>Called when the link ends by itself.</summary>
    public Action? mOverDistanceEvent;

    /// <summary>Whether the bullets are too far from each other.</summary>
    public bool IsOverDistance { get; private set; }

    public void Init(BulletBase bullet, BulletBase lastBullet)
    {
        this.bullet = bullet;
        this.lastBullet = lastBullet;
        isLinked = true;
        IsOverDistance = false;
        Transform.Position = Vector3.Zero;
    }

    /// <summary>Ends the link, and gives its effect back to the pool.</summary>
    public void Cache()
    {
        if (!isLinked)
            return;
        // Cleared before the callback below, because BulletLine.DeInit runs there and calls Cache
        // again; that inner call returns at the check above, so the effect goes back to the pool
        // only once.
        isLinked = false;
        IsOverDistance = false;
        bullet = null;
        lastBullet = null;
        mOverDistanceEvent?.Invoke();
        // Drops the old points, so that a reused effect does not begin with the previous line.
        line.Count = 0;
        GameLogic.EffectCache(SceneObject);
    }

    /// <summary>Does nothing: its ends leave no particles behind.</summary>
    [ForScripts]
    public void ParticleClear()
    {
    }

    public void LateUpdate()
    {
        if (!isLinked)
            return;
        if (!IsFlying(bullet) || !IsFlying(lastBullet))
        {
            Cache();
            return;
        }

        var from = bullet.Transform.Position;
        var to = lastBullet.Transform.Position;
        // At exactly 1000 units the link still holds.
        IsOverDistance = Vector3.Distance(from, to) > MaxDistance;
        if (IsOverDistance)
        {
            Cache();
            return;
        }

        line.Set(from, to);
        PlaceEnd(bulletLineStart, from, to);
        PlaceEnd(bulletLineEnd, to, from);
    }

    protected override void Awake()
    {
        bulletLineStart = SceneObject.Find("BulletLineStart")?.Transform;
        bulletLineEnd = SceneObject.Find("BulletLineEnd")?.Transform;
        // Without a child named BulletLining, the polyline sits on this object itself.
        line = (SceneObject.Find("BulletLining") ?? SceneObject).GetOrAddComponent<Polyline>();
    }

    private static bool IsFlying([NotNullWhen(true)] BulletBase? bullet) => bullet.Exists() && bullet.GetInit();

    private static void PlaceEnd(Transform? end, Vector3 position, Vector3 otherEnd)
    {
        if (end is null)
            return;
        end.Position = position;
        // Ends at the same position give a zero vector, which has no direction, so the old heading
        // stays.
        if (otherEnd != position)
            end.Forward = otherEnd - position;
    }
}
