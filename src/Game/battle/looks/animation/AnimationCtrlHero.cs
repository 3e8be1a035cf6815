namespace Game.Battle;

/// <summary>
/// Plays the clip of each state, and ends the state with it: an attack fires, other states go back to walking or standing.
/// </summary>
public class AnimationCtrlHero : AnimationCtrlBase
{
    private const float FadeToIdle = 0.2f;
    private const float ReloadSeconds = 1;

    private readonly Action attack, endAttack, backToTouch, endSkill, endLearning, endHit, endReload, endWarning;

    /// <summary>Makes the handlers for the ends of clips. That happens only once, because fighters attack all the time.</summary>
    public AnimationCtrlHero()
    {
        attack = Attack;
        endAttack = EndAttack;
        backToTouch = UpdateTouch;
        endSkill = EndSkill;
        endLearning = EndLearning;
        endHit = EndHit;
        endReload = EndReload;
        endWarning = EndWarning;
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
        PlayThen(state, endAttack);
        m_Entity.m_Weapon?.OnAttackEndStartAction?.Invoke();
    }

    protected override void Event_CallI(AniClass state) => PlayThen(state, backToTouch);

    protected override void Event_SkillI(AniClass state) => PlayThen(state, endSkill);

    protected override void Event_SkillEndI(AniClass state) => PlayThen(state, backToTouch);

    protected override void Event_jinengjieshouI(AniClass state) => PlayThen(state, endLearning);

    protected override void Event_WarningI(AniClass state) => PlayThen(state, endWarning);

    protected override void Event_ContinuousI(AniClass state) => PlayClip(state);

    protected override void Event_DizzyI(AniClass state)
    {
        m_Entity.m_Weapon?.OnAttackInterruptAction?.Invoke();
        PlayClip(state);
    }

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
        PlayThen(state, endHit);
    }

    protected override void Event_ReloadI(AniClass state)
    {
        if (PrevState == state && state.IsWaiting)
            return;
        if (m_Entity.m_AttackCtrl is { } control)
            control.ReLoadBullet = true;
        Wait(state, ReloadSeconds, endReload);
    }

    /// <summary>
    /// Plays the clip of reloading until it is over, whatever state the fighter is in: the end of the last shot would let it stand idle.
    /// Who walks meanwhile has another clip for it.
    /// </summary>
    protected override void OnTick()
    {
        if (!this[Reload]!.IsWaiting)
            return;
        var clip = this[m_Entity.m_MoveCtrl?.GetMoving() == true ? Reload2 : Reload]!;
        if (ani?.IsPlaying(clip.value) == false)
            PlayClip(clip);
    }

    protected override void AttackInterrupt() => OnAttackEnd();

    private void PlayThen(AniClass state, Action onEnd)
    {
        PlayClip(state);
        Wait(state, PlaySeconds(state), onEnd);
    }

    private void Attack()
    {
        m_Entity.IsPayAnimation = true;
        m_Entity.PlayAttack();
        m_Entity.IsPayAnimation = false;
        m_Entity.m_Weapon?.OnAttackStartEndAction?.Invoke();
        m_Entity.Event_OnAttack?.Invoke();
    }

    private void EndAttack()
    {
        OnAttackEnd();
        UpdateTouch();
    }

    /// <summary>Ends a skill. If the skill has a clip of its own for that, the clip plays.</summary>
    private void EndSkill()
    {
        var hasEnd = GetAnimationValue(SkillEnd) != SkillEnd;
        if (!hasEnd)
            UpdateTouch();
        m_Entity.OnSkillActionEnd?.Invoke();
        if (hasEnd)
            SendEvent(SkillEnd, force: true, playSound: true);
    }

    private void EndLearning()
    {
        UpdateTouch();
        GameLogic.Release.Game.JoyEnable(true);
    }

    private void EndHit()
    {
        PlayHittedAction(false);
        if (IsCurrentState(Hitted))
            UpdateTouch();
    }

    private void EndReload()
    {
        m_Entity.BulletNumFill();
        if (m_Entity.m_AttackCtrl is { } control)
            control.ReLoadBullet = false;
        UpdateTouch();
    }

    private void EndWarning()
    {
        m_Entity.OnWarningEnd();
        UpdateTouch();
    }
}

public sealed class AnimationCtrlMonster : AnimationCtrlHero;

public sealed class AnimationCtrlBoss : AnimationCtrlHero;
