/*
 * Starts what belongs to a fighter's new state, then hands over to an abstract hook that a
 * subclass fills in. Enter chooses by the state's name and passes names it does not list to
 * EnterSpecial. An attack takes two entries: AttackPrev shows the aims and books a delayed effect
 * in prevEffectDelay, while AttackEnd plays its effect at once. The two sound methods stand apart
 * from Enter and find their sound by model and clip name.
 */
using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>What entering a state does, before its own hook runs.</summary>
public abstract partial class AnimationCtrlBase
{
    /// <summary>Waits until the warning is over. Then the effect of the prepared attack plays.</summary>
    private readonly AniClass prevEffectDelay = new("", "");
    /// <summary>
    /// Kept after the first use, so that later attacks need no new delegate. It takes no argument,
    /// which is why the effect's ID waits in prevEffectID.
    /// </summary>
    private Action? onPrevEffectDue;
    [IdOf("Fx_fx")] private int prevEffectID;

    public void SendEventSound(string clipName)
    {
        // A weapon may name its own clip for the two attack states; if that name is null or empty,
        // the state's clip name counts.
        var weapon = m_Entity.m_Weapon?.m_Data;
        var weaponClip = clipName switch
        {
            AttackPrev => weapon?.AttackPrevString,
            AttackEnd => weapon?.AttackEndString,
            _ => null,
        };
        var soundID = GetSoundID(string.IsNullOrEmpty(weaponClip) ? clipName : weaponClip);
        if (soundID > 0)
            SoundManager.Instance?.PlayAtPos(soundID, m_Entity.position, m_Entity.SceneObject);
    }

    /// <summary>Ends the sound of this fighter's clip; other fighters' sounds go on.</summary>
    public void StopEventSound(string clipName)
    {
        var soundID = GetSoundID(clipName);
        if (soundID > 0)
            SoundManager.Instance?.StopUI(soundID, m_Entity.SceneObject);
    }

    protected abstract void Event_WarningI(AniClass state);
    protected abstract void Event_AttackPrevI(AniClass state);
    protected abstract void Event_AttackEndI(AniClass state);
    protected abstract void Event_CallI(AniClass state);
    protected abstract void Event_SkillI(AniClass state);
    protected abstract void Event_jinengjieshouI(AniClass state);
    protected abstract void Event_ContinuousI(AniClass state);
    protected abstract void Event_SkillEndI(AniClass state);
    protected abstract void AttackInterrupt();
    protected abstract void Event_DizzyI(AniClass state);
    protected abstract void Event_DeadI(AniClass state);
    protected abstract void Event_IdleI(AniClass state);
    protected abstract void Event_RunI(AniClass state);
    protected abstract void Event_ReloadI(AniClass state);
    protected abstract void Event_HittedZI(AniClass state);

    private int GetSoundID(string clipName) =>
        LocalModelManager.Instance.Role_Animation.GetSoundID(m_Entity.m_Data?.ModelID ?? "", clipName);

    private void Enter(AniClass state)
    {
        // Must come before the switch: when AttackPrev follows itself, StartPrevEffect shows the
        // aims again, and hiding them later would take them away.
        if (PrevState?.name == AttackPrev || state.name is Dead or Dizzy)
            m_Entity.m_Body?.Aims.Hide();
        switch (state.name)
        {
            case AttackPrev:
                StartPrevEffect();
                // Drops an end still pending from an earlier run, before the hook can begin a new
                // wait.
                state.Stop();
                Event_AttackPrevI(state);
                break;
            case AttackEnd:
                PlayEndEffect();
                state.Stop();
                Event_AttackEndI(state);
                break;
            case Run:
                Event_RunI(state);
                break;
            case Idle:
                Event_IdleI(state);
                break;
            case Dead:
                StopAllActions();
                Event_DeadI(state);
                break;
            case Dizzy:
                StopAllActions();
                AttackInterrupt();
                Event_DizzyI(state);
                break;
            case Reload or Reload2:
                // Reloading cancels the pending end of AttackPrev. Reload2 has no hook of its own:
                // Event_ReloadI gets the Reload state for both.
                this[AttackPrev]!.Stop();
                Event_ReloadI(this[Reload]!);
                break;
            default:
                state.Stop();
                EnterSpecial(state);
                break;
        }
    }

    private void EnterSpecial(AniClass state)
    {
        switch (state.name)
        {
            case Call: Event_CallI(state); break;
            case Hitted: Event_HittedZI(state); break;
            case Skill or Skill2: Event_SkillI(state); break;
            case SkillEnd: Event_SkillEndI(state); break;
            case jinengjieshou: Event_jinengjieshouI(state); break;
            case Continuous: Event_ContinuousI(state); break;
        }
    }

    /// <summary>
    /// Aims and warning need only a weapon with data; the delayed effect also needs an ID of at
    /// least 1.
    /// </summary>
    private void StartPrevEffect()
    {
        if (m_Entity.m_Weapon is not { m_Data: { } row } weapon)
            return;
        m_Entity.m_Body?.Aims.Show(weapon);
        if (row.WarningTime > 0)
            m_Entity.m_Body?.SetWarning(row.WarningTime);
        if (row.AttackPrevEffectID < 1)
            return;
        prevEffectID = row.AttackPrevEffectID;
        // Entered at time 12 with a WarningTime of 0.5, the effect is due at 12.5. A new wait
        // replaces one still pending.
        prevEffectDelay.Wait(time + row.WarningTime, onPrevEffectDue ??= PlayPrevEffect);
    }

    private void PlayPrevEffect()
    {
        // The fighter may have died during the delay.
        if (m_Entity.IsAlive())
            m_Entity.PlayAttrEffect(prevEffectID, Vector3.Zero, onLoaded: null, skillLevel: 1, skillType: 0);
    }

    private void PlayEndEffect()
    {
        if (m_Entity.m_Weapon?.m_Data is { AttackEndEffectID: > 0 } row)
            m_Entity.PlayAttrEffect(row.AttackEndEffectID, Vector3.Zero, onLoaded: null, skillLevel: 1, skillType: 0);
    }
}
