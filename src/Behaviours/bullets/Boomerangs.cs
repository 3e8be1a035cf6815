/*
 * Bullets that fly away from their shooter and come back. One kind turns at a wall and then steers
 * at its shooter in each frame; the other slows down, hovers, and turns by 180 degrees once it is
 * called, running its flight clock backwards. Both keep their progress in fields that OnInit
 * resets, and finish their return through overDistance.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A boomerang: it turns back at the first wall, hits once more, and ends at its shooter.</summary>
public class Bullet8001 : BulletBase
{
    private const int TurnEffect = 1008001;
    private const float CatchDistance = 2;

    private bool isReturning;

    protected override void OnInit()
    {
        base.OnInit();
        isReturning = false;
        HitWallAction = TurnBack;
    }

    protected override void OnUpdate(float interpolation)
    {
        // Without a living shooter there is nobody to return to, so it ends even on its way out;
        // the steps below rely on this when they read m_Entity.
        if (!m_Entity.IsAlive())
        {
            overDistance();
            return;
        }

        if (isReturning)
        {
            bulletAngle = Utils.getAngle(m_Entity!.position - Transform.Position);
            UpdateMoveDirection();
        }

        OnDoMove(FrameDistance);
        if (isReturning && Vector3.Distance(Transform.Position, m_Entity!.position) < CatchDistance)
            overDistance();
    }

    private void TurnBack(Collider wall)
    {
        // Walls met on the way back change nothing, so the bonus is given once in a flight.
        if (isReturning)
            return;
        isReturning = true;
        mHitList.Clear();
        GameLogic.PlayEffect(TurnEffect, Transform.Position);
        var bonusRatio = m_Entity?.m_EntityData.attribute.WeaponRoundBackAttackPercent.Value ?? 0;
        // A bonus of 0.3 is passed on as 1.3.
        if (bonusRatio > 0)
            mBulletTransmit?.AddAttackRatio(1 + bonusRatio);
    }
}

public class Bullet1020 : Bullet8001;

public class Bullet1043 : Bullet8001;

public class Bullet5016 : Bullet8001;

public class Bullet5017 : Bullet8001;

/// <summary>Slows down until it hovers, and comes back when its weapon calls it.</summary>
public class Bullet6304 : BulletBase
{
    private const float FlySeconds = 3.5f, HoverSeconds = 5;

    private float flownSeconds, hoverUntil;
    private bool isHovering, isCalled, hasTurned;

    [ForScripts]
    public bool GetIsStop() => isHovering;

    /// <summary>Calls it back. On its way back it can hit the same fighters again.</summary>
    public void SetFlyBack()
    {
        isCalled = true;
        mHitList.Clear();
    }

    protected override void OnInit()
    {
        base.OnInit();
        flownSeconds = 0;
        hoverUntil = 0;
        isHovering = false;
        isCalled = false;
        hasTurned = false;
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (!bInit)
            return;
        if (!isHovering)
        {
            flownSeconds = Math.Min(FlySeconds, flownSeconds + Updater.delta);
            if (flownSeconds < FlySeconds)
                return;
            isHovering = true;
            hoverUntil = Updater.AliveTime + HoverSeconds;
            return;
        }

        // When its shooter has fallen, nobody is left to call it.
        var mayReturn = isCalled || !m_Entity.IsAlive();
        // A call that comes early is remembered, but the hover still lasts its full five seconds.
        if (!mayReturn || Updater.AliveTime < hoverUntil)
            return;
        if (!hasTurned)
        {
            hasTurned = true;
            bulletAngle += 180;
            UpdateMoveDirection();
            PlayBulletSound();
        }

        flownSeconds -= Updater.delta;
        if (flownSeconds <= 0)
            overDistance();
    }

    /// <summary>
    /// The factor falls from 1 at the start through 0.5 after 1.75 seconds to 0 at 3.5. On the way
    /// back flownSeconds shrinks, so the same factor rises again.
    /// </summary>
    protected override float OnMoveDis(float distance) => (1 - flownSeconds / FlySeconds) * distance;
}
