using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A move that is a plan of things to do, one after the other; whatever interrupts it ends the plan, too.</summary>
public abstract class QueuedMove(EntityBase entity) : AIMoveBase(entity)
{
    private readonly ActionBattle steps = new();

    /// <summary>The event that it shows otherwise, and the clip that belongs to it.</summary>
    private (string Event, string Clip)? changed;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected abstract void Plan(ActionBattle action);

    protected override void OnInitBase()
    {
        steps.Init(m_Entity!);
        Plan(steps);
    }

    protected override void OnEnd()
    {
        steps.DeInit();
        if (changed is var (name, clip))
            m_Entity?.mAniCtrlBase?.SetAnimationValue(name, clip);
        changed = null;
    }

    /// <summary>Plays an event with another clip than its own, which comes back when the move ends.</summary>
    protected void Show(string name, string clip)
    {
        if (m_Entity?.mAniCtrlBase is not { } clips)
            return;
        changed ??= (name, clips.GetAnimationValue(name));
        clips.SetAnimationValue(name, clip);
        m_Entity.m_AniCtrl?.SendEvent(name, force: false, playSound: true);
    }
}

/// <summary>Vanishes, and comes back near the hero or anywhere; not when the hero is near already.</summary>
/// <param name="nearRange">How near that is.</param>
/// <param name="range">How many cells from the hero it comes back.</param>
/// <param name="nearHero">Comes back near the hero.</param>
public sealed class AIMove1033(EntityBase entity, float nearRange, int range, bool nearHero) : QueuedMove(entity)
{
    private const int Flash = 3100018, Longest = 2500;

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
        EndAfter(Longest, Longest);
    }

    protected override void Plan(ActionBattle action)
    {
        Show(AnimationCtrlBase.Skill, "MoveMiss");
        action.AddActionWaitDelegate(0.5f, () => m_Entity!.PlayEffect(Flash));
        action.AddActionWaitDelegate(0.4f, () => Hide(true));
        action.AddActionWaitDelegate(0.6f, FindEnd);
        action.AddActionWaitDelegate(0.4f, () =>
        {
            m_Entity!.SetPosition(destination);
            Hide(false);
            Show(AnimationCtrlBase.Skill, "MoveShow");
            m_Entity.PlayEffect(Flash);
        });
    }

    protected override void OnEnd()
    {
        Hide(false);
        base.OnEnd();
    }

    private void FindEnd()
    {
        if (!nearHero)
        {
            destination = Map.RandomPosition();
            return;
        }

        Map.RandomItemSide(GameLogic.Self, range, out var x, out var z);
        destination = new(x, 0, z);
    }

    private void Hide(bool hide)
    {
        if (isHidden != hide && m_Entity.Exists())
            m_Entity.ShowEntity(!hide);
        isHidden = hide;
    }
}

/// <summary>Throws its arms up, and on three cells fire comes down.</summary>
public sealed class AIMove1037(EntityBase entity) : AIMoveBase(entity)
{
    private const int Fire = 5037, Shots = 3;

    private Action? onClipEnd;
    private string ownClip = "";
    private bool hasFired;

    protected override void OnInitBase()
    {
        hasFired = false;
        ownClip = m_Entity!.mAniCtrlBase?.GetAnimationValue(AnimationCtrlBase.Skill) ?? "";
        m_Entity.OnSkillActionEnd += onClipEnd ??= OnClipEnd;
        Play();
    }

    /// <summary>An attack that was broken off may still be shown: it waits for its own clip.</summary>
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
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, ownClip);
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
        for (var shot = 0; shot < Shots; shot++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Fire, map.RandomPosition(), GameLogic.Random(0, 2) != 0 ? 90 : 0);
    }

    private void Play()
    {
        m_Entity!.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, hasFired ? "FireAttackEnd1" : "FireAttackPrev1");
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }
}

/// <summary>Shots fall from the sky onto random cells.</summary>
public sealed class AIMove1038(EntityBase entity, int count, [IdOf("Weapon_weapon")] int weapon) : QueuedMove(entity)
{
    private const float Pause = 0.3f, Height = 20;

    protected override void Plan(ActionBattle action)
    {
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        for (var shot = 0; shot < count; shot++)
            action.AddActionWaitDelegate(Pause,
                () => GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, Map.RandomPosition() + Vector3.UnitY * Height, 0));
        action.AddActionDelegate(End);
    }
}

/// <summary>Stands and sprays shots at its target and beside it.</summary>
public sealed class AIMove1041(EntityBase entity) : QueuedMove(entity)
{
    private const int Shots = 30, Shot = 5046;
    private const float Pause = 0.1f, Height = 2, Spread = 90;

    protected override void Plan(ActionBattle action)
    {
        Show(AnimationCtrlBase.Continuous, "Recharging");
        for (var shot = 0; shot < Shots; shot++)
        {
            action.AddActionDelegate(Shoot);
            if (shot < Shots - 1)
                action.AddActionWait(Pause);
        }

        action.AddActionDelegate(End);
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
        GameLogic.Release.Bullet.CreateBullet(m_Entity, m_Entity.m_Data?.GetWeaponID(0, Shot) ?? Shot,
            m_Entity.position + Vector3.UnitY * Height, GameLogic.Random(angle - Spread, angle + Spread));
    }
}
