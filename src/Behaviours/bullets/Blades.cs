using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Its trail is longer while it flies through enemies.</summary>
public class Bullet8002 : BulletBase
{
    protected override void OnThroughTrailShow(bool show) => mTrailCtrl?.SetTrailTime(show ? 2 : 1);
}

/// <summary>A spinning blade that walls knock away.</summary>
public class Bullet8003 : Bullet8002
{
    private const int Knocked = 1408003;

    private Engine.Models.Figure? figure;

    protected override void AwakeInit() => meshAlphaAction = alpha =>
    {
        if (figure is not null)
            figure.Alpha = alpha;
    };

    protected override void OnInit()
    {
        base.OnInit();
        figure = childMesh?.SceneObject.GetComponentInParent<Engine.Models.Figure>();
        meshAlphaAction?.Invoke(1);
        HitWallAction = _ =>
        {
            GameLogic.PlayEffect(Knocked, Transform.Position);
            Catapult();
        };
    }

    protected override void OnUpdate(float interpolation)
    {
        OnDoMove(FrameDistance);
        EndAtDistance();
    }
}

/// <summary>Bows out to one side, halts where it is farthest or at a wall, and bows back to where it came from.</summary>
public class Bullet1000919 : BulletBase
{
    [IdOf("Curve_curve", Use = "aside")] private const int BowCurve = 100011;
    private const float LongestFlight = 2, HaltSeconds = 0.8f, Caught = 1.5f, Crawl = 0.02f, Gain = 0.1f;

    private enum Way
    {
        Out,
        Halts,
        Back,
    }

    private Way state;
    private Vector3 home, straightPosition;
    private float side, turnDistance, bowWidth, startTime, haltedAt;

    /// <summary>Arguments: hit ratio, where it comes back to, which side.</summary>
    protected override void OnSetArgs()
    {
        home = new(GetArgs<float>(1), 0, GetArgs<float>(2));
        side = GetArgs<int>(3) != 0 ? -1 : 1;
    }

    protected override void OnInit()
    {
        base.OnInit();
        state = Way.Out;
        turnDistance = 10;
        bowWidth = 2;
        startTime = Updater.AliveTime;
        haltedAt = 0;
        straightPosition = Transform.Position;
        HitWallAction = _ => Turn();
    }

    protected override void OnUpdate(float interpolation)
    {
        var away = Vector3.Distance(Transform.Position with { Y = 0 }, home);
        if (away >= turnDistance)
            Turn();
        var step = FrameDistance;
        if (state == Way.Halts && Updater.AliveTime - haltedAt > HaltSeconds)
        {
            state = Way.Back;
            bowWidth = 2;
            PlayBulletSound();
        }

        if (state == Way.Halts)
        {
            bowWidth = 0.5f;
            step = Crawl * Frames;
        }

        if (state == Way.Back)
        {
            bulletAngle = Utils.getAngle(home - Transform.Position);
            mSpeedRatio += Speed > 0 ? Gain * Frames / Speed : 0;
        }

        UpdateMoveDirection();
        var part = turnDistance > 0 ? away / turnDistance / 2 : 0;
        var curve = LocalModelManager.Instance.Curve_curve.GetCurve(BowCurve)?.Evaluate(part) ?? 0;
        var bow = bowWidth * curve * (state == Way.Back ? 1 : -1);
        straightPosition += new Vector3(moveX, 0, moveY * GameLogic.RoomScaleZ) * step;
        Transform.Position = straightPosition + new Vector3(side * moveY, 0, moveX) * bow;
        CurrentDistance += step;
        if ((state == Way.Back && away < Caught) || Updater.AliveTime - startTime > LongestFlight)
            overDistance();
    }

    /// <summary>Flies back. It can hit again whom it hit on its way out.</summary>
    private void Turn()
    {
        if (state != Way.Out)
            return;
        mHitList.Clear();
        state = Way.Halts;
        haltedAt = Updater.AliveTime;
        turnDistance = Vector3.Distance(Transform.Position with { Y = 0 }, home);
    }
}

/// <summary>Hits each once, for as long as its mark lasts. With the skill for it, walls send another one back.</summary>
public class Bullet1021031 : BulletBase
{
    private const int Mark = 1021048, SentBack = 1021032;
    private const float Step = 0.2f, Small = 0.1f;

    private float strongerRatio;
    private float? normalRadius;

    protected override void OnInit()
    {
        base.OnInit();
        strongerRatio = GameLogic.GetEntityDataArgs<float>("SkillAlone1021040", "hitratio");
        if (strongerRatio > 0)
            HitWallAction += CreateBullet;
        if (SceneObject.GetComponent<SphereCollider>() is not { } body)
            return;
        var full = normalRadius ??= body.Radius;
        body.Radius = 0;
        mSeqPool.Get().Wait(Step).Call(() => body.Radius = Small).Wait(Step).Call(() => body.Radius = full);
    }

    protected override bool CanHitEntity(EntityBase entity) => !entity.HaveBuff(Mark);

    protected override void OnDamageBefore(EntityBase entity)
    {
        base.OnDamageBefore(entity);
        GameLogic.SendBuff(entity, GameLogic.Self, Mark, 1, 0);
    }

    protected virtual void CreateBullet(Collider wall)
    {
        if (Fire(SentBack, Transform.Position - moveDirection, bulletAngle + 180) is not { mBulletTransmit: { } shot } bullet)
            return;
        shot.mHitratio = 2 * (strongerRatio + 1);
        shot.SetAttack(GameLogic.GetHeroAttackBase(shot.mHitratio));
        bullet.DamageType = DamageKind.Skill;
    }
}
