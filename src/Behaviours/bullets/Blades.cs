using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A blade whose trail is longer while it flies through enemies.</summary>
public class Bullet8002 : BulletBase
{
    protected override void OnThroughTrailShow(bool show) => mTrailCtrl?.SetTrailTime(show ? 2 : 1);
}

/// <summary>A spinning blade that walls knock away.</summary>
public class Bullet8003 : Bullet8002
{
    private const int KnockEffect = 1408003;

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
            GameLogic.PlayEffect(KnockEffect, Transform.Position);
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
    private const float MaxFlightSeconds = 2, HaltSeconds = 0.8f, CatchDistance = 1.5f;
    private const float HaltStep = 0.02f, SpeedGain = 0.1f; // in each frame
    private const float FirstTurnDistance = 10, BowWidth = 2, HaltingBowWidth = 0.5f;

    private enum Phase
    {
        Out,
        Halting,
        Returning,
    }

    private Phase phase;
    private Vector3 home, straightPosition;
    private float side, turnDistance, bowWidth, startTime, haltStartTime;

    /// <summary>How far it is to the right of its straight way.</summary>
    private float offsetToRight;

    /// <summary>Arguments: hit ratio, where it comes back to, which side.</summary>
    protected override void OnSetArgs()
    {
        home = new(GetArgs<float>(1), 0, GetArgs<float>(2));
        side = GetArgs<int>(3) != 0 ? -1 : 1;
    }

    protected override void OnInit()
    {
        base.OnInit();
        phase = Phase.Out;
        turnDistance = FirstTurnDistance;
        bowWidth = BowWidth;
        startTime = Updater.AliveTime;
        haltStartTime = 0;
        offsetToRight = 0;
        straightPosition = Transform.Position;
        HitWallAction = _ => Halt();
    }

    protected override void OnUpdate(float interpolation)
    {
        var distanceFromHome = Vector3.Distance(Transform.Position with { Y = 0 }, home);
        if (distanceFromHome >= turnDistance)
            Halt();
        var step = FrameDistance;
        if (phase == Phase.Halting && Updater.AliveTime - haltStartTime > HaltSeconds)
        {
            phase = Phase.Returning;
            bowWidth = BowWidth;
            PlayBulletSound();
        }

        if (phase == Phase.Halting)
        {
            bowWidth = HaltingBowWidth;
            step = HaltStep * PassedFrames;
        }

        if (phase == Phase.Returning)
        {
            bulletAngle = Utils.getAngle(home - Transform.Position);
            mSpeedRatio += Speed > 0 ? SpeedGain * PassedFrames / Speed : 0;
        }

        UpdateMoveDirection();
        var progress = turnDistance > 0 ? distanceFromHome / turnDistance / 2 : 0;
        var curve = LocalModelManager.Instance.Curve_curve.GetCurve(BowCurve)?.Evaluate(progress) ?? 0;
        var bow = side * bowWidth * curve * (phase == Phase.Returning ? 1 : -1);
        // A wall may halt it in the middle of its bow: from there it slides to its straight way.
        offsetToRight = Math.Clamp(bow, offsetToRight - FrameDistance, offsetToRight + FrameDistance);
        straightPosition += new Vector3(moveX, 0, moveY * GameLogic.RoomScaleZ) * step;
        Transform.Position = straightPosition + new Vector3(moveY, 0, -moveX) * offsetToRight;
        CurrentDistance += step;
        if ((phase == Phase.Returning && distanceFromHome < CatchDistance) || Updater.AliveTime - startTime > MaxFlightSeconds)
            overDistance();
    }

    /// <summary>Halts, to fly back afterwards. On its way back it can hit the same fighters again.</summary>
    private void Halt()
    {
        if (phase != Phase.Out)
            return;
        mHitList.Clear();
        phase = Phase.Halting;
        haltStartTime = Updater.AliveTime;
        turnDistance = Vector3.Distance(Transform.Position with { Y = 0 }, home);
    }
}

/// <summary>
/// Marks each fighter that it hits, and hits nobody who is marked already. With a skill of the hero another bullet comes back from each
/// wall that it hits.
/// </summary>
public class Bullet1021031 : BulletBase
{
    private const int MarkBuff = 1021048, SentBackWeapon = 1021032;
    private const float GrowPauseSeconds = 0.2f, SmallRadius = 0.1f;
    private const string BouncingQuillsSkill = "SkillAlone1021040";

    private float extraHitRatio;
    private float? normalRadius;

    protected override void OnInit()
    {
        base.OnInit();
        extraHitRatio = GameLogic.GetEntityDataArgs<float>(BouncingQuillsSkill, "hitratio");
        if (extraHitRatio > 0)
            HitWallAction += CreateBullet;
        if (SceneObject.GetComponent<SphereCollider>() is not { } body)
            return;
        normalRadius ??= body.Radius;
        var fullRadius = normalRadius.Value;
        body.Radius = 0;
        mSeqPool.Get().Wait(GrowPauseSeconds).Call(() => body.Radius = SmallRadius)
            .Wait(GrowPauseSeconds).Call(() => body.Radius = fullRadius);
    }

    protected override bool CanHitEntity(EntityBase entity) => !entity.HaveBuff(MarkBuff);

    protected override void OnDamageBefore(EntityBase entity)
    {
        base.OnDamageBefore(entity);
        GameLogic.SendBuff(entity, GameLogic.Self, MarkBuff);
    }

    protected virtual void CreateBullet(Collider wall)
    {
        if (Fire(SentBackWeapon, Transform.Position - moveDirection, bulletAngle + 180) is not { mBulletTransmit: { } shot } bullet)
            return;
        shot.mHitratio = 2 * (extraHitRatio + 1);
        shot.SetAttack(GameLogic.GetHeroAttackBase(shot.mHitratio));
        bullet.DamageType = DamageKind.Skill;
    }
}
