using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Goes to a partner; when both have been together for a while, one new monster stands in their place.</summary>
/// <param name="partnerKind">The kind of monster that it looks for.</param>
/// <param name="resultKind">The monster that comes out of the two.</param>
/// <param name="meetEffect">What is seen where they meet.</param>
/// <param name="birthEffect">What is seen when the new monster comes.</param>
public abstract class Reunion(EntityBase entity, int partnerKind, [IdOf("Character_Char")] int resultKind,
    [IdOf("Fx_fx")] int meetEffect, [IdOf("Fx_fx")] int birthEffect) : AIMove1011(entity, 0, 0)
{
    private const float MeetDistance = 1, SecondsTogether = 5, HiddenHeight = -100;

    private float secondsSinceMeeting;
    private bool hasMet;

    protected int TargetID => partnerKind;

    protected bool IsAlone => !target.IsAlive();

    /// <summary>Whether it goes on looking while there is nobody to go to.</summary>
    protected abstract bool KeepsLooking { get; }

    protected override void OnInitBase()
    {
        hasMet = false;
        secondsSinceMeeting = 0;
        base.OnInitBase();
    }

    protected sealed override void OnSetTarget() => target = FindTarget();

    /// <summary>Looks for a partner; keeps the one that it has.</summary>
    protected abstract EntityBase? FindTarget();

    /// <summary>Frees the partner for others.</summary>
    protected abstract void LetGo();

    /// <summary>Hides the two below the ground.</summary>
    protected virtual void HideSolt()
    {
        m_Entity!.SetPosition(m_Entity.position with { Y = HiddenHeight });
        target!.SetPosition(target.position with { Y = HiddenHeight });
    }

    protected override void OnUpdate(float interpolation)
    {
        if (IsAlone)
        {
            LetGo();
            target = null;
            AIMoveEnd(); // It stands still while it looks for another one.
            if (KeepsLooking && !hasMet)
                StartChase();
            else
                End();
            return;
        }

        UpdateTogether(target!);
        if (hasMet)
        {
            secondsSinceMeeting += Updater.delta;
            if (secondsSinceMeeting >= SecondsTogether)
                BecomeOne();
            return;
        }

        MoveNormal();
        if (Vector3.Distance(m_Entity!.position, target!.position) >= MeetDistance)
            return;
        hasMet = true;
        AIMoveEnd();
        GameLogic.PlayEffect(meetEffect, m_Entity.position);
        OnMet(target);
    }

    /// <summary>Called in each frame in which it has a partner.</summary>
    protected virtual void UpdateTogether(EntityBase partner)
    {
    }

    protected virtual void OnMet(EntityBase partner)
    {
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        LetGo();
    }

    private void BecomeOne()
    {
        var self = m_Entity!;
        var partner = target!;
        var position = self.position with { Y = 0 };
        GameLogic.PlayEffect(birthEffect, position);
        End();
        partner.RemoveMove();
        HideSolt();
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = resultKind, x = position.X, y = position.Z }, newMonster =>
        {
            if (newMonster.Exists() && !self.IsAlive())
                newMonster.DeInit();
            self.KillSelf(showHpChange: false);
            partner.KillSelf(showHpChange: false);
        });
    }
}

/// <summary>A soul walks to a grave of its kind that nobody else has claimed, and brings the dead back.</summary>
public sealed class AIMove1058(EntityBase entity, int partnerKind, [IdOf("Character_Char")] int resultKind)
    : Reunion(entity, partnerKind, resultKind, meetEffect: 3500015, birthEffect: 3500016)
{
    protected override bool KeepsLooking => true;

    protected override EntityBase? FindTarget() => GameLogic.Release.Entity.GetTombstoneByID(TargetID);

    protected override void LetGo()
    {
        if (target is not null)
            target.IsTombstoneTarget = false;
    }
}

/// <summary>Two of a kind find each other and become one. When one of them dies before that, the other is free again.</summary>
public sealed class AIMove1060 : Reunion
{
    /// <summary>The kind whose two monsters leave no smaller ones when they become one.</summary>
    public const int ReunitedKind = 3227;

    public const string KillSolt = nameof(KillSolt);

    private const int LinkEffect = 3500122, MeetEffect = 3500090;

    private readonly List<SceneObject> effects = [];
    private float clipSecondsLeft;

    public AIMove1060(EntityBase entity, int partnerKind, [IdOf("Character_Char")] int resultKind)
        : base(entity, partnerKind, resultKind, MeetEffect, birthEffect: 3500091) => target = FindTarget();

    protected override bool KeepsLooking => false;

    /// <summary>Also frees the partner of a move that never began: it was chosen when the move was made.</summary>
    public override void ForceEnd()
    {
        base.ForceEnd();
        LetGo();
    }

    protected override EntityBase? FindTarget()
    {
        var isTaken = m_Entity!.IsSyncytium != EntityBase.None; // Another one may have chosen it.
        if (!IsAlone || isTaken)
            return target ?? GameLogic.Release.Entity.GetTargetEntityBase(m_Entity.IsSyncytium);
        if (GameLogic.Release.Entity.GetSyncytiumByID(m_Entity, TargetID) is not { } partner || partner.GetIsDead())
            return null;
        m_Entity.IsSyncytium = partner.ObjID;
        ShowLink(m_Entity);
        ShowLink(partner);
        return partner;
    }

    /// <summary>Both play their clip of joy, again and again.</summary>
    protected override void UpdateTogether(EntityBase partner)
    {
        clipSecondsLeft -= Updater.delta;
        if (clipSecondsLeft > 0)
            return;
        PlayAni(m_Entity, AnimationCtrlBase.Skill);
        PlayAni(partner, AnimationCtrlBase.Skill);
        clipSecondsLeft = m_Entity!.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Skill) ?? 1;
    }

    protected override void OnMet(EntityBase partner) => GameLogic.PlayEffect(MeetEffect, partner.position);

    protected override void HideSolt()
    {
        ClearEffects();
        base.HideSolt();
        if (TargetID != ReunitedKind)
            return;
        GameLogic.SetEntityDataArgs(m_Entity, nameof(AIMove1060), KillSolt, true, replace: true);
        GameLogic.SetEntityDataArgs(target, nameof(AIMove1060), KillSolt, true, replace: true);
    }

    protected override void LetGo()
    {
        // The move also ends when one of them is stunned: then they stay partners.
        if (!IsAlone && m_Entity.IsAlive())
            return;
        ClearEffects();
        if (m_Entity is not null)
            m_Entity.IsSyncytium = EntityBase.None;
        if (target is not null)
            target.IsSyncytium = EntityBase.None;
    }

    /// <summary>Plays a clip, and makes it the one that shows while the fighter stands.</summary>
    private static void PlayAni(EntityBase? fighter, string clip)
    {
        if (!fighter.IsAlive())
            return;
        fighter.m_AniCtrl?.SetString(AnimationCtrlBase.Idle, clip);
        fighter.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: false);
    }

    private void ShowLink(EntityBase fighter) => fighter.PlayEffect(LinkEffect, onLoaded: link =>
    {
        if (link is null)
            return;
        if (m_Entity.IsAlive())
            effects.Add(link);
        else
            GameLogic.EffectCache(link);
    });

    private void ClearEffects()
    {
        if (clipSecondsLeft > 0)
        {
            PlayAni(m_Entity, AnimationCtrlBase.Idle);
            PlayAni(target, AnimationCtrlBase.Idle);
        }

        clipSecondsLeft = 0;
        effects.ForEach(GameLogic.EffectCache);
        effects.Clear();
    }
}
