using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Blinks and steps back, then rushes at the place where its target was. A player who sees that has time to leave.</summary>
/// <param name="backSeconds">How many seconds it steps back.</param>
/// <param name="totalSeconds">Seconds until the end of the rush.</param>
/// <param name="backSpeedFactor">How fast it steps back, as a part of its walk.</param>
/// <param name="maxMiss">How far the rush may miss its target, in world units.</param>
/// <param name="clip">The clip that it plays while it rushes.</param>
/// <param name="clipSpeedup">What the rush adds to the speed of the clip.</param>
public class AIMove1009(EntityBase entity, float backSeconds = 0.5f, float totalSeconds = 1.2f,
    float backSpeedFactor = 1, float maxMiss = 2, string clip = AnimationCtrlBase.Run, float clipSpeedup = 0.5f) : AIMoveBase(entity)
{
    private const float StepBackSlowdown = 0.5f;

    private Vector3 heading;
    private float startTime;

    /// <summary>What it has added to the speed of its clip so far.</summary>
    private float addedSpeed;
    private bool isRushing, isSteppingBack;

    /// <summary>How many times as fast as it walks.</summary>
    protected virtual float moveRatio => 14;

    protected override void OnInitBase()
    {
        isRushing = false;
        isSteppingBack = false;
        startTime = Updater.AliveTime;
        SetHatred();
        if (CheckEnd())
        {
            End();
            return;
        }

        ChooseHeading();
        m_Entity!.m_Body?.SetWarning(backSeconds);
    }

    /// <summary>Called first of all: it may choose another target.</summary>
    protected virtual void SetHatred()
    {
    }

    /// <summary>Whether nobody is left to rush at.</summary>
    protected bool CheckEnd() => !m_Entity.Exists() || m_Entity.m_HatredTarget is null;

    protected override void OnUpdate(float interpolation)
    {
        var elapsed = Updater.AliveTime - startTime;
        if (CheckEnd() || elapsed >= totalSeconds)
            End();
        else if (elapsed < backSeconds)
            StepBack();
        else
            Rush();
    }

    protected override void OnEnd()
    {
        AIMoveEnd();
        ShowRun(AnimationCtrlBase.Run, -addedSpeed);
        m_MoveData._moveDirection = Vector3.Zero;
        isSteppingBack = false;
        isRushing = false;
    }

    /// <summary>Called once, when it starts to rush.</summary>
    protected virtual void OnBackEvent()
    {
    }

    /// <summary>Called in each frame of the rush.</summary>
    protected virtual void OnSprintUpdate()
    {
    }

    private void StepBack()
    {
        if (m_Entity!.m_MoveCtrl?.GetMoving() == true)
        {
            AIMoving();
            return;
        }

        if (!isSteppingBack)
            ShowRun(AnimationCtrlBase.Skill, -StepBackSlowdown);
        isSteppingBack = true;
        // It faces its target, but walks the other way.
        Aim(heading, speedFactor: 2);
        m_MoveData._moveDirection = -heading * backSpeedFactor;
        AIMoveStart();
    }

    private void Rush()
    {
        if (!isRushing)
        {
            isRushing = true;
            ShowRun(clip, clipSpeedup);
            Aim(heading, moveRatio);
            m_MoveData._moveDirection = Vector3.Zero;
            m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Run, force: true, playSound: true);
            OnBackEvent();
        }

        AIMoving();
        OnSprintUpdate();
    }

    /// <summary>Sets the clip that it plays while it moves, and changes the speed of that clip.</summary>
    private void ShowRun(string clip, float speedChange)
    {
        addedSpeed += speedChange;
        if (!m_Entity.Exists() || m_Entity.mAniCtrlBase is not { } clips)
            return;
        clips.SetAnimationValue(AnimationCtrlBase.Run, clip);
        clips.UpdateAnimationSpeed(AnimationCtrlBase.Run, speedChange);
    }

    private void ChooseHeading()
    {
        heading = m_Entity!.m_HatredTarget!.position - m_Entity.position
            + new Vector3(GameLogic.Random(-maxMiss, maxMiss), 0, GameLogic.Random(-maxMiss, maxMiss));
        heading.Y = 0;
        heading = heading == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(heading);
    }
}

public sealed class AIMove1012(EntityBase entity) : AIMove1009(entity);

/// <summary>The rush of a summoned body: slow, and the body touches others only while it rushes.</summary>
public sealed class AIMove1005(EntityBase entity) : AIMove1009(entity, backSeconds: 1, totalSeconds: 2, backSpeedFactor: 0.3f, maxMiss: 0)
{
    private bool canTouch;

    protected override float moveRatio => 2;

    protected override void OnBackEvent()
    {
        canTouch = true;
        m_Entity!.SetCollider(true);
    }

    protected override void OnEnd()
    {
        if (canTouch)
            m_Entity?.SetCollider(false);
        canTouch = false;
        base.OnEnd();
    }
}
