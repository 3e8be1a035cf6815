// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;
/// <summary>
/// Decides what a fighter is at. The game sends events by name; each may interrupt only some others. What happens at the end of
/// a clip, such as the shot of an attack, hangs on battle time and not on the picture. A clip that a model lacks ends at once.
/// </summary>
public abstract partial class AnimationCtrlBase
{
    public const string AttackPrev = nameof(AttackPrev);
    public const string AttackEnd = nameof(AttackEnd);
    public const string Call = nameof(Call);
    public const string Dead = nameof(Dead);
    public const string Hitted = nameof(Hitted);
    public const string Run = nameof(Run);
    public const string Idle = nameof(Idle);
    public const string Skill = nameof(Skill);
    public const string Skill2 = nameof(Skill2);
    public const string SkillEnd = nameof(SkillEnd);
    public const string jinengjieshou = nameof(jinengjieshou);
    public const string Continuous = nameof(Continuous);
    public const string Dizzy = nameof(Dizzy);
    public const string Reload = nameof(Reload);
    public const string Reload2 = nameof(Reload2);
    public const string TouchMoveJoy = nameof(TouchMoveJoy);
    /// <summary>The warning before an attack: several states would let it interrupt them, but nobody has it.</summary>
    public const string yujing = nameof(yujing);
    protected AniClass? PrevState { get; private set; } = default !;
    protected AniClass CurrentState { get; private set; } = default !;
    protected ClipPlayer? ani { get; private set; } = default !;
    protected EntityBase m_Entity { get; private set; } = default !;

    public void OnStart() => throw new System.NotImplementedException();
    public void SetAnimatorBase(AnimatorBase b) => throw new System.NotImplementedException();
    public void SetAnimation(ClipPlayer? ani) => throw new System.NotImplementedException();
    public void SetHittedCallBack(Action? callback) => throw new System.NotImplementedException();
    public void DeInit(bool is_ign_sound) => throw new System.NotImplementedException();
    /// <summary>Asks for a state. Force cuts off anything but death, and the preparation of an attack only for an attack.</summary>
    public void SendEvent(string eventName, bool force, bool playSound) => throw new System.NotImplementedException();
    public void ChangeState(AniClass state, bool playSound) => throw new System.NotImplementedException();
    public void Reborn() => throw new System.NotImplementedException();
    /// <summary>Goes on walking if the stick is held, else stands.</summary>
    public void UpdateTouch() => throw new System.NotImplementedException();
    public void DizzyEnd() => throw new System.NotImplementedException();
    public void SetBool(string name, bool value) => throw new System.NotImplementedException();
    public bool IsCurrentState(string state) => throw new System.NotImplementedException();
    public string GetCurStateName() => throw new System.NotImplementedException();
    public string GetCurStateAnimationName() => throw new System.NotImplementedException();
    public void StopAllActions() => throw new System.NotImplementedException();
    public void PlayHittedAction(bool value) => throw new System.NotImplementedException();
    public bool GetPlayHittedCallback() => throw new System.NotImplementedException();
    /// <summary>From now on hits show no reaction.</summary>
    public void SetDontPlayHittedAction() => throw new System.NotImplementedException();
    /// <summary>Called in each frame of the battle.</summary>
    protected virtual void OnTick() => throw new System.NotImplementedException();
}
