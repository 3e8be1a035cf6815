using Game.Core;

namespace Game.Battle;

/// <summary>
/// An attack with a warning: red lines or a mark on the target show where the shot will go, and the fighter keeps aiming for a while.
/// </summary>
public class EntityAttack1007 : EntityAttackBase
{
    private const string ReadyClip = "AttackPrevReady";

    private readonly ActionBattle action = new();
    private RedLinesCtrl? redLinesCtrl;
    private SceneObject? targetMark;
    private SceneObject? markSound;

    /// <summary>The clip that the skill state had before. The attack puts it back at its end.</summary>
    private string? skillClip;

    private bool isRunning;

    /// <summary>For how many seconds the fighter keeps aiming at the target.</summary>
    protected float delaytime { get; set; } = 0.65f;

    /// <summary>The least number of seconds before the shot. An attack that marks its target always takes the greatest.</summary>
    protected virtual float linetimemin => 1;

    /// <summary>The greatest number of seconds before the shot.</summary>
    protected virtual float linetimemax => 1;

    /// <summary>The number of lines.</summary>
    protected virtual int count => 1;

    /// <summary>The degrees between two lines.</summary>
    protected virtual float perangle => 0;

    /// <summary>How often the lines bounce off walls.</summary>
    protected virtual int ReboundCount => 0;

    protected virtual bool ThroughWall => false;

    /// <summary>The effect that marks the target; 0 for none.</summary>
    [IdOf("Fx_fx")] protected virtual int targetEffectID => 0;

    public override void OnDisable()
    {
        base.OnDisable();
        markSound.SetActiveSelf(false);
        if (targetMark is not null)
            m_Entity.EffectCache(targetMark);
        markSound = null;
        targetMark = null;
    }

    public override void DeInit() => RemoveLines();

    /// <summary>Called first, to set <see cref="delaytime"/>.</summary>
    protected virtual void OnInitData()
    {
    }

    protected override void OnInit()
    {
        OnInitData();
        m_Entity.ChangeWeapon(AttackID);
        redLinesCtrl = new();
        redLinesCtrl.Init(m_Entity, ThroughWall, ReboundCount, count, perangle);
        action.Init(m_Entity);
        skillClip = m_Entity.m_AniCtrl?.GetAnimationValue(AnimationCtrlBase.Skill);
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, ReadyClip);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: true, playSound: false);
        m_Entity.m_AniCtrl?.SendEventSound(ReadyClip);
        SetIsEnd(false);
        isRunning = true;
        OnUnInstall = Stop;
        action.AddActionWait(MarkTarget() ? linetimemax : GameLogic.Random(linetimemin, linetimemax));
        action.AddActionDelegate(AttackEnd);
    }

    protected override void UpdateProcess(float delta)
    {
        delaytime -= delta;
        if (delaytime <= 0)
        {
            RemoveLines();
            return;
        }

        UpdateAttackAngle();
        m_Entity.m_AttackCtrl?.RotateHero(m_Entity.m_HatredTarget);
        m_Entity.m_AttackCtrl?.OnMoving(m_AttackData, isServer: false);
        redLinesCtrl?.Update();
    }

    /// <summary>Marks the target; false when there is none, or no mark.</summary>
    private bool MarkTarget()
    {
        if (targetEffectID == 0 || m_Entity.m_HatredTarget is not { } target)
            return false;
        target.PlayEffect(targetEffectID, playSound: false, onLoaded: mark =>
        {
            if (mark is null)
                return;
            if (!isRunning)
            {
                target.EffectCache(mark);
                return;
            }

            targetMark = mark;
            GameLogic.ShowSide(mark, m_Entity);
            GameLogic.PlayEffectSoundByFxid(targetEffectID, mark.Transform.Position, mark, sound => markSound = sound);
        });
        return true;
    }

    private void AttackEnd()
    {
        RestoreClip();
        SetIsEnd(true);
        m_Entity.m_AttackCtrl?.RotateHero(m_Entity.m_HatredTarget);
        Press();
        UnInstall();
    }

    private void Stop()
    {
        if (!isRunning)
            return;
        isRunning = false;
        // Otherwise a script that waits for this attack would wait for ever.
        SetIsEnd(true);
        RestoreClip();
        action.DeInit();
        Release();
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: false, playSound: true);
        RemoveLines();
    }

    private void RestoreClip()
    {
        if (skillClip is not null)
            m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, skillClip);
        skillClip = null;
    }

    private void RemoveLines()
    {
        redLinesCtrl?.DeInit();
        redLinesCtrl = null;
    }
}
