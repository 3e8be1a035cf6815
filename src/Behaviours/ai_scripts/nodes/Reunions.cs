using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Goes to a partner; when both have been together for a while, one new monster stands in their place.</summary>
/// <param name="partnerKind">The kind of the partner.</param>
/// <param name="result">The monster that comes out of the two.</param>
public abstract class Reunion(EntityBase entity, int partnerKind, [IdOf("Character_Char")] int result,
    [IdOf("Fx_fx")] int begins, [IdOf("Fx_fx")] int comes) : AIMove1011(entity, 0, 0)
{
    private const float Together = 1, Waits = 5, Below = -100;

    private float waited;
    private bool hasMet;

    protected int TargetID => partnerKind;

    protected bool IsAlone => !target.Exists() || target.GetIsDead();

    protected override void OnInitBase()
    {
        hasMet = false;
        waited = 0;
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
        m_Entity!.SetPosition(m_Entity.position with { Y = Below });
        target!.SetPosition(target.position with { Y = Below });
    }

    /// <summary>Whether it goes on looking while there is nobody to go to.</summary>
    protected abstract bool KeepsLooking { get; }

    protected override void OnUpdate(float interpolation)
    {
        if (IsAlone)
        {
            LetGo();
            target = null;
            if (KeepsLooking && !hasMet)
                Seek();
            else
                End();
            return;
        }

        OnTogether(target!);
        if (hasMet)
        {
            waited += Updater.delta;
            if (waited >= Waits)
                BecomeOne();
            return;
        }

        MoveNormal();
        if (Vector3.Distance(m_Entity!.position, target!.position) >= Together)
            return;
        hasMet = true;
        AIMoveEnd();
        GameLogic.PlayEffect(begins, m_Entity.position);
        OnMet(target);
    }

    /// <summary>Called in each frame in which it has a partner.</summary>
    protected virtual void OnTogether(EntityBase partner)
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
        GameLogic.PlayEffect(comes, position);
        HideSolt();
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = result, x = position.X, y = position.Z }, made =>
        {
            if (made.Exists() && (!self.Exists() || self.GetIsDead()))
                made.DeInit();
            self.KillSelf(showHpChange: false);
            partner.KillSelf(showHpChange: false);
        });
        End();
    }
}

/// <summary>A soul walks to a grave of its kind that nobody else has claimed, and brings the dead back.</summary>
public sealed class AIMove1058(EntityBase entity, int partnerKind, [IdOf("Character_Char")] int result)
    : Reunion(entity, partnerKind, result, 3500015, 3500016)
{
    protected override bool KeepsLooking => true;

    protected override EntityBase? FindTarget() => GameLogic.Release.Entity.GetTombstoneByID(TargetID);

    protected override void LetGo()
    {
        if (target is not null)
            target.IsTombstoneTarget = false;
    }
}

/// <summary>Two of a kind find each other and become one. Whoever of them dies before frees the other.</summary>
public sealed class AIMove1060 : Reunion
{
    /// <summary>The kind that does not fall into pieces again when it vanishes.</summary>
    public const int Whole = 3227;

    public const string KillSolt = nameof(KillSolt);

    private const int Link = 3500122, Meets = 3500090;

    private readonly List<SceneObject> effects = [];
    private float clipLeft;

    public AIMove1060(EntityBase entity, int partnerKind, [IdOf("Character_Char")] int result)
        : base(entity, partnerKind, result, Meets, 3500091) => target = FindTarget();

    protected override bool KeepsLooking => false;

    protected override EntityBase? FindTarget()
    {
        if (!IsAlone || m_Entity!.IsSyncytium != EntityBase.None)
            return target ?? GameLogic.Release.Entity.GetTargetEntityBase(m_Entity!.IsSyncytium);
        if (GameLogic.Release.Entity.GetSyncytiumByID(m_Entity, TargetID) is not { } partner || partner.GetIsDead())
            return null;
        m_Entity.IsSyncytium = partner.ObjID;
        Show(m_Entity);
        Show(partner);
        return partner;
    }

    /// <summary>Frees the partner too when it never began: it has had it since it was made.</summary>
    public override void ForceEnd()
    {
        base.ForceEnd();
        LetGo();
    }

    /// <summary>Lets both show how glad they are, again and again.</summary>
    protected override void OnTogether(EntityBase partner)
    {
        clipLeft -= Updater.delta;
        if (clipLeft > 0)
            return;
        PlayAni(m_Entity, AnimationCtrlBase.Skill);
        PlayAni(partner, AnimationCtrlBase.Skill);
        clipLeft = m_Entity!.mAniCtrlBase?.GetAnimationTime(AnimationCtrlBase.Skill) ?? 1;
    }

    protected override void OnMet(EntityBase partner) => GameLogic.PlayEffect(Meets, partner.position);

    protected override void HideSolt()
    {
        ClearEffects();
        base.HideSolt();
        if (TargetID != Whole)
            return;
        GameLogic.SetEntityDataArgs(m_Entity, nameof(AIMove1060), KillSolt, true, true);
        GameLogic.SetEntityDataArgs(target, nameof(AIMove1060), KillSolt, true, true);
    }

    protected override void LetGo()
    {
        // A stunned one keeps its partner.
        if (!IsAlone && m_Entity.Exists() && !m_Entity.GetIsDead())
            return;
        ClearEffects();
        if (m_Entity is not null)
            m_Entity.IsSyncytium = EntityBase.None;
        if (target is not null)
            target.IsSyncytium = EntityBase.None;
    }

    /// <summary>Plays a clip, also for as long as it stands.</summary>
    private static void PlayAni(EntityBase? who, string clip)
    {
        if (!who.Exists() || who.GetIsDead())
            return;
        who.m_AniCtrl?.SetString(AnimationCtrlBase.Idle, clip);
        who.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: false);
    }

    private void Show(EntityBase who) => who.PlayEffect(Link, onLoaded: shown =>
    {
        if (shown is null)
            return;
        if (m_Entity.Exists() && !m_Entity.GetIsDead())
            effects.Add(shown);
        else
            GameLogic.EffectCache(shown);
    });

    private void ClearEffects()
    {
        if (clipLeft > 0)
        {
            PlayAni(m_Entity, AnimationCtrlBase.Idle);
            PlayAni(target, AnimationCtrlBase.Idle);
        }

        clipLeft = 0;
        effects.ForEach(GameLogic.EffectCache);
        effects.Clear();
    }
}
