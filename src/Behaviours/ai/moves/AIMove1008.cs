using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Sprints with a trail behind it. Nothing makes it flinch, and its weapon hurts whoever it touches.</summary>
/// <param name="targetRatio">How likely it runs at its target and not in a random direction, from 0 to 1.</param>
/// <param name="runMs">How long it lasts, in milliseconds.</param>
public class AIMove1008(EntityBase entity, float targetRatio, int runMs, [IdOf("Fx_fx")] int moveEffectID = 3100014)
    : AIMoveBase(entity)
{
    private const float SpeedFactor = 2.8f, SlideSeconds = 0.5f;

    private Vector3 heading;
    private float startTime;
    private bool isRunning;

    protected SceneObject? effect { get; private set; }

    protected override void OnInitBase()
    {
        m_Entity!.SetSuperArmor(true);
        isRunning = false;
        startTime = Updater.AliveTime;
        if (m_Entity.m_HatredTarget is not { } target)
        {
            End();
            return;
        }

        heading = GameLogic.Random(0f, 1f) > targetRatio
            ? Utils.GetDirection(GameLogic.Random(0f, 360f))
            : target.position - m_Entity.position;
        var standsOnTarget = (heading with { Y = 0 }).LengthSquared() < 1e-10f;
        if (standsOnTarget)
            heading = new(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f));
    }

    protected override void OnUpdate(float interpolation)
    {
        var elapsed = Updater.AliveTime - startTime;
        var runSeconds = runMs / 1000f;
        if (elapsed >= runSeconds + SlideSeconds)
        {
            End();
        }
        else if (elapsed < runSeconds)
        {
            if (!isRunning)
                Begin();
            AIMoving();
        }
    }

    protected override void OnEnd()
    {
        EndTrail();
        if (!m_Entity.Exists())
            return;
        m_Entity.SetSuperArmor(false);
        AIMoveEnd();
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
        m_Entity.SprintWeaponID = 0;
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Run, "");
    }

    /// <summary>Called when it begins to sprint: sets the weapon that hurts whoever it touches, and the clip that it plays.</summary>
    protected virtual void OnMoving()
    {
        m_Entity!.SprintWeaponID = m_Entity.m_Data?.WeaponID ?? 0;
        m_MoveData.action = AnimationCtrlBase.Continuous;
    }

    /// <summary>Shows another clip while it runs.</summary>
    protected void SetRunClip(string clip)
    {
        m_MoveData.action = AnimationCtrlBase.Run;
        m_Entity!.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Run, clip);
    }

    /// <summary>Shows the trail behind it, which hurts whoever touches it.</summary>
    protected virtual void PlayMoveEffect() => PlayMoveEffect(null);

    protected void PlayMoveEffect(Action<SceneObject>? onLoaded) => m_Entity!.PlayEffect(moveEffectID, onLoaded: trail =>
    {
        effect = trail;
        m_Entity.GetAttrGood(trail, skillLevel: 1, skillType: 0);
        if (trail is not null)
            onLoaded?.Invoke(trail);
    });

    private void Begin()
    {
        isRunning = true;
        Aim(heading, SpeedFactor);
        OnMoving();
        AIMoveStart();
        EndTrail();
        PlayMoveEffect();
    }

    private void EndTrail()
    {
        GameLogic.EffectCache(effect);
        effect = null;
    }
}

/// <summary>Scatters shots all around while it sprints.</summary>
public sealed class AIMove1036(EntityBase entity, float targetRatio, int runMs) : AIMove1008(entity, targetRatio, runMs)
{
    private const float ShotPauseSeconds = 0.3f;
    private const int ShotWeapon = 5030;

    private float secondsSinceShot;

    protected override void OnInitBase()
    {
        base.OnInitBase();
        secondsSinceShot = 0;
    }

    protected override void OnUpdate(float interpolation)
    {
        secondsSinceShot += Updater.delta;
        if (secondsSinceShot >= ShotPauseSeconds)
        {
            secondsSinceShot -= ShotPauseSeconds;
            var weapon = m_Entity!.m_Data?.GetWeaponID(0, ShotWeapon) ?? ShotWeapon;
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, m_Entity.position + Vector3.UnitY, GameLogic.Random(0, 360));
        }

        base.OnUpdate(interpolation);
    }
}

/// <summary>Sprints with a clip and a trail of its own.</summary>
public sealed class AIMove1032(EntityBase entity, float targetRatio, int runMs)
    : AIMove1008(entity, targetRatio, runMs, moveEffectID: 3100015)
{
    protected override void OnMoving()
    {
        base.OnMoving();
        SetRunClip(AnimationCtrlBase.Skill);
    }
}

/// <summary>Leaves a shot after each stretch of its way, every one turned further than the last.</summary>
/// <param name="shotDistance">World units between two shots.</param>
public sealed class AIMove1056(EntityBase entity, int runMs, float targetRatio, float shotDistance)
    : AIMove1008(entity, targetRatio, runMs)
{
    private const int ShotWeapon = 1058;

    private Action<Vector3>? onMoveBy;
    private float distanceSinceShot, angle;

    protected override void OnInitBase()
    {
        distanceSinceShot = 0;
        angle = GameLogic.Random(0f, 360f);
        m_Entity!.Event_PositionBy += onMoveBy ??= OnMoveBy;
        base.OnInitBase();
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        if (m_Entity.Exists())
            m_Entity.Event_PositionBy -= onMoveBy;
    }

    private void OnMoveBy(Vector3 move)
    {
        distanceSinceShot += move.Length();
        if (distanceSinceShot < shotDistance)
            return;
        distanceSinceShot -= shotDistance;
        CreateBullet();
        angle += GameLogic.Random(70f, 110f);
    }

    private void CreateBullet() =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, m_Entity!.m_Data?.GetWeaponID(0, ShotWeapon) ?? ShotWeapon,
            (m_Entity.m_Body?.EffectMask ?? m_Entity.Transform).Position, angle);
}

/// <summary>A sprint whose trail hurts with a weapon of its own.</summary>
public sealed class AIMove5080(EntityBase entity, float targetRatio, int runMs)
    : AIMove1008(entity, targetRatio, runMs, moveEffectID: 3500110)
{
    private const int TrailWeapon = 7009;

    protected override void OnMoving()
    {
        base.OnMoving();
        SetRunClip(AnimationCtrlBase.Continuous);
    }

    protected override void PlayMoveEffect() => PlayMoveEffect(trail =>
    {
        var areas = new List<SkillAloneAttrGoodBase>();
        trail.GetComponentsInChildren(areas, alsoInactive: true);
        foreach (var area in areas)
            area.SetWeapon(m_Entity!.m_Data?.GetWeaponID(8, TrailWeapon) ?? TrailWeapon);
    });
}
