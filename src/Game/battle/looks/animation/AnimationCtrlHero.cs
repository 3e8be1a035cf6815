namespace Game.Battle;

/// <summary>
/// Plays the clip of each state, and does what follows at its end: an attack fires, other states go back to walking or standing.
/// </summary>
public class AnimationCtrlHero : AnimationCtrlBase
{
    private const float FadeToIdle = 0.2f;
    private const float ReloadSeconds = 1;

    private readonly Action attack, attackOver, backToTouch, skillOver, learned, hitOver, loaded, warned;

    /// <summary>The handlers for the ends of clips are made only once, because fighters attack all the time.</summary>
    public AnimationCtrlHero()
    {
        attack = Attack;
        attackOver = AttackOver;
        backToTouch = UpdateTouch;
        skillOver = SkillOver;
        learned = Learned;
        hitOver = HitOver;
        loaded = Loaded;
        warned = Warned;
    }

    public void OnAttackEnd()
    {
        if (m_Entity.Exists())
            m_Entity.m_Weapon?.OnAttackEndEndAction?.Invoke();
    }

    protected override void Event_AttackPrevI(AniClass state)
    {
        m_Entity.m_Weapon?.OnAttackStartStartAction?.Invoke();
        PlayThen(state, attack);
    }

    protected override void Event_AttackEndI(AniClass state)
    {
        PlayThen(state, attackOver);
        m_Entity.m_Weapon?.OnAttackEndStartAction?.Invoke();
    }

    protected override void Event_CallI(AniClass state) => PlayThen(state, backToTouch);

    protected override void Event_SkillI(AniClass state) => PlayThen(state, skillOver);

    protected override void Event_SkillEndI(AniClass state) => PlayThen(state, backToTouch);

    protected override void Event_jinengjieshouI(AniClass state) => PlayThen(state, learned);

    protected override void Event_WarningI(AniClass state) => PlayThen(state, warned);

    protected override void Event_ContinuousI(AniClass state) => PlayClip(state);

    protected override void Event_DizzyI(AniClass state) => PlayClip(state);

    protected override void Event_DeadI(AniClass state) => PlayClip(state);

    protected override void Event_IdleI(AniClass state) => PlayClip(state, FadeToIdle);

    protected override void Event_RunI(AniClass state)
    {
        // Walking on right after an attack counts as an interruption, even if the attack was over.
        if (PrevState is { name: AttackPrev or AttackEnd })
        {
            m_Entity.m_Weapon?.OnAttackInterruptAction?.Invoke();
            AttackInterrupt();
        }

        this[AttackPrev]!.Stop();
        this[AttackEnd]!.Stop();
        PlayClip(state);
    }

    protected override void Event_HittedZI(AniClass state)
    {
        PlayHittedAction(true);
        PlayThen(state, hitOver);
    }

    protected override void Event_ReloadI(AniClass state)
    {
        if (PrevState == state && state.IsWaiting)
            return;
        if (m_Entity.m_AttackCtrl is { } control)
            control.ReLoadBullet = true;
        state.Wait(ReloadSeconds, loaded);
    }

    /// <summary>Keeps the clip of reloading up to date, because the hero may walk meanwhile.</summary>
    protected override void OnTick()
    {
        if (CurrentState.name is not (Reload or Reload2) || !this[Reload]!.IsWaiting)
            return;
        var clip = this[m_Entity.m_MoveCtrl?.GetMoving() == true ? Reload2 : Reload]!;
        if (ani?.IsPlaying(clip.value) == false)
            PlayClip(clip);
    }

    protected override void AttackInterrupt() => OnAttackEnd();

    private void PlayThen(AniClass state, Action end)
    {
        PlayClip(state);
        state.Wait(PlayTime(state), end);
    }

    private void Attack()
    {
        m_Entity.IsPayAnimation = true;
        m_Entity.PlayAttack();
        m_Entity.IsPayAnimation = false;
        m_Entity.m_Weapon?.OnAttackStartEndAction?.Invoke();
        m_Entity.Event_OnAttack?.Invoke();
    }

    private void AttackOver()
    {
        OnAttackEnd();
        UpdateTouch();
    }

    /// <summary>Ends a skill. If the skill has a clip of its own for that, the clip plays.</summary>
    private void SkillOver()
    {
        var hasEnd = GetAnimationValue(SkillEnd) != SkillEnd;
        if (!hasEnd)
            UpdateTouch();
        m_Entity.OnSkillActionEnd?.Invoke();
        if (hasEnd)
            SendEvent(SkillEnd, force: true, playSound: true);
    }

    private void Learned()
    {
        SendEvent(Idle, force: true, playSound: true);
        GameLogic.Release.Game.JoyEnable(true);
    }

    private void HitOver()
    {
        PlayHittedAction(false);
        if (IsCurrentState(Hitted))
            UpdateTouch();
    }

    private void Loaded()
    {
        m_Entity.BulletNumFill();
        if (m_Entity.m_AttackCtrl is { } control)
            control.ReLoadBullet = false;
        UpdateTouch();
    }

    private void Warned()
    {
        m_Entity.OnWarningEnd();
        UpdateTouch();
    }
}

public sealed class AnimationCtrlMonster : AnimationCtrlHero;

public sealed class AnimationCtrlBoss : AnimationCtrlHero;
