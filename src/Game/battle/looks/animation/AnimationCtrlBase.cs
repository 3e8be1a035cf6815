using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Switches a fighter between its states. The game asks for a state by an event, and each state lets only some events interrupt it.
/// What happens at the end of a clip, such as the shot of an attack, depends on battle time and not on the picture.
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

    /// <summary>The state in which the hero receives a skill.</summary>
    public const string jinengjieshou = nameof(jinengjieshou);

    public const string Continuous = nameof(Continuous);
    public const string Dizzy = nameof(Dizzy);
    public const string Reload = nameof(Reload);
    public const string Reload2 = nameof(Reload2);

    /// <summary>No state, but the switch of <see cref="SetBool"/> that says whether the stick is held.</summary>
    public const string TouchMoveJoy = nameof(TouchMoveJoy);

    /// <summary>The event of a warning before an attack. It can interrupt some states, but has no state of its own.</summary>
    public const string yujing = nameof(yujing);

    private const string UpdateKey = "ActionBasic";

    /// <summary>The states for which the row of a character lists speeds, in the same order.</summary>
    private static readonly string[] statesWithSpeed = [Idle, Run, Hitted, AttackPrev, AttackEnd, Dead, Call, Skill, Continuous, Dizzy];

    /// <summary>Each state with its usual clip, and with the events that may interrupt it.</summary>
    private readonly AniClass[] states =
    [
        new(AttackPrev, AttackPrev, AttackEnd, Run, Dizzy),
        new(AttackEnd, AttackEnd, Dizzy, Run),
        new(Call, Call, Dizzy),
        new(Dead, Dead),
        new(Hitted, Hitted, yujing, AttackPrev, Skill, Call, Continuous, Dizzy),
        new(Run, Run, Idle, Hitted, yujing, AttackPrev, Skill, Call, Continuous, Dizzy),
        new(Idle, Idle, Run, Hitted, yujing, AttackPrev, Skill, Call, Continuous, jinengjieshou, Dizzy),
        new(Skill, Skill, Dizzy),
        new(jinengjieshou, jinengjieshou, Idle),
        new(Continuous, Continuous, Dizzy),
        new(Dizzy, Dizzy),
        new(SkillEnd, SkillEnd, Skill),
        new(Reload, "CrossbowReload", Reload),
        new(Reload2, "CrossbowReloadRun", Reload2),
        new(Skill2, Skill2, Skill2),
    ];

    /// <summary>In seconds: now, and when the last state was over.</summary>
    private double time, lastEndTime = double.NegativeInfinity;

    private bool canShowHits = true;
    private bool isShowingHit;
    private Action? onHit;

    /// <summary>Whether the fighter walks on after what it does now.</summary>
    public bool IsStickHeld { get; private set; }

    protected AniClass? PrevState { get; private set; }

    protected AniClass CurrentState { get; private set; } = null!;

    protected ClipPlayer? ani { get; private set; }

    protected EntityBase m_Entity { get; private set; } = null!;

    protected AniClass? this[string name]
    {
        get
        {
            foreach (var state in states)
                if (state.name == name)
                    return state;
            return null;
        }
    }

    public void OnStart()
    {
        CurrentState = this[Idle]!;
        CurRealPlayAnimationName = "";
        Updater.AddUpdate(UpdateKey, Tick);
    }

    public void SetAnimatorBase(AnimatorBase animator)
    {
        m_Entity = animator.m_Entity;
        var speeds = m_Entity.m_Data?.ActionSpeed ?? [];
        for (var i = 0; i < statesWithSpeed.Length; i++)
            // A row may list fewer speeds.
            this[statesWithSpeed[i]]!.InitSpeedInit(i < speeds.Length ? speeds[i] : 1);
    }

    public void SetAnimation(ClipPlayer? clips) => ani = clips;

    public void SetHittedCallBack(Action? callback) => onHit = callback;

    public void DeInit(bool keepsSound)
    {
        Updater.RemoveUpdate(UpdateKey, Tick);
        CurRealPlayAnimationName = "";
        prevEffectDelay.Stop();
        foreach (var state in states)
        {
            state.Stop();
            if (!keepsSound)
                StopEventSound(state.name);
        }
    }

    /// <summary>
    /// Asks for a state. With force it interrupts any other, except death; only walking and standing cannot interrupt the
    /// preparation of an attack.
    /// </summary>
    public void SendEvent(string eventName, bool force, bool playSound)
    {
        var isHit = eventName == Hitted;
        if (isHit && !canShowHits)
            return;
        // A fighter with a shield does not react to hits, but it can die.
        var isShielded = (isHit || IsCurrentState(Hitted)) && m_Entity.m_EntityData.GetShield_CurrentHitValue() > 0;
        if (isShielded && eventName != Dead)
            return;
        // A stun ends the fighter's move, and many a move asks for Idle at its end.
        var hidesStun = eventName == Run || (eventName == Idle && IsCurrentState(Dizzy));
        if (hidesStun && m_Entity.m_EntityData.IsDizzy())
            return;
        if (isHit)
            onHit?.Invoke();
        if (IsCurrentState(Hitted))
            PlayHittedAction(false);
        if (this[eventName] is { } state && CanEnter(eventName, force))
            ChangeState(state, playSound);
    }

    public void ChangeState(AniClass state, bool playSound)
    {
        if (state.value == "")
            return;
        PrevState = CurrentState;
        CurrentState = state;
        Enter(state);
        if (playSound)
            SendEventSound(CurrentState.name);
    }

    public void Reborn() => ChangeState(this[Idle]!, playSound: true);

    /// <summary>Lets the fighter walk on if the stick is held, and stand otherwise.</summary>
    public void UpdateTouch() => SendEvent(IsStickHeld ? Run : Idle, force: true, playSound: true);

    public void DizzyEnd() => UpdateTouch();

    public void SetBool(string name, bool value)
    {
        if (name == TouchMoveJoy)
            IsStickHeld = value;
    }

    public bool IsCurrentState(string state) => CurrentState.name == state;

    public string GetCurStateName() => CurrentState.name;

    public string GetCurStateAnimationName() => CurrentState.value;

    public void StopAllActions()
    {
        foreach (var state in states)
            state.Stop();
        PlayHittedAction(false);
    }

    public void PlayHittedAction(bool value)
    {
        if (value == isShowingHit)
            return;
        isShowingHit = value;
        m_Entity.OnPlayHittedAction?.Invoke(value);
    }

    public bool GetPlayHittedCallback() => isShowingHit;

    /// <summary>From now on hits show no reaction.</summary>
    public void SetDontPlayHittedAction() => canShowHits = false;

    /// <summary>
    /// Calls <paramref name="onEnd"/> when a state has lasted so long. What follows another state at once begins when that one was over,
    /// and not with the frame that noticed it: else a little more speed would change nothing.
    /// </summary>
    protected void Wait(AniClass state, float seconds, Action onEnd)
    {
        const double AtOnce = 0.05;
        state.Wait((time - lastEndTime < AtOnce ? lastEndTime : time) + seconds, onEnd);
    }

    /// <summary>Called in each frame of the battle.</summary>
    protected virtual void OnTick()
    {
    }

    private bool CanEnter(string eventName, bool force)
    {
        if (eventName == Dead)
            return true;
        var cutsAttackShort = IsCurrentState(AttackPrev) && eventName is (Idle or Run);
        return (force && !IsCurrentState(Dead) && !cutsAttackShort) || CurrentState.HaveEvent(eventName);
    }

    private void Tick(float delta)
    {
        time += delta;
        if (prevEffectDelay.IsDue(time))
            prevEffectDelay.End();
        foreach (var state in states)
            if (state.IsDue(time))
            {
                lastEndTime = state.EndTime;
                state.End();
            }

        if (IsCurrentState(AttackPrev) && m_Entity.m_Weapon is { } weapon)
            m_Entity.m_Body?.Aims.Follow(weapon);
        OnTick();
    }
}
