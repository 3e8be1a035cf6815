/*
 * Builds a new control for a fighter whenever Init runs, chosen by the entity's type, and stores
 * it on the entity, where later calls look it up. Init has to come first, since it sets the entity
 * that the lookup reads. State name and stick switch pass from the old control to the new one.
 * After DeInit, queries to the control give fixed defaults until the next Init.
 */
using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Passes calls on to the <see cref="AnimationCtrlBase"/> of a fighter, which changes with the body. While there is none, calls do
/// nothing.
/// </summary>
public class AnimatorBase
{
    private ClipPlayer? clips;

    public EntityBase m_Entity { get; private set; } = null!;

    private AnimationCtrlBase? Control => m_Entity.Exists() ? m_Entity.mAniCtrlBase : null;

    /// <summary>Takes over the body that the fighter has now, and goes on with the fighter's last state.</summary>
    public virtual void Init(EntityBase entity)
    {
        m_Entity = entity;
        var oldControl = entity.mAniCtrlBase;
        var firstState = entity.m_EntityData.IsDizzy() ? AnimationCtrlBase.Dizzy : AnimationCtrlBase.Idle;
        var state = oldControl?.GetCurStateName() ?? firstState;
        // Stops the old control's waits and its frame update, so that it can't fire an attack or
        // change state beside its successor.
        oldControl?.DeInit(keepsSound: false);
        AnimationCtrlBase control = entity.Type switch
        {
            EntityType.Soldier => new AnimationCtrlMonster(),
            EntityType.Boss => new AnimationCtrlBoss(),
            _ => new AnimationCtrlHero(),
        };
        entity.mAniCtrlBase = control;
        clips = entity.m_Body?.ani;
        control.OnStart();
        control.SetAnimatorBase(this);
        control.SetAnimation(clips);
        control.SetBool(AnimationCtrlBase.TouchMoveJoy, oldControl?.IsStickHeld == true);
        if (entity.m_HitEdit is { } hits)
            control.SetHittedCallBack(hits.HittedAnimationCallBack);
        if (clips is not null)
            clips.Enabled = true;
        // Comes last because SendEvent reads the current state from OnStart and the entity from
        // SetAnimatorBase. The state is entered anew, so an AttackPrev that was half over waits
        // its full time again.
        control.SendEvent(state, force: true, playSound: true);
    }

    public void DeInit(bool keepsSound)
    {
        if (m_Entity is null)
            return;
        m_Entity.mAniCtrlBase?.DeInit(keepsSound);
        // With no old control left, a later Init starts from Dizzy or Idle, with the stick
        // released.
        m_Entity.mAniCtrlBase = null;
    }

    public void SendEvent(string eventName, bool force, bool playSound) => Control?.SendEvent(eventName, force, playSound);

    public void ServerSendEvent(string eventName, bool force) => Control?.SendEvent(eventName, force, playSound: true);

    public void SendEventSound(string eventName) => Control?.SendEventSound(eventName);

    public void Reborn() => Control?.Reborn();

    public bool HaveAnimation(string eventName) => Control?.HaveAnimation(eventName) == true;

    public float GetAnimationTime(string eventName) => eventName == "" ? 1 : Control?.GetAnimationTime(eventName) ?? 1;

    public string GetAnimationValue(string eventName) => Control?.GetAnimationValue(eventName) ?? "";

    /// <summary>
    /// Falls back to the name itself, where GetAnimationValue gives an empty string.
    /// </summary>
    public string GetString(string name) => Control?.GetAnimationValue(name) ?? name;

    public void SetString(string name, string? value) => Control?.SetAnimationValue(name, value);

    public void ClearString(string name) => Control?.SetAnimationClear(name);

    public void SetBool(string name, bool value) => Control?.SetBool(name, value);

    [ForScripts]
    public void SetTouchMoveJoy(bool value) => SetBool(AnimationCtrlBase.TouchMoveJoy, value);

    public string GetCurStateName() => Control?.GetCurStateName() ?? "";

    public string GetCurStateAnimationName() => Control?.GetCurStateAnimationName() ?? "";

    public string GetCurRealPlayAnimationName() => Control?.GetCurRealPlayAnimationName() ?? "";

    /// <summary>
    /// Asks the clips kept by Init and not the control, so it still answers after DeInit.
    /// </summary>
    public bool GetAnimatorIsPlaying(string name) => clips?.IsPlaying(name) == true;

    public void DeadDown() => m_Entity.m_Body?.DeadDown();

    [ForScripts]
    public void StopAnimator() => clips?.Stop(rewind: true);
}
