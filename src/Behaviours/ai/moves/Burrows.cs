using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Sinks into the ground, where nobody can hit it, and comes up somewhere else.</summary>
/// <param name="depth">How far below the ground it waits.</param>
/// <param name="restSeconds">Seconds that it rests when it stands firmly again.</param>
public abstract class Burrow(EntityBase entity, float depth, float restSeconds) : AIMoveBase(entity)
{
    private const float ClipRestSeconds = 0.2f, SinkSeconds = 0.1f, BelowSeconds = 1.5f, SettleSeconds = 0.3f;

    private readonly ActionBattle steps = new();
    private bool isBelow, isBodyHidden, isHPHidden;

    /// <summary>The script that has the hole in the ground.</summary>
    protected AIGroundBase? Ground => (m_Entity as EntityCallBase)?.m_AIBase as AIGroundBase;

    /// <summary>Where it comes up.</summary>
    protected abstract Vector3 FindEndPosition();

    protected override void OnInitBase()
    {
        PlaySkill(reversed: true);
        SetHPHidden(true);
        steps.Init(m_Entity!);
        var clipSeconds = m_Entity!.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Skill) ?? 1;
        steps.AddActionWaitDelegate(clipSeconds - ClipRestSeconds, OnSunk);
        steps.AddActionWaitDelegate(SinkSeconds, GoBelow);
        steps.AddActionWaitDelegate(BelowSeconds, ComeUp);
        steps.AddActionWaitDelegate(SettleSeconds, OnSettled);
        steps.AddActionWaitDelegate(restSeconds, End);
    }

    /// <summary>Called when it has sunk into the ground.</summary>
    protected virtual void OnSunk() => Ground?.GroundShow(false);

    /// <summary>Called when it has come up again, before it stands firmly.</summary>
    protected virtual void OnUp()
    {
    }

    /// <summary>Called when it stands firmly again.</summary>
    protected abstract void OnSettled();

    protected override void OnEnd()
    {
        steps.DeInit();
        if (!m_Entity.Exists())
            return;
        m_Entity.mAniCtrlBase?.SetAnimationRevert(AnimationCtrlBase.Skill, revert: false);
        if (m_Entity.IsUnderGround)
            m_Entity.SetPosition(m_Entity.position with { Y = 0 });
        SetBelow(false);
        SetBodyHidden(false);
        SetHPHidden(false);
    }

    /// <summary>Sets whether it is below the ground, where nothing can touch it.</summary>
    protected void SetBelow(bool below)
    {
        if (isBelow == below)
            return;
        isBelow = below;
        m_Entity!.SetCollider(!below);
    }

    private void GoBelow()
    {
        SetBelow(true);
        SetBodyHidden(true);
        m_Entity!.SetPosition(m_Entity.position with { Y = -depth });
    }

    private void ComeUp()
    {
        AIMoveEnd();
        m_Entity!.SetPosition(FindEndPosition());
        SetBodyHidden(false);
        Ground?.GroundShow(true);
        PlaySkill(reversed: false);
        SetHPHidden(false);
        OnUp();
    }

    private void PlaySkill(bool reversed)
    {
        m_Entity!.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "");
        m_Entity.mAniCtrlBase?.SetAnimationRevert(AnimationCtrlBase.Skill, reversed);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }

    /// <summary>The ground hides nobody: who is far below it would be seen at the lower side of the room.</summary>
    private void SetBodyHidden(bool hide)
    {
        if (isBodyHidden == hide)
            return;
        isBodyHidden = hide;
        m_Entity!.ShowMesh(!hide);
    }

    private void SetHPHidden(bool hide)
    {
        if (isHPHidden == hide)
            return;
        isHPHidden = hide;
        m_Entity!.m_EntityData.Modify_MissHP(hide);
    }
}

/// <summary>Comes up some cells beside its old place. It works only for fighters whose script has a hole in the ground.</summary>
public sealed class AIMove1026(EntityBase entity, int range) : Burrow(entity, depth: 10, restSeconds: 0.3f)
{
    private const int RiseSound = 5100006;
    private const float MaxSeconds = 2.5f;

    private float startTime;

    /// <summary>Called when it has sunk, and shortly after it has come up.</summary>
    public Action? onDown, onUp;

    protected override void OnInitBase()
    {
        if (Ground is null)
        {
            End();
            return;
        }

        startTime = Updater.AliveTime;
        base.OnInitBase();
    }

    protected override Vector3 FindEndPosition()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, range, out var x, out var z);
        return new(x, 0, z);
    }

    protected override void OnSunk()
    {
        base.OnSunk();
        onDown?.Invoke();
    }

    protected override void OnUp()
    {
        SoundManager.Instance?.PlayAtPos(RiseSound, m_Entity!.position);
        m_Entity!.Event_OnFlash?.Invoke();
    }

    /// <summary>The longer its clip, the shorter its rest.</summary>
    protected override void OnSettled()
    {
        onUp?.Invoke();
        var restMs = Math.Max(0, (int)(1000 * (startTime + MaxSeconds - Updater.AliveTime)));
        EndAfter(restMs, restMs);
    }
}

/// <summary>Comes up near the hero.</summary>
public sealed class AIMove1027(EntityBase entity, int range) : Burrow(entity, depth: 5, restSeconds: 0.2f)
{
    protected override Vector3 FindEndPosition()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(GameLogic.Self, Math.Max(1, range), out var x, out var z);
        return new(x, 0, z);
    }

    protected override void OnSettled() => SetBelow(false);
}
