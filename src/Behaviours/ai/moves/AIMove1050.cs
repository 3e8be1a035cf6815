using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Sinks into the ground, comes up on a random cell, and throws shots all around. A step begins when the clip of the last one ends.
/// </summary>
public sealed class AIMove1050(EntityBase entity) : AIMoveBase(entity)
{
    private const int ShotWeapon = 5071;
    private const int ShotCount = 16;
    private const float ClipSpeedup = 1.5f, HiddenHeight = -100;
    private const float UntouchableSeconds = 0.2f, RestSeconds = 0.5f, FirstTimeoutSeconds = 0.5f, SecondTimeoutSeconds = 1;

    private readonly SequencePool later = new();
    private Action? onSkillEnd;
    private Sequence? timeout;
    private Vector3 destination;
    private int endedClipCount;
    private bool isActive, isUnderGround, isUntouchable;

    private float SkillSeconds => m_Entity!.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Skill) ?? 1;

    protected override void OnInitBase()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        isActive = true;
        endedClipCount = 0;
        isUnderGround = false;
        destination = map.RandomPosition();
        m_Entity!.OnSkillActionEnd += onSkillEnd ??= OnSkillEnd;
        var clips = m_Entity.mAniCtrlBase;
        clips?.SetAnimationValue(AnimationCtrlBase.Skill, "Spawn");
        clips?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, ClipSpeedup);
        clips?.SetAnimationValue(AnimationCtrlBase.SkillEnd, "");
        Play(reversed: true);
        m_Entity.ShowHP(false);
        SetUntouchable(true);
        later.Get().Wait(UntouchableSeconds).Call(() => SetUntouchable(false));
        EndAfterTimeout(SkillSeconds + FirstTimeoutSeconds, step: 1);
    }

    protected override void OnEnd()
    {
        later.Clear();
        if (!isActive || !m_Entity.Exists())
            return;
        isActive = false;
        m_Entity.OnSkillActionEnd -= onSkillEnd;
        var clips = m_Entity.mAniCtrlBase;
        clips?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, -ClipSpeedup);
        clips?.SetAnimationRevert(AnimationCtrlBase.Skill, revert: false);
        clips?.SetAnimationValue(AnimationCtrlBase.Skill, "");
        clips?.SetAnimationValue(AnimationCtrlBase.SkillEnd, "");
        if (isUnderGround)
            m_Entity.SetPosition(destination);
        SetUntouchable(false);
        m_Entity.ShowHP(true);
    }

    private void OnSkillEnd()
    {
        timeout?.Kill();
        endedClipCount++;
        switch (endedClipCount)
        {
            case 1:
                isUnderGround = true;
                m_Entity!.SetPosition(m_Entity.position with { Y = HiddenHeight });
                later.Get().Wait(RestSeconds).Call(ComeUp);
                break;
            case 2:
                ThrowRing();
                later.Get().Wait(RestSeconds).Call(End);
                break;
        }
    }

    private void ThrowRing()
    {
        var weapon = m_Entity!.m_Data?.GetWeaponID(1, ShotWeapon) ?? ShotWeapon;
        for (var shot = 0; shot < ShotCount; shot++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, m_Entity.position + Vector3.UnitY, 360f * shot / ShotCount);
    }

    private void ComeUp()
    {
        isUnderGround = false;
        m_Entity!.SetPosition(destination);
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.SkillEnd, "SpinAttack");
        Play(reversed: false);
        EndAfterTimeout(SkillSeconds + SecondTimeoutSeconds, step: 2);
    }

    /// <summary>Ends the move when the end of its clip is not reported in time: else the boss would stay where it is for ever.</summary>
    private void EndAfterTimeout(float seconds, int step) => timeout = later.Get().Wait(seconds).Call(() =>
    {
        Debug.LogWarning($"遁地回调未收到，触发异常保护操作{step}");
        End();
    });

    private void Play(bool reversed)
    {
        m_Entity!.mAniCtrlBase?.SetAnimationRevert(AnimationCtrlBase.Skill, reversed);
        // Forced, since an attack that was broken off may still be shown.
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: true, playSound: true);
    }

    /// <summary>Sets whether anything can touch it.</summary>
    private void SetUntouchable(bool untouchable)
    {
        if (isUntouchable != untouchable)
            m_Entity!.SetCollider(!untouchable);
        isUntouchable = untouchable;
    }
}
