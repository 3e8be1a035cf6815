/*
 * Picks each next move by the distance to the target: beyond 12 it wanders, from 12 down it shows
 * a warning and walks closer, and from 8 down it queues the rush. StartRush sets bStartAddSpeed,
 * and from then on OnUpdate runs mFllowTime down and lets CheckUpdate end the monster on contact
 * or timeout. The burst hangs on OnDeadBefore, not on the rush, so a monster killed earlier bursts
 * too. OnAIDeInit takes back effects and speed.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Warns when the hero comes near, then rushes at him, glowing, and bursts beside him or when its time is over.</summary>
public class AI3043 : AIRemote
{
    private const int BurstEffect = 3500011, WarningEffect = 10007046;
    private const int BurstRatio = 1; // the part of its attack
    private const float WarningSeconds = 1.5f, TouchDistance = 1, RunClipSpeedup = 0.8f;

    private SceneObject? shownWarning, shownRush;

    /// <summary>Seconds of the rush that are left.</summary>
    protected float mFllowTime { get; set; } = 4;

    protected bool bStartAddSpeed { get; private set; }

    [IdOf("Fx_fx")] protected virtual int RushEffect => 3500030;

    /// <summary>What the rush adds to its speed, in ten-thousandths.</summary>
    protected virtual long RushSpeedup => 10000;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        // Set after the base call, so that these two distances hold whatever the base puts there.
        waringDis = 12;
        attackDis = 8;
    }

    protected override void InitAction()
    {
        if (targetDis > waringDis)
        {
            RemoveWarningEffect();
            MoveToRan();
            return;
        }

        AddWarningEffect();
        if (targetDis <= attackDis)
            StartAttack();
        else
            MoveToPlayer();
    }

    protected override void StartAttack()
    {
        // The flag turns true only when the queued StartRush runs, half a second later; once it is
        // set, no second rush can add the speed again.
        if (!bStartAddSpeed)
            Add(Say.Wait(500), Say.Do(_ => StartRush()), Say.Approach(0.5f));
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!bStartAddSpeed || !GetIsAlive())
            return;
        // The time runs only during the rush, so StartRush still has the full 4 seconds to pass to
        // the red fade.
        mFllowTime -= delta;
        CheckUpdate(GameLogic.Self is { } hero ? Vector3.Distance(hero.position, m_Entity.position) : targetDis);
    }

    /// <summary>Called in each frame of the rush.</summary>
    /// <param name="distance">How far away the hero is.</param>
    protected virtual void CheckUpdate(float distance)
    {
        if (distance < TouchDistance || mFllowTime < 0)
            m_Entity.KillSelf(showHpChange: false);
    }

    protected override void OnDeadBefore()
    {
        base.OnDeadBefore();
        m_Entity.PlayEffect(BurstEffect, m_Entity.position,
            onLoaded: burst => burst?.GetComponent<SkillAloneAttrGoodBase>()?.Init(m_Entity, skillLevel: 1, skillType: 0, BurstRatio));
    }

    protected override void OnAIDeInit()
    {
        base.OnAIDeInit();
        RemoveWarningEffect();
        // EndRush subtracts what StartRush added; without a rush before it, the monster would lose
        // speed it never gained.
        if (bStartAddSpeed)
            EndRush();
    }

    protected void StartRush()
    {
        bStartAddSpeed = true;
        m_Entity.SprintWeaponID = Weapon;
        m_Entity.m_Body?.SetRedFade(mFllowTime);
        AddRushEffect();
        ChangeSpeed(1);
    }

    protected void EndRush()
    {
        bStartAddSpeed = false;
        m_Entity.SprintWeaponID = 0;
        RemoveRushEffect();
        ChangeSpeed(-1);
    }

    protected virtual void AddRushEffect()
    {
        if (!shownRush.Exists())
            m_Entity.PlayEffect(RushEffect, useMap: false, playSound: false, onLoaded: loaded => shownRush = loaded);
    }

    private void RemoveRushEffect()
    {
        shownRush?.Destroy();
        shownRush = null;
    }

    private void ChangeSpeed(int sign)
    {
        // Start and end must add up to zero, so RushSpeedup has to return the same value for both:
        // +10000, then -10000.
        m_Entity.m_EntityData.ExcuteAttributes("MoveSpeed%", sign * RushSpeedup);
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Run, sign * RunClipSpeedup);
    }

    private void AddWarningEffect()
    {
        if (shownWarning.Exists())
            return;
        m_Entity.PlayEffect(WarningEffect, useMap: false, playSound: false, onLoaded: loaded => shownWarning = loaded);
        GameLogic.SequenceDelayCall(WarningSeconds, RemoveWarningEffect);
    }

    private void RemoveWarningEffect()
    {
        shownWarning?.Destroy();
        shownWarning = null;
    }
}
