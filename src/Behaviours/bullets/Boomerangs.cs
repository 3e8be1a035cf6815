using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A boomerang: it turns back at the first wall, hits once more, and ends at its shooter.</summary>
public class Bullet8001 : BulletBase
{
    private const int TurnEffect = 1008001;
    private const float CatchDistance = 2;

    private bool returns;

    protected override void OnInit()
    {
        base.OnInit();
        returns = false;
        HitWallAction = TurnBack;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!m_Entity.IsAlive())
        {
            overDistance();
            return;
        }

        if (returns)
        {
            bulletAngle = Utils.getAngle(m_Entity!.position - Transform.Position);
            UpdateMoveDirection();
        }

        OnDoMove(FrameDistance);
        if (returns && Vector3.Distance(Transform.Position, m_Entity!.position) < CatchDistance)
            overDistance();
    }

    private void TurnBack(Collider wall)
    {
        if (returns)
            return;
        returns = true;
        mHitList.Clear();
        GameLogic.PlayEffect(TurnEffect, Transform.Position);
        var bonusRatio = m_Entity?.m_EntityData.attribute.WeaponRoundBackAttackPercent.Value ?? 0;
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

    private float flown, hoverUntil;
    private bool hovers, isCalled, hasTurned;

    [ForScripts]
    public bool GetIsStop() => hovers;

    /// <summary>Calls it back. On its way back it can hit those again whom it hit before.</summary>
    public void SetFlyBack()
    {
        isCalled = true;
        mHitList.Clear();
    }

    protected override void OnInit()
    {
        base.OnInit();
        flown = 0;
        hoverUntil = 0;
        hovers = false;
        isCalled = false;
        hasTurned = false;
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (!bInit)
            return;
        if (!hovers)
        {
            flown = Math.Min(FlySeconds, flown + Updater.delta);
            if (flown < FlySeconds)
                return;
            hovers = true;
            hoverUntil = Updater.AliveTime + HoverSeconds;
            return;
        }

        if (!isCalled || Updater.AliveTime < hoverUntil)
            return;
        if (!hasTurned)
        {
            hasTurned = true;
            bulletAngle += 180;
            UpdateMoveDirection();
            PlayBulletSound();
        }

        flown -= Updater.delta;
        if (flown <= 0)
            overDistance();
    }

    protected override float OnMoveDis(float distance) => (1 - flown / FlySeconds) * distance;
}
