using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>What happens to a fighter in each frame: it moves in fixed steps, and aims in the pass of the battle clock.</summary>
public abstract partial class EntityBase : IUpdate, IFixedUpdate
{
    private const float FixedDelta = 0.1f;
    private const int FramesBetweenClipChecks = 10;

    /// <summary>False while a challenge hides the fighter, because it is far from the hero.</summary>
    private bool isInSight = true;

    /// <summary>Starts the clip of the hero or a pet again when it stands still, though it should play.</summary>
    void IUpdate.Update()
    {
        if (GameTime.FrameCount % FramesBetweenClipChecks != 0 || m_AniCtrl is null || !IsInit || !IsSelf)
            return;
        var state = m_AniCtrl.GetCurStateName();
        if (state is not ("Run" or "Idle" or "Dizzy" or "Reload" or "Reload2"))
            return;
        var clip = m_AniCtrl.GetCurStateAnimationName();
        if (clip != m_AniCtrl.GetCurRealPlayAnimationName() || m_AniCtrl.GetAnimatorIsPlaying(clip))
            return;
        Debug.LogWarningFormat("动画播放失败，尝试重新播放!:{0}", clip);
        m_AniCtrl.SendEvent(state, force: true, playSound: true);
    }

    void IFixedUpdate.FixedUpdate()
    {
        if (!GameLogic.Paused)
            UpdateFixed(FixedDelta);
    }

    public void RecordLastPos() => m_MoveCtrl?.recordLastPos();

    public void ServerUpdate()
    {
        if (!GameLogic.Paused)
            m_MoveCtrl?.ServerUpdateProcess();
    }

    public void RenderUpdate(float interpolation)
    {
        if (GameLogic.Paused)
            return;
        UpdateProcess(interpolation);
        m_MoveCtrl?.RenderUpdate(interpolation);
    }

    public virtual void UpdateProcess(float interpolation)
    {
        if (m_EntityData is null)
            return;
        if (!m_EntityData.IsDizzy())
            AliveTime += Updater.delta;
        var run = GameLogic.Hold.BattleData;
        if (run.Challenge_MonsterHide() && GameLogic.Self is { } hero && !IsSelf)
            ShowChallengeEntity(Vector3.Distance(position, hero.position) <= run.Challenge_MonsterHideRange());
    }

    /// <summary>Moves the fighter by a fixed step.</summary>
    public virtual void UpdateFixed(float delta)
    {
    }

    public void ShowChallengeEntity(bool show)
    {
        if (show == isInSight)
            return;
        isInSight = show;
        // Who is only there to be seen has no health bar and no body that could come back.
        if (VirtualEntity)
            ShowMesh(show);
        else
            ShowEntity(show);
    }

    /// <summary>Lets a living fighter go on with its attack; false for a dead one.</summary>
    protected bool TryUpdateAttack()
    {
        if (GetIsDead())
            return false;
        m_AttackCtrl?.UpdateProgress();
        return true;
    }
}
