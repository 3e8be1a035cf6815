using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A move that is a list of steps, which are planned when it begins. Whatever ends the move ends the steps.</summary>
public abstract class QueuedMove(EntityBase entity) : AIMoveBase(entity)
{
    private readonly ActionBattle steps = new();

    /// <summary>The event that plays another clip during this move, and its own clip.</summary>
    private (string Event, string Clip)? replacedClip;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>Adds the steps of the move.</summary>
    protected abstract void Plan(ActionBattle queue);

    protected override void OnInitBase()
    {
        steps.Init(m_Entity!);
        Plan(steps);
    }

    protected override void OnEnd()
    {
        steps.DeInit();
        if (replacedClip is { } original)
            m_Entity?.mAniCtrlBase?.SetAnimationValue(original.Event, original.Clip);
        replacedClip = null;
    }

    /// <summary>Plays an event with another clip than its own, which comes back when the move ends.</summary>
    protected void Show(string clipEvent, string clip)
    {
        if (m_Entity?.mAniCtrlBase is not { } clips)
            return;
        replacedClip ??= (clipEvent, clips.GetAnimationValue(clipEvent));
        clips.SetAnimationValue(clipEvent, clip);
        m_Entity.m_AniCtrl?.SendEvent(clipEvent, force: false, playSound: true);
    }
}

/// <summary>Vanishes, and comes back near the hero or anywhere; not when the hero is near already.</summary>
/// <param name="nearRange">From which distance the hero is near.</param>
/// <param name="range">How many cells from the hero it comes back.</param>
/// <param name="returnsNearHero">Whether it comes back near the hero. Otherwise it comes back anywhere in the room.</param>
public sealed class AIMove1033(EntityBase entity, float nearRange, int range, bool returnsNearHero) : QueuedMove(entity)
{
    private const int FlashEffect = 3100018;
    private const int MaxMs = 2500;

    private Vector3 destination;
    private bool isHidden;

    protected override void OnInitBase()
    {
        if (GameLogic.Self is not { } hero || Vector3.Distance(hero.position, m_Entity!.position) < nearRange)
        {
            End();
            return;
        }

        base.OnInitBase();
        EndAfter(MaxMs, MaxMs);
    }

    protected override void Plan(ActionBattle queue)
    {
        Show(AnimationCtrlBase.Skill, "MoveMiss");
        queue.AddActionWaitDelegate(0.5f, () => m_Entity!.PlayEffect(FlashEffect));
        queue.AddActionWaitDelegate(0.4f, () => SetHidden(true));
        queue.AddActionWaitDelegate(0.6f, ChooseDestination);
        queue.AddActionWaitDelegate(0.4f, () =>
        {
            m_Entity!.SetPosition(destination);
            SetHidden(false);
            Show(AnimationCtrlBase.Skill, "MoveShow");
            m_Entity.PlayEffect(FlashEffect);
        });
    }

    protected override void OnEnd()
    {
        SetHidden(false);
        base.OnEnd();
    }

    private void ChooseDestination()
    {
        if (!returnsNearHero)
        {
            destination = Map.RandomPosition();
            return;
        }

        Map.RandomItemSide(GameLogic.Self, range, out var x, out var z);
        destination = new(x, 0, z);
    }

    private void SetHidden(bool value)
    {
        if (isHidden != value && m_Entity.Exists())
            m_Entity.ShowEntity(!value);
        isHidden = value;
    }
}

/// <summary>Throws its arms up, and on three cells fire comes down.</summary>
public sealed class AIMove1037(EntityBase entity) : AIMoveBase(entity)
{
    private const int FireWeapon = 5037;
    private const int ShotCount = 3;

    private Action? onClipEnd;
    private string originalClip = "";
    private bool hasFired;

    protected override void OnInitBase()
    {
        hasFired = false;
        originalClip = m_Entity!.mAniCtrlBase?.GetAnimationValue(AnimationCtrlBase.Skill) ?? "";
        m_Entity.OnSkillActionEnd += onClipEnd ??= OnClipEnd;
        Play();
    }

    /// <summary>Plays its clip again while an attack that was broken off is still shown in its place.</summary>
    protected override void OnUpdate(float interpolation)
    {
        if (m_Entity!.mAniCtrlBase?.IsCurrentState(AnimationCtrlBase.Skill) == false)
            Play();
    }

    protected override void OnEnd()
    {
        if (!m_Entity.Exists())
            return;
        m_Entity.OnSkillActionEnd -= onClipEnd;
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, originalClip);
    }

    private void OnClipEnd()
    {
        if (hasFired)
        {
            End();
            return;
        }

        hasFired = true;
        Play();
        var map = GameLogic.Release.MapCreatorCtrl;
        for (var shot = 0; shot < ShotCount; shot++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, FireWeapon, map.RandomPosition(), GameLogic.Random(0, 2) != 0 ? 90 : 0);
    }

    private void Play()
    {
        m_Entity!.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, hasFired ? "FireAttackEnd1" : "FireAttackPrev1");
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }
}

/// <summary>Shots fall from the sky onto random cells.</summary>
public sealed class AIMove1038(EntityBase entity, int shotCount, [IdOf("Weapon_weapon")] int weapon) : QueuedMove(entity)
{
    private const float PauseSeconds = 0.3f, Height = 20;

    protected override void Plan(ActionBattle queue)
    {
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        for (var shot = 0; shot < shotCount; shot++)
            queue.AddActionWaitDelegate(PauseSeconds,
                () => GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, Map.RandomPosition() + Vector3.UnitY * Height, angle: 0));
        queue.AddActionDelegate(End);
    }
}

/// <summary>Stands and sprays shots at its target and beside it.</summary>
public sealed class AIMove1041(EntityBase entity) : QueuedMove(entity)
{
    private const int ShotWeapon = 5046;
    private const int ShotCount = 30;
    private const float PauseSeconds = 0.1f, Height = 2, SpreadDegrees = 90;

    protected override void Plan(ActionBattle queue)
    {
        Show(AnimationCtrlBase.Continuous, "Recharging");
        for (var shot = 0; shot < ShotCount; shot++)
        {
            queue.AddActionDelegate(Shoot);
            if (shot < ShotCount - 1)
                queue.AddActionWait(PauseSeconds);
        }

        queue.AddActionDelegate(End);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (m_Entity!.m_HatredTarget is { } target)
            m_Entity.m_AttackCtrl?.RotateHero(target);
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
    }

    private void Shoot()
    {
        if (m_Entity!.m_HatredTarget is not { } target)
            return;
        var angle = Utils.getAngle(target.position - m_Entity.position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, m_Entity.m_Data?.GetWeaponID(0, ShotWeapon) ?? ShotWeapon,
            m_Entity.position + Vector3.UnitY * Height, GameLogic.Random(angle - SpreadDegrees, angle + SpreadDegrees));
    }
}
