using System.Numerics;
using System.Runtime.InteropServices;
using Qel.Util;

namespace Game.Battle;

/// <summary>How a bullet finds what it meets: before each step it looks along its way, and a little back.</summary>
public partial class BulletBase
{
    /// <summary>A slow bullet looks for what it meets only each time when it has come this far.</summary>
    private const float TestDistance = 0.1f;

    private const float MaxLookBack = 0.8f;

    private readonly List<SphereCollider> sphereList = [];
    private readonly List<CapsuleCollider> capsuleList = [];
    private readonly List<TouchedTarget> touchedTargets = [];
    private bool hasFoundColliders;
    private bool hasTested;
    private bool hasRebounded;
    private long lastTestFrame;
    private long lastFoundFrame;
    private Sequence? hitMoment;

    /// <summary>How deep the bullet was inside the last thing that it met; below 0 when it had not reached the thing yet.</summary>
    private float hitDepth;

    protected List<BoxCollider> boxList { get; } = [];

    protected bool bBoxEnable { get; private set; } = true;

    /// <summary>Where the last test met something.</summary>
    protected Vector3 raycastPoint { get; set; }

    /// <summary>Switches the body of the bullet on or off. Without it the bullet hits nothing.</summary>
    public virtual void BoxEnable(bool enable)
    {
        bBoxEnable = enable;
        foreach (var box in boxList)
            box.Enabled = enable;
        foreach (var sphere in sphereList)
            sphere.Enabled = enable;
        foreach (var capsule in capsuleList)
            capsule.Enabled = enable;
    }

    /// <summary>Lets the bullet hit only for a moment, after some seconds. The delay has to be the same at each call.</summary>
    public void SetBoxEnableOnce(float delay)
    {
        const float MomentSeconds = 0.03f;
        BoxEnable(false);
        if (!mSeqPool.TryRestart(hitMoment))
            hitMoment = mSeqPool.Get().Wait(delay).Call(() => BoxEnable(true)).Wait(MomentSeconds).Call(() => BoxEnable(false));
    }

    public void SetRadius(float radius)
    {
        foreach (var sphere in sphereList)
            sphere.Radius = radius;
        foreach (var capsule in capsuleList)
            capsule.Radius = radius;
    }

    /// <summary>Looks for what the bullet meets, and then flies one step.</summary>
    protected void TriggerTest(float interpolation)
    {
        var shotId = ObjID;
        var interval = FrameDistance > 0 ? (int)(TestDistance / FrameDistance) : 0;
        hasRebounded = false;
        if (GameTime.FrameCount - lastTestFrame > interval)
        {
            lastTestFrame = GameTime.FrameCount;
            TriggerTest_Base();
        }

        if (!IsSameShot(shotId) || !bMoveEnable || hasRebounded)
            return;
        OnUpdate(interpolation);
        if (IsSameShot(shotId))
            OnBulletTrack();
    }

    protected virtual void TriggerTest_Base()
    {
        if (m_Data is null || lastFoundFrame == GameTime.FrameCount)
            return;
        var lookBack = hasTested ? FrameDistance : 0;
        hasTested = true;
        var hits = Qel.ListPool<CastHit>.Get();
        if (Sweep(ref lookBack, hits))
            HandleHits(hits, lookBack);
        Qel.ListPool<CastHit>.Release(hits);
    }

    /// <summary>Whether this is still the same shot. A hit can end a bullet, and even lead to its being fired again.</summary>
    /// <param name="shotId">The ObjID that it had before.</param>
    protected bool IsSameShot(uint shotId) => bInit && ObjID == shotId;

    private void FindColliders()
    {
        if (hasFoundColliders)
            return;
        hasFoundColliders = true;
        foreach (var component in SceneObject.Components)
            switch (component)
            {
                case BoxCollider box: boxList.Add(box); break;
                case SphereCollider sphere: sphereList.Add(sphere); break;
                case CapsuleCollider capsule: capsuleList.Add(capsule); break;
            }
    }

    /// <summary>Finds all that the bullet meets in this frame. False when there is nothing.</summary>
    /// <param name="lookBack">How far it looks back; a ray looks back less far than was asked.</param>
    private bool Sweep(ref float lookBack, List<CastHit> hits)
    {
        var world = Singletons.Get<CollisionWorld>();
        var layers = (uint)m_Data!.GetLayer();
        var position = Transform.Position;
        var scale = Transform.LocalScale.X;
        var stretch = moveDirection.Length();
        var direction = stretch > 0 ? moveDirection / stretch : Vector3.UnitZ;
        if (BallisiicType == StraightByRay)
        {
            lookBack = Math.Clamp(lookBack, 0, MaxLookBack);
            var rayStart = position - direction * lookBack;
            var rayLength = (FrameDistance + lookBack) * stretch;
            return bMoveEnable && world.RayCast(rayStart, direction, rayLength, layers, hits) > 0;
        }

        var length = (FrameDistance + lookBack) * stretch;
        var from = position - moveDirection * lookBack;
        if (boxList.Count > 0)
            return boxList[0].Enabled && SweepBoxes(world, direction, length, lookBack, layers, hits);
        if (sphereList.Count > 0)
            return sphereList[0].Enabled && world.SphereCast(sphereList[0].Radius * scale, from, direction, length, layers, hits) > 0;
        if (capsuleList.Count == 0 || !capsuleList[0].Enabled)
            return false;
        var radius = capsuleList[0].Radius * scale;
        var height = Math.Max(0, capsuleList[0].Height - 1) + 2 * radius;
        return world.CapsuleCast(radius, height, from, direction, length, layers, hits) > 0;
    }

    private bool SweepBoxes(CollisionWorld world, Vector3 direction, float length, float lookBack, uint layers, List<CastHit> hits)
    {
        if (boxList.Count == 1)
            return SweepBox(boxList[0], hits);
        var hitsOfBox = Qel.ListPool<CastHit>.Get();
        foreach (var box in boxList)
            if (SweepBox(box, hitsOfBox))
                hits.AddRange(hitsOfBox);
        Qel.ListPool<CastHit>.Release(hitsOfBox);
        return hits.Count > 0;

        bool SweepBox(BoxCollider box, List<CastHit> boxHits)
        {
            var size = box.Size * Transform.LocalScale.X;
            var center = Transform.TransformPoint(box.Center - new Vector3(0, 0, lookBack));
            return world.BoxCast(size, center, Transform.Rotation, direction, length, layers, boxHits) > 0;
        }
    }

    /// <summary>Deals with the nearest of the hits, or with all of them when the bullet hits all that it touches.</summary>
    private void HandleHits(List<CastHit> hits, float lookBack)
    {
        lastFoundFrame = GameTime.FrameCount;
        if (FindNearest(hits, lookBack) is not { } nearest)
            return;
        hitDepth = lookBack - nearest.Distance;
        raycastPoint = nearest.Point;
        if (HitsAll)
        {
            foreach (var hit in hits)
                if (!IsOwnBody(hit.Collider))
                    MarkTouched(hit.Collider);
            HitTouchedTargets();
            return;
        }

        var shotId = ObjID;
        var couldMove = bMoveEnable;
        TriggerEnter1(nearest.Collider);
        // Who stands at a wall is safe only from what the wall has stopped or thrown back.
        var fliesOn = IsSameShot(shotId) && bMoveEnable == couldMove && !hasRebounded;
        if (!fliesOn || !IsWall(nearest.Collider))
            return;
        hits.RemoveAll(static hit => IsWall(hit.Collider));
        if (FindNearest(hits, lookBack) is { } body)
            TriggerEnter1(body.Collider);
    }

    /// <summary>The hit that is nearest to where the bullet is now. Fighters whom it spares hide nobody.</summary>
    private CastHit? FindNearest(List<CastHit> hits, float lookBack)
    {
        CastHit? nearest = null;
        var nearestDistance = float.MaxValue;
        foreach (var hit in hits)
        {
            var distance = MathF.Abs(hit.Distance - lookBack);
            if (distance > nearestDistance || IsOwnBody(hit.Collider) || IsSpared(hit.Collider))
                continue;
            nearestDistance = distance;
            nearest = hit;
        }

        return nearest;
    }

    private bool IsOwnBody(Collider other) => m_Entity is not null && other.SceneObject == m_Entity.SceneObject;

    /// <summary>Notes that something is touched in this frame.</summary>
    private void MarkTouched(Collider other)
    {
        foreach (ref var touched in CollectionsMarshal.AsSpan(touchedTargets))
            if (touched.Target == other.SceneObject)
            {
                touched.Touch(other);
                return;
            }

        touchedTargets.Add(new(other));
    }

    private void HitTouchedTargets()
    {
        var shotId = ObjID;
        for (var i = 0; i < touchedTargets.Count && IsSameShot(shotId); i++)
        {
            ref var touched = ref CollectionsMarshal.AsSpan(touchedTargets)[i];
            if (touched.TryHit())
                TriggerEnter1(touched.Collider);
        }
    }

    /// <summary>Something that is touched by a bullet that hits again and again: it is hit at once, and then once a second.</summary>
    private struct TouchedTarget(Collider collider)
    {
        private const float PauseSeconds = 1;

        private float lastHitTime;
        private long lastTryFrame = -1;
        private long touchedFrame = GameTime.FrameCount;

        public SceneObject Target { get; } = collider.SceneObject;

        public Collider Collider { get; private set; } = collider;

        public void Touch(Collider other)
        {
            touchedFrame = GameTime.FrameCount;
            Collider = other;
        }

        /// <summary>Begins the pause until the next hit, if the target is hit in this frame. Returns whether it is.</summary>
        public bool TryHit()
        {
            if (touchedFrame != GameTime.FrameCount)
                return false;
            var isStillTouched = lastTryFrame == touchedFrame - 1;
            var now = Updater.AliveTime;
            lastTryFrame = touchedFrame;
            if (!isStillTouched)
                lastHitTime = now;
            else if (now - lastHitTime > PauseSeconds)
                lastHitTime += PauseSeconds;
            else
                return false;
            return true;
        }
    }
}
