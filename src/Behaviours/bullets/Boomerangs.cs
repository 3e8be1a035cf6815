using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A boomerang: it turns back at the first wall, hits once more, and ends at its shooter.</summary>
public class Bullet8001 : BulletBase
{
    private const int TurnEffect = 1008001;
    private const float Caught = 2;

    private bool returns;

    protected override void OnInit()
    {
        base.OnInit();
        returns = false;
        HitWallAction = TurnBack;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!IsAlive(m_Entity))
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
        if (returns && Vector3.Distance(Transform.Position, m_Entity!.position) < Caught)
            overDistance();
    }

    private void TurnBack(Collider wall)
    {
        if (returns)
            return;
        returns = true;
        mHitList.Clear();
        GameLogic.PlayEffect(TurnEffect, Transform.Position);
        if (m_Entity?.m_EntityData.attribute.WeaponRoundBackAttackPercent.Value is > 0 and var more)
            mBulletTransmit?.AddAttackRatio(1 + more);
    }
}

public class Bullet1020 : Bullet8001;

public class Bullet1043 : Bullet8001;

public class Bullet5016 : Bullet8001;

public class Bullet5017 : Bullet8001;

/// <summary>Slows down until it hovers, and comes back when its weapon calls it.</summary>
public class Bullet6304 : BulletBase
{
    private const float flyTime = 3.5f, waitTime = 5;

    private float countTime, hoverUntil;
    private bool isStop, flyBack, changeAngle;

    /// <summary>It hovers, or is on its way back.</summary>
    [ForScripts]
    public bool GetIsStop() => isStop;

    /// <summary>Whom it hit on its way out, it can hit again.</summary>
    public void SetFlyBack()
    {
        flyBack = true;
        mHitList.Clear();
    }

    protected override void OnInit()
    {
        base.OnInit();
        countTime = 0;
        hoverUntil = 0;
        isStop = false;
        flyBack = false;
        changeAngle = false;
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (!bInit)
            return;
        if (!isStop)
        {
            countTime = Math.Min(flyTime, countTime + Updater.delta);
            if (countTime < flyTime)
                return;
            isStop = true;
            hoverUntil = Updater.AliveTime + waitTime;
            return;
        }

        if (!flyBack || Updater.AliveTime < hoverUntil)
            return;
        if (!changeAngle)
        {
            changeAngle = true;
            bulletAngle += 180;
            UpdateMoveDirection();
            PlayBulletSound();
        }

        countTime -= Updater.delta;
        if (countTime <= 0)
            overDistance();
    }

    protected override float OnMoveDis(float dis) => (1 - countTime / flyTime) * dis;
}
