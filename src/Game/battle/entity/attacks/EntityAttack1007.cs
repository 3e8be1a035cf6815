using Game.Core;

namespace Game.Battle;

/// <summary>
/// Warns before it fires: red lines or a mark on the target show where the shot will go, and the fighter keeps aiming for a while.
/// </summary>
public class EntityAttack1007 : EntityAttackBase
{
    private const string Ready = "AttackPrevReady";

    private readonly ActionBattle action = new();
    private RedLinesCtrl? redLinesCtrl;
    private SceneObject? targetMark, markSound;
    private string? skillClip;
    private bool isRunning;

    /// <summary>How long it follows the target with its aim, in seconds.</summary>
    protected float delaytime { get; set; } = 0.65f;

    /// <summary>Seconds before it fires; with a mark on the target always the longer time.</summary>
    protected virtual float linetimemin => 1;

    protected virtual float linetimemax => 1;

    /// <summary>Lines, and the degrees between them.</summary>
    protected virtual int count => 1;

    protected virtual float perangle => 0;

    /// <summary>How often the lines bounce.</summary>
    protected virtual int ReboundCount => 0;

    protected virtual bool ThroughWall => false;

    /// <summary>The mark on the target; 0 for none.</summary>
    [IdOf("Fx_fx")] protected virtual int targetEffectID => 0;

    /// <summary>Where a kind sets its <see cref="delaytime"/>.</summary>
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
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, Ready);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: true, playSound: false);
        m_Entity.m_AniCtrl?.SendEventSound(Ready);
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
        m_Entity.m_AttackCtrl?.OnMoving(m_AttackData, false);
        redLinesCtrl?.Update();
    }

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
        // Whoever waits for a cancelled attack would wait for ever.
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
