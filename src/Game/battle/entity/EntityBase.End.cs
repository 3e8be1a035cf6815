using Game.App;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The end of a fighter: first its logic ends, then its model goes. Both can happen to one that was never complete. Afterwards its
/// object is used for another fighter.
/// </summary>
public abstract partial class EntityBase
{
    private readonly SequencePool sequences = new();

    /// <summary>Does something after some seconds of game time, unless the fighter has come to its end by then.</summary>
    public Sequence After(float seconds, Action call) => sequences.After(seconds, call);

    public void DeInit()
    {
        Shadow?.Release();
        Shadow = null;
        StopLoadModel();
        StopPlayEffect();
        DeInitLogic();
        DeInitMesh(showEffect: false);
        OnDeInit();
    }

    public virtual void OnDeInit()
    {
    }

    public virtual void OnDeInitLogic()
    {
    }

    public void StopMove() => DeInitLogic();

    public void DeInitLogic()
    {
        IsInit = false;
        CleanUpDelayBullet();
        ClearBloodEffectList();
        ClearEffectRequests();
        ClearAutoResetBody();
        sequences.Clear();
        Event_DeInit?.Invoke(this);
        arrow?.Destroy();
        arrow = null;
        GameLogic.Release.Entity?.RemoveLogic(this);
        m_AttackCtrl?.DeInit();
        m_MoveCtrl?.DeInit();
        m_HitEdit?.DeInit();
        mAction.DeInit();
        m_Body?.DeInit();
        RemoveHP();
        UnInstallWeapon();
        m_EntityData?.DeInit();
        m_MoveCtrl?.ResetRigidBody();
        DeInitRotations();
        SetCollider(false);
        RemoveAllConnect();
        RemoveColliders();
        RemoveControllers();
        UnInstallAllSkills(removeBattle: false);
        RemoveDivideUpdate();
        OnDeInitLogic();
    }

    public void DeInitMesh(bool showEffect)
    {
        ClearAzureDragonMarks();
        if (showEffect)
            PlayDeadEffect();
        if (IsOnLineEntity)
            RanPlayGet();
        m_AniCtrl?.DeInit(keepsSound: false);
        sequences.Clear();
        if (child is { } model && m_Data is { } row)
        {
            GameLogic.EntityCache(model, row.Cache);
            child = null;
            m_Body = null;
        }

        CurModelID = "";
        if (!this.Exists())
            return;
        GameLogic.EntityCache(SceneObject, maxCount: 0);
        DestroyNow();
    }

    /// <summary>Called when no health is left. Ends buffs and walks before the fighter dies.</summary>
    public void DeadBefore() => OnDeadBefore();

    public virtual void OnDeadBefore()
    {
        RemoveController<BuffCtrl>();
        RemoveMove();
    }

    public virtual void RemoveMove()
    {
    }

    public virtual void OnDead()
    {
    }

    /// <summary>Plays the fall of the fighter, and removes its body when most of the clip has played.</summary>
    public virtual void DeadCallBack()
    {
        RemoveHP();
        m_MoveCtrl?.ResetRigidBody();
        m_AniCtrl?.SendEvent(AnimationCtrlBase.Dead, force: false, playSound: true);
        GameLogic.Release.Mode?.RoomGenerate?.MonsterDead(this);
        DeInitLogic();
        if (m_AniCtrl is null)
        {
            DeInitMesh(showEffect: true);
            return;
        }

        m_AniCtrl.DeadDown();
        var clipSeconds = m_AniCtrl.GetAnimationTime(AnimationCtrlBase.Dead);
        ShowLastMonsterDead(clipSeconds);
        // The effect of its death replaces the body shortly before the clip ends.
        After(clipSeconds * 0.8f, () => DeInitMesh(showEffect: true));
    }

    /// <summary>Wins the room, if this was the last monster. Before that, time may slow down for its fall.</summary>
    public void ShowLastMonsterDead(float animationTime)
    {
        if (Type == EntityType.PartBody || !IsLastMonster())
            return;
        if (GameLogic.Release.Mode?.RoomGenerate is not { } room || GameLogic.Release.MapCreatorCtrl.TryStartHellBox())
            return;
        var showsSlowMotion = Singletons.Get<SettingsStore>().GetInt("CutscenesStting") == 1;
        if (showsSlowMotion)
            GameLogic.SetSpeed(0.1f);
        room.After(showsSlowMotion ? Math.Max(1, animationTime) : 0, () =>
        {
            GameLogic.SetSpeed(1);
            // The last monster may have burst into new ones by now.
            if (IsLastMonster())
                room.OnCreateEventOnCall?.Invoke();
        }).InRealTime();
    }

    /// <summary>Plays the effect of its death. For some bodies that is an area that hurts.</summary>
    public void PlayDeadEffect()
    {
        if (m_Body is null)
            return;
        GameLogic.PlayEffect(DeadEffectId, m_Body.DeadNode.Position, onLoaded: effect =>
        {
            m_Body.Dye(effect);
            if (effect?.GetComponentInChildren<SkillAloneAttrGoodBase>(alsoInactive: true) is not { } area)
                return;
            // The area hits with all of the fighter's attack.
            area.Init(this, skillLevel: 1, skillType: 0, 1);
            area.SetDefaultWeapon();
        });
    }

    public void RanPlayGet() => Notice.Send("OnLine_RanPlayGet", position);

    private void RemoveHP()
    {
        m_HPSlider?.DeInit();
        m_HPSlider = null;
    }

    private void ClearBloodEffectList()
    {
        for (var i = bloodEffectList.Count - 1; i >= 0; i--)
        {
            RemoveMotionlessObj(bloodEffectList[i]);
            EffectCache(bloodEffectList[i]);
        }

        bloodEffectList.Clear();
    }
}
