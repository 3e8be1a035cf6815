using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Steps back, then rushes very fast while it scatters shots, each turned further than the last.</summary>
/// <param name="shotPauseSeconds">Seconds between two shots.</param>
/// <param name="turnDegrees">Degrees between two shots.</param>
/// <param name="isArmoured">Whether nothing makes it flinch.</param>
public abstract class TurningRush(EntityBase entity, float shotPauseSeconds, float turnDegrees, bool isArmoured = false)
    : AIMove1009(entity, backSeconds: 0.8f, totalSeconds: 1.6f, clip: "CastSpell", clipSpeedup: 0.55f)
{
    private const int ShotWeapon = 5061;

    private float angle, secondsSinceShot;

    protected override float moveRatio => 24;

    protected override void OnInitBase()
    {
        if (isArmoured)
            m_Entity!.SetSuperArmor(true);
        base.OnInitBase();
    }

    protected override void OnBackEvent()
    {
        angle = m_Entity!.eulerAngles.Y;
        secondsSinceShot = 0;
    }

    protected override void OnSprintUpdate()
    {
        secondsSinceShot += Updater.delta;
        while (secondsSinceShot >= shotPauseSeconds)
        {
            secondsSinceShot -= shotPauseSeconds;
            CreateBullets();
        }
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        if (isArmoured)
            m_Entity?.SetSuperArmor(false);
    }

    private void CreateBullets()
    {
        angle += turnDegrees;
        GameLogic.Release.Bullet.CreateBullet(m_Entity, ShotWeapon, (m_Entity!.m_Body?.LeftBullet ?? m_Entity.Transform).Position, angle);
    }
}

public sealed class AIMove1047(EntityBase entity) : TurningRush(entity, shotPauseSeconds: 0.05f, turnDegrees: 22, isArmoured: true);

public sealed class AIMove1057(EntityBase entity) : TurningRush(entity, shotPauseSeconds: 0.2f, turnDegrees: 44);

/// <summary>Dashes the way it looks, and does not flinch.</summary>
/// <param name="dashMs">How long it dashes, in milliseconds.</param>
/// <param name="speedFactor">How many times as fast as it walks.</param>
public sealed class AIMove1048(EntityBase entity, int dashMs, float speedFactor = 6) : AIMoveBase(entity)
{
    private const int DashSound = 5100001;

    protected override void OnInitBase()
    {
        m_Entity!.SetSuperArmor(true);
        SoundManager.Instance?.PlayAtPos(DashSound, m_Entity.position);
        var angle = m_Entity.eulerAngles.Y;
        m_MoveData.action = AnimationCtrlBase.Skill;
        m_MoveData.angle = angle;
        m_MoveData.direction = Utils.GetDirection(angle) * speedFactor;
        AIMoveStart();
        EndAfter(dashMs, dashMs);
    }

    protected override void OnUpdate(float interpolation) => AIMoving();

    protected override void OnEnd()
    {
        m_Entity?.SetSuperArmor(false);
        AIMoveEnd();
    }
}

/// <summary>Glides to a place in a set time, as far as nothing stops it. Once it has arrived, the move ends at once.</summary>
/// <param name="seconds">How long it takes, in seconds.</param>
public sealed class AIMove1813(EntityBase entity, Vector3 endPosition, float seconds) : AIMoveBase(entity)
{
    private readonly Vector3 toEnd = (endPosition - entity.position) with { Y = 0 };
    private float startTime, doneFraction;
    private bool hasArrived;

    protected override void OnInitBase()
    {
        if (hasArrived)
        {
            End();
            return;
        }

        startTime = Updater.AliveTime;
        doneFraction = 0;
        m_Entity!.m_AttackCtrl?.RotateHero(Utils.getAngle(toEnd));
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Run, force: false, playSound: true);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (toEnd.LengthSquared() < 1e-10f)
        {
            Debug.LogWarning("起始点与目标点一致，结束");
            doneFraction = 1;
        }
        else
        {
            var progress = seconds > 0 ? Math.Clamp((Updater.AliveTime - startTime) / seconds, 0, 1) : 1;
            m_Entity!.SetPositionBy(toEnd * (progress - doneFraction));
            doneFraction = progress;
        }

        hasArrived = doneFraction >= 1;
        if (hasArrived)
            End();
    }

    protected override void OnEnd() => m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: false, playSound: true);
}

/// <summary>Runs straight for where its target stood, and scatters shots.</summary>
/// <param name="runMs">How long it runs, in milliseconds.</param>
public sealed class AIMove1043(EntityBase entity, int runMs) : AIMoveBase(entity)
{
    private const int ShotWeapon = 5046;
    private const float ShotPauseSeconds = 0.3f, MuzzleHeight = 2;

    private float secondsSinceShot;

    protected override void OnInitBase()
    {
        secondsSinceShot = 0;
        var toTarget = m_Entity!.m_HatredTarget is { } target ? (target.position - m_Entity.position) with { Y = 0 } : Vector3.Zero;
        var standsOnTarget = toTarget.LengthSquared() < 1e-10f;
        Aim(standsOnTarget ? new Vector3(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f)) : toTarget);
        AIMoveStart();
        EndAfter(runMs, runMs);
    }

    protected override void OnUpdate(float interpolation)
    {
        secondsSinceShot += Updater.delta;
        if (secondsSinceShot >= ShotPauseSeconds)
        {
            secondsSinceShot -= ShotPauseSeconds;
            var muzzle = m_Entity!.position + Vector3.UnitY * MuzzleHeight;
            GameLogic.Release.Bullet.CreateBullet(m_Entity, ShotWeapon, muzzle, GameLogic.Random(0f, 360f));
        }

        AIMoving();
    }

    protected override void OnEnd()
    {
        AIMoveEnd();
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
    }
}

/// <summary>Flies at the hero, weaving from side to side.</summary>
/// <param name="maxSeconds">Seconds after which it ends; 0 when only something else ends it.</param>
public sealed class AIMove1031(EntityBase entity, float maxSeconds) : AIMoveBase(entity)
{
    private const float FramesPerSecond = 60;

    private float offsetAngle, flightStart;
    private int side; // 1 or -1

    /// <summary>How many degrees it turns in a sixtieth of a second, and how many degrees to each side at most.</summary>
    public float peradd = 1, maxadd = 50;

    protected override void OnInitBase()
    {
        if (GameLogic.Self is null)
        {
            End();
            return;
        }

        side = GameLogic.Random(0, 2) == 0 ? 1 : -1;
        flightStart = Updater.AliveTime;
        Weave();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        Weave();
        AIMoving();
        if (maxSeconds > 0 && Updater.AliveTime - flightStart > maxSeconds)
            End();
    }

    protected override void OnEnd() => AIMoveEnd();

    private void Weave()
    {
        if (GameLogic.Self is not { } hero)
            return;
        offsetAngle += side * peradd * Updater.delta * FramesPerSecond;
        if (MathF.Abs(offsetAngle) >= maxadd)
            side = -Math.Sign(offsetAngle);
        Aim(Utils.GetDirection(Utils.getAngle(hero.position - m_Entity!.position) + offsetAngle));
    }
}

/// <summary>Slashes forward in a line. Meanwhile its claws throw shots to the left and to the right by turns.</summary>
/// <param name="effectID">What is seen of the claws; 0 for nothing.</param>
public sealed class AIMove1042(EntityBase entity, [IdOf("Fx_fx")] int effectID) : AIMoveBase(entity)
{
    private const float DrawSeconds = 0.5f, StrikeSeconds = 0.2f, DashSeconds = 0.5f;
    private const float DashDistance = 15, ShotDistance = 1.5f, ClipSlowdown = 0.35f;
    private const float SideDegrees = 90, SpreadDegrees = 45;
    private const int ShotWeapon = 5046;

    private Action? onClipEnd;
    private SceneObject? claws;
    private Vector3 dashOffset;

    /// <summary>Seconds since it faces its target; -1 while it still turns.</summary>
    private float time;

    /// <summary>The part of the dash that is behind it, from 0 to 1.</summary>
    private float doneFraction;
    private float distanceSinceShot;
    private int side; // from which the next shot comes: 1 or -1
    private bool hasStruck;

    protected override void OnInitBase()
    {
        side = GameLogic.Random(0, 2) == 0 ? 1 : -1;
        hasStruck = false;
        distanceSinceShot = 0;
        time = -1;
        doneFraction = 0;
        var toTarget = m_Entity!.m_HatredTarget is { } target ? (target.position - m_Entity.position) with { Y = 0 } : Vector3.Zero;
        dashOffset = toTarget.LengthSquared() < 1e-10f ? Vector3.Zero : Vector3.Normalize(toTarget) * DashDistance;
        m_Entity.m_Body?.SetWarning(DrawSeconds);
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, -ClipSlowdown);
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "ClawAttack");
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        if (dashOffset != Vector3.Zero)
            m_Entity.m_AttackCtrl?.RotateHero(Utils.getAngle(dashOffset));
        m_Entity.OnSkillActionEnd += onClipEnd ??= End;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (time < 0 && m_Entity!.m_AttackCtrl?.RotateOver() == false)
            return;
        time = Math.Max(0, time) + Updater.delta;
        if (time < DrawSeconds)
            return;
        if (!hasStruck && time >= DrawSeconds + StrikeSeconds)
        {
            hasStruck = true;
            if (effectID != 0)
                m_Entity!.PlayEffect(effectID, onLoaded: loaded => claws = loaded);
        }

        var progress = Math.Clamp((time - DrawSeconds) / DashSeconds, 0, 1);
        m_Entity!.SetPositionBy(dashOffset * (progress - doneFraction));
        distanceSinceShot += (progress - doneFraction) * DashDistance;
        doneFraction = progress;
        if (distanceSinceShot >= ShotDistance)
            Shoot();
        if (progress >= 1)
            End();
    }

    protected override void OnEnd()
    {
        GameLogic.EffectCache(claws);
        claws = null;
        if (!m_Entity.Exists())
            return;
        m_Entity.OnSkillActionEnd -= onClipEnd;
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, ClipSlowdown);
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "");
    }

    private void Shoot()
    {
        distanceSinceShot -= ShotDistance;
        side = -side;
        var angle = m_Entity!.eulerAngles.Y + side * SideDegrees + GameLogic.Random(-SpreadDegrees, SpreadDegrees);
        var weapon = m_Entity.m_Data?.GetWeaponID(0, ShotWeapon) ?? ShotWeapon;
        GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, m_Entity.position + Vector3.UnitY, angle);
    }
}
