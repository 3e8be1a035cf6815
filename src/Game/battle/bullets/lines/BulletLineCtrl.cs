using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Draws a line between two bullets for as long as both fly.</summary>
public sealed class BulletLineCtrl : Component, ILateUpdate
{
    private const float Farthest = 1000;

    private Transform? mBulletLineStart, mBulletLineEnd;
    private Polyline mBulletLining = null!;
    private BulletBase? mBullet, mLastBullet;
    private bool bStart;

    /// <summary>Told when it ends by itself.</summary>
    public Action? mOverDistanceEvent;

    /// <summary>The bullets were too far from each other.</summary>
    public bool IsOverDistance { get; private set; }

    public void Init(BulletBase bullet, BulletBase lastbullet)
    {
        mBullet = bullet;
        mLastBullet = lastbullet;
        bStart = true;
        IsOverDistance = false;
        Transform.Position = Vector3.Zero;
    }

    /// <summary>Ends the link and gives it back.</summary>
    public void Cache()
    {
        if (!bStart)
            return;
        bStart = false;
        IsOverDistance = false;
        mBullet = null;
        mLastBullet = null;
        mOverDistanceEvent?.Invoke();
        mBulletLining.Count = 0;
        GameLogic.EffectCache(SceneObject);
    }

    /// <summary>Its ends leave nothing behind that would have to go.</summary>
    [ForScripts]
    public void ParticleClear()
    {
    }

    public void LateUpdate()
    {
        if (!bStart)
            return;
        if (mBullet is not { } first || mLastBullet is not { } last || !first.Exists() || !last.Exists() || !first.GetInit() || !last.GetInit())
        {
            Cache();
            return;
        }

        var (from, to) = (first.Transform.Position, last.Transform.Position);
        IsOverDistance = Vector3.Distance(from, to) > Farthest;
        if (IsOverDistance)
        {
            Cache();
            return;
        }

        mBulletLining.Set(from, to);
        Place(mBulletLineStart, from, to);
        Place(mBulletLineEnd, to, from);
    }

    protected override void Awake()
    {
        mBulletLineStart = SceneObject.Find("BulletLineStart")?.Transform;
        mBulletLineEnd = SceneObject.Find("BulletLineEnd")?.Transform;
        mBulletLining = (SceneObject.Find("BulletLining") ?? SceneObject).GetOrAddComponent<Polyline>();
    }

    private static void Place(Transform? end, Vector3 at, Vector3 other)
    {
        if (end is null)
            return;
        end.Position = at;
        if (other != at)
            end.Forward = other - at;
    }
}
