/*
 * These bullets fire further bullets while they last, paced by distance, by the clock or by a
 * timed sequence. EmittingBullet compares the distance flown with a threshold after each base
 * update and then calls Emit, which its subclasses fill in. Bullets can be fired again after they
 * end, so OnInit sets counters and flags back. The updates check bInit after the base call, since
 * that call may have ended the bullet.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Fires other bullets again and again on its way.</summary>
/// <param name="stepDistance">How far it flies from one time to the next.</param>
public abstract class EmittingBullet(float stepDistance) : BulletBase
{
    /// <summary>How far it has flown when it fires again.</summary>
    protected float createdis { get; private set; }

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!bInit || CurrentDistance <= createdis)
            return;
        // Moves on by a fixed step, so overshoot does not add up: with 3.5 the thresholds are 3.5,
        // 7 and 10.5. A frame fires at most once, and a longer jump is made up for in the next
        // frames.
        createdis += stepDistance;
        Emit();
    }

    protected override void OnInit()
    {
        base.OnInit();
        createdis = stepDistance;
    }

    protected abstract void Emit();
}

public class Bullet5062() : EmittingBullet(stepDistance: 3.5f)
{
    private const int RingWeapon = 5063;

    protected override void Emit() => FireRing(RingWeapon, count: 4, bulletAngle + GameLogic.Random(0f, 360f), Transform.Position);
}

/// <summary>Rises, and then fires by the clock until its time is over.</summary>
public class Bullet5064 : BulletBase
{
    private const int RingWeapon = 5063;
    private const float RiseSeconds = 1, RiseHeight = 0.8f;
    private const float RingPauseSeconds = 1.25f, FireSeconds = 3.9f, MaxHeadStartSeconds = 0.5f;

    private float lastRingTime, endTime;
    private bool isRisen;

    public override void UpdateProcess(float interpolation)
    {
        // Until it has risen, the base update is skipped and neither rings nor end time are
        // checked; the sequence from OnInit lifts it.
        if (!isRisen)
        {
            PutShadowOnGround();
            return;
        }

        base.UpdateProcess(interpolation);
        if (!bInit)
            return;
        if (Updater.AliveTime - lastRingTime > RingPauseSeconds)
        {
            lastRingTime += RingPauseSeconds;
            FireRing(RingWeapon, count: 4, bulletAngle + GameLogic.Random(0f, 360f), Transform.Position);
        }

        if (Updater.AliveTime > endTime)
            overDistance();
    }

    protected override void OnInit()
    {
        base.OnInit();
        isRisen = false;
        lastRingTime = 0;
        endTime = 0;
        var startHeight = Transform.Position.Y;
        mSeqPool.Get().Change(RiseSeconds,
            progress => Transform.Position = Transform.Position with { Y = float.Lerp(startHeight, RiseHeight, progress) })
            .Call(Begin);
    }

    private void Begin()
    {
        isRisen = true;
        // The clock starts up to 0.5 seconds in the past, so the first ring comes about 0.75 to
        // 1.25 seconds after the rise. Rings are due 1.25, 2.5 and 3.75 seconds after that start,
        // and the end at 3.9 allows just these three.
        lastRingTime = Updater.AliveTime - GameLogic.Random(0, MaxHeadStartSeconds);
        endTime = lastRingTime + FireSeconds;
    }
}

/// <summary>Fires four shots each time, which stay with it until it ends. Lines warn of the next four.</summary>
public class Bullet5091() : EmittingBullet(stepDistance: 7)
{
    private const float WarnDistance = 3.5f;

    private readonly List<BulletBase> bullets = [];
    private SceneObject? lines;

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        // The base update may just have raised createdis, which hides the lines again: they show
        // from 3.5 to 7, then from 10.5 to 14.
        if (bInit)
            lines?.SetActive(CurrentDistance > createdis - WarnDistance);
    }

    protected override void OnInit()
    {
        lines ??= SceneObject.FindDeep("lines");
        bFlyRotate = false;
        Transform.LocalRotation = Quaternion.Identity;
        base.OnInit();
        lines?.SetActive(false);
    }

    protected override void Emit()
    {
        for (var angle = 0; angle < 360; angle += 90)
        {
            if (Fire(OtherWeapon(0, 5092), Transform.Position, angle) is not { } bullet)
                continue;
            GameTools.SetParentNormal(bullet.Transform, Transform);
            bullet.Transform.EulerAngles = new(0, angle, 0);
            bullets.Add(bullet);
            bullet.OnBulletCache += () => bullets.Remove(bullet);
        }
    }

    /// <summary>
    /// Ends its shots before itself, counting down because the list shrinks meanwhile: counting up
    /// would skip shots.
    /// </summary>
    protected override void OnDeInit()
    {
        // Each shot takes itself off the list.
        for (var i = bullets.Count - 1; i >= 0; i--)
            bullets[i].DeInit();
        base.OnDeInit();
    }
}

/// <summary>Fires sixty shots in a spiral while it lasts.</summary>
public class Bullet6005 : BulletBase
{
    private const int ShotCount = 60, TurnDegrees = 30;
    private const float ShotPauseSeconds = 0.1f;

    private int shotNumber;

    protected override void OnInit()
    {
        base.OnInit();
        shotNumber = 0;
        // Sixty shots 0.1 seconds apart take about 6 seconds. At 30 degrees each, twelve make a
        // full turn, so the spiral goes round five times.
        mSeqPool.Get().Call(Shoot).Wait(ShotPauseSeconds).Loop(ShotCount);
    }

    private void Shoot()
    {
        if (mBulletTransmit?.bRebound != true)
            m_Entity?.m_AniCtrl?.SendEvent("Skill", force: false, playSound: true);
        var bullet = Fire(OtherWeapon(0, 6012), Transform.Position, shotNumber * TurnDegrees);
        // Counts even when nothing was fired, so a missing shot leaves a gap and does not shift
        // the later ones.
        shotNumber++;
        if (bullet is not null)
            PassOnRebound(bullet);
    }
}
