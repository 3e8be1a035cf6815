/*
 * Runs a boss by timed skill lists, one for each of three health stages. After a short wait Choose
 * checks the stage, and OnStageReached swaps in the list from SkillsOf; due entries then lead to
 * CreateMonster or UseSkill. Most work is queued as steps, but the storm's shots and the end of
 * each glow run on timers beside that queue. The hand glow is shared by calls, strikes and the
 * storm, so its timers must not end each other's effect.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Has others fight for it. Whom it calls, and what it does itself, changes with its health. It walks through all other fighters.
/// </summary>
public sealed class AI5081 : TimedBoss
{
    // Its skills
    private const int ThreeStrikesSkill = 0, StormSkill = 1, VolleySkill = 2, StrikeSkill = 8;

    private const int HandGlowEffect = 10008400, StormEffect = 10008399;
    private const int StormShotCount = 200;
    private const float FirstPauseSeconds = 3, FlashSeconds = 1.35f, ShotPauseSeconds = 0.025f;
    private const float MuzzleDistance = 1.5f, MuzzleHeight = 1;

    private readonly OwnEffect handGlow = new(), storm = new();
    private bool isWaiting = true, hasGestured;

    protected override bool CanChoose => !isWaiting;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        GameLogic.Release.Entity.AddIgnoreCollisionToOther(m_Entity);
        After(FirstPauseSeconds, () =>
        {
            // CreateMonster queues a two-second wait for its gesture, so the clearing step behind
            // it runs only after that wait. Choosing is allowed from now on, once the first
            // monster has been called.
            CreateMonster(3019);
            AddAction(GetActionDelegate(ActionClear));
            isWaiting = false;
        });
    }

    protected override void OnAIDeInit()
    {
        // Takes back what OnInitOnce registered, so the two calls have to stay a pair.
        GameLogic.Release.Entity.RemoveIgnoreCollisionToOther(m_Entity);
        handGlow.End();
        storm.End();
    }

    protected override void OnTick() => hasGestured = false;

    /// <summary>
    /// The limit of 1 is already reached at full health, so the first check enters stage 1 and
    /// fills the skill list before the base class chooses. At exactly 70 per cent stage 1 still
    /// holds.
    /// </summary>
    protected override bool Choose()
    {
        // A limit counts as soon as it is reached. This boss changes only below 70 and 35 per cent.
        CheckStage(1, MathF.BitDecrement(0.7f), MathF.BitDecrement(0.35f));
        return base.Choose();
    }

    protected override void OnStageReached(int stage)
    {
        // The clock restarts with the new list, so the first times in SkillsOf are meant from the
        // start of the stage. Clearing first makes the stages replace each other's skills instead
        // of adding to them.
        CountTime = 0;
        timeUseSkillList.Clear();
        timeUseSkillList.AddRange(SkillsOf(stage));
    }

    protected override void MoveWhileIdle()
    {
    }

    /// <summary>Calls a monster. Those that come in the same tick share a single gesture.</summary>
    protected override bool CreateMonster([IdOf("Character_Char")] int id)
    {
        // In stage 1, for instance, 3019 and 3038 both fall due at 20 seconds. The first plays the
        // clip and queues the wait, the second skips both; OnTick lowers the flag again.
        if (!hasGestured)
        {
            hasGestured = true;
            PlayClip(AnimationCtrlBase.Skill2);
            Glow(m_Entity.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Skill2) ?? 1);
            Add(Say.Wait(2000));
        }

        // The monster is created at once and not as a queued step, so it does not wait for the
        // gesture to end.
        CreateEntityCall(id, FindPlace(), showCallEffect: true, effectID: 0, callback: null, hasShield: true);
        return false;
    }

    protected override bool UseSkill(int id)
    {
        // The storm has no case of its own: any id not named here raises it. Its shots run outside
        // the queue, so the first wait covers them, 200 * 0.025 * 1000 = 5000 ms, and keeps the
        // next step from starting in the middle.
        Add(id switch
        {
            StrikeSkill => [Say.Do(_ => Glow(FlashSeconds)), Say.Attack(), Say.Wait(1000)],
            ThreeStrikesSkill => [.. Say.Times(3, () => Say.Seq(Say.Do(_ => Glow(FlashSeconds)), Say.Attack())), Say.Wait(1000)],
            VolleySkill => [Say.Attack(Say.Weapon(1, 7012)), Say.Wait(1000)],
            _ => [Say.Do(_ => RaiseStorm()), Say.Wait((int)(StormShotCount * ShotPauseSeconds * 1000)), Say.Wait(1000)],
        });
        return true;
    }

    private static TimedSkill[] SkillsOf(int stage) => stage switch
    {
        1 =>
        [
            Call(3019, firstSeconds: 10, repeatSeconds: 10), Call(3038, firstSeconds: 20, repeatSeconds: 20),
            Call(3204, firstSeconds: 30, repeatSeconds: 30),
            new(new(StrikeSkill, SkillType.UseSkill, useRatio: 50, nextUseTime: 15, minPause: 5, maxPause: 10), RepeatSeconds: 15),
        ],
        2 =>
        [
            Call(3203, firstSeconds: 0, repeatSeconds: 5), Call(3144, firstSeconds: 10, repeatSeconds: 10),
            Call(3202, firstSeconds: 15, repeatSeconds: 15),
            new(new(ThreeStrikesSkill, SkillType.UseSkill, useRatio: 50, nextUseTime: 15), RepeatSeconds: 15),
        ],
        _ =>
        [
            Call(3229, firstSeconds: 0, repeatSeconds: 5), Call(3238, firstSeconds: 10, repeatSeconds: 10),
            new(new([VolleySkill, StormSkill], SkillType.UseSkill, useRatio: 100, nextUseTime: 15), RepeatSeconds: 15),
        ],
    };

    /// <summary>Lets its hand glow for some seconds.</summary>
    private void Glow(float seconds) => m_Entity.PlayEffect(HandGlowEffect, onLoaded: shownGlow =>
    {
        handGlow.Shown = shownGlow;
        After(seconds, () =>
        {
            // A newer glow may have taken the field in the meantime. Without this check, the timer
            // of an earlier strike would cut short the glow of the next one.
            if (handGlow.Shown == shownGlow)
                handGlow.End();
        });
    });

    /// <summary>Shoots in all directions for five seconds.</summary>
    private void RaiseStorm()
    {
        // The clip has to be set before the event below starts the animation.
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Continuous, AnimationCtrlBase.Skill);
        m_Entity.mAniCtrlBase?.SetAnimationRevert(AnimationCtrlBase.Continuous, revert: true);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Continuous, force: false, playSound: true);
        m_Entity.PlayEffect(StormEffect, onLoaded: loaded => storm.Shown = loaded);
        Glow(StormShotCount * ShotPauseSeconds);
        Sequences.Get().Call(Shoot).Wait(ShotPauseSeconds).Loop(StormShotCount).OnComplete(() =>
        {
            PlayClip(AnimationCtrlBase.Idle);
            storm.End();
        });
    }

    private void Shoot()
    {
        // The random part spans the whole circle, so the direction to the target only shifts the
        // middle of the range and does not aim the shots. Without a target the range is centred on
        // 0.
        var angle = (m_Entity.m_HatredTarget is { } target ? Utils.getAngle(target.position - m_Entity.position) : 0)
            + GameLogic.Random(-180, 180);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(0, 7011),
            m_Entity.position + Utils.GetDirection(angle) * MuzzleDistance + Vector3.UnitY * MuzzleHeight, angle);
    }
}
