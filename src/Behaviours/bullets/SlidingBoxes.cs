using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Stays where it was made, while its body slides ahead.</summary>
/// <param name="slideSeconds">Seconds that the body slides.</param>
/// <param name="slideDistance">How far the body gets.</param>
public abstract class SlidingBox(float slideSeconds, float slideDistance) : BulletBase
{
    private float time;

    protected override Vector3 EndPosition => Transform.Position + moveDirection * PassedDistance;

    /// <summary>How far its body has slid.</summary>
    private float PassedDistance => Math.Min(time / slideSeconds, 1) * slideDistance;

    protected override void OnInit()
    {
        base.OnInit();
        time = 0;
        Slide();
    }

    protected override void OnUpdate(float interpolation)
    {
        time += Updater.delta;
        Slide();
        if (time >= slideSeconds)
            overDistance();
    }

    private void Slide()
    {
        var offset = new Vector3(0, 0, PassedDistance);
        if (boxList is [var box, ..])
            box.Center = offset;
        if (childMesh is not null)
            childMesh.LocalPosition = childMesh_initpos + offset;
    }
}

public class Bullet1031() : SlidingBox(slideSeconds: 1, slideDistance: 10);

/// <summary>When it ends, for whatever reason, a shot flies to each side from the end of its body's way.</summary>
public class Bullet1042() : SlidingBox(slideSeconds: 1, Length)
{
    private const float Length = 10;

    protected override void OnDeInit()
    {
        base.OnDeInit();
        for (var side = -90; side <= 90; side += 180)
            Fire(OtherWeapon(0, 3007), Transform.Position + moveDirection * Length, bulletAngle + side);
    }
}

public class Bullet3007() : SlidingBox(slideSeconds: 1, slideDistance: 10);

public class Bullet5034() : SlidingBox(slideSeconds: 0.25f, slideDistance: 11.8f);

public class Bullet5096() : SlidingBox(slideSeconds: 0.34f, slideDistance: 25);

/// <summary>Grows ahead and back again, and hits again and again.</summary>
public class Bullet5056 : BulletBase
{
    [IdOf("Curve_curve", Use = "height")] private const int GrowthCurve = 100019;
    private const float Length = 20;

    private float growthSeconds;

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!bInit)
            return;
        growthSeconds = Math.Min(1, growthSeconds + Updater.delta);
        Grow();
        mHitList.Clear();
    }

    protected override void OnInit()
    {
        base.OnInit();
        growthSeconds = 0;
        Grow();
    }

    private void Grow()
    {
        if (boxList is not [var box, ..])
            return;
        var length = (LocalModelManager.Instance.Curve_curve.GetCurve(GrowthCurve)?.Evaluate(growthSeconds) ?? 0) * Length;
        box.Size = box.Size with { Z = length };
        box.Center = box.Center with { Z = length / 2 };
        if (childMesh is not null)
            childMesh.LocalScale = new(1, 1, length);
    }
}

/// <summary>A jet of fire before its shooter: it grows, stays, and goes out.</summary>
public class BulletFireLineBase : BulletBase
{
    private float time;

    /// <summary>Seconds until it is as long as it gets.</summary>
    public float maxtime { get; set; } = 0.3f;

    /// <summary>Seconds until it goes out.</summary>
    public float endtime { get; set; } = 0.8f;

    public float MaxLength { get; set; } = 7;

    public override void UpdateProcess(float interpolation)
    {
        if (m_Entity.IsAlive())
            base.UpdateProcess(interpolation);
        else
            OnDead();
    }

    protected override void OnInit()
    {
        base.OnInit();
        time = 0;
        UpdateBoxColloder(0);
    }

    protected override void OnUpdate(float interpolation)
    {
        time += Updater.delta;
        UpdateBoxColloder(time < endtime ? Math.Min(1, time / maxtime) : 0);
    }

    protected void OnDead()
    {
        UpdateBoxColloder(0);
        overDistance();
    }

    /// <param name="percent">The part of its full length, 0 to 1.</param>
    protected void UpdateBoxColloder(float percent)
    {
        if (boxList is not [var box, ..])
            return;
        box.Enabled = percent > 0;
        box.Size = box.Size with { Z = MaxLength * percent };
        box.Center = box.Center with { Z = MaxLength * percent / 2 };
        if (childMesh is not null)
            childMesh.LocalScale = new(1, 1, MaxLength * percent);
    }
}

public class Bullet3263 : BulletFireLineBase;
