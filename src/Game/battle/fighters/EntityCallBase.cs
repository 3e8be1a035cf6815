namespace Game.Battle;

/// <summary>Any fighter but the hero. An AI moves it, and it may belong to another fighter.</summary>
public abstract class EntityCallBase : EntityBase
{
    private const string TargetAI = "AITargetAction";
    private const string NoAI = "AIAction";

    public EntityBase? m_Parent { get; private set; }

    public AIBase? m_AIBase { get; protected set; }

    /// <summary>Seconds for which the fighter shows itself before its AI begins.</summary>
    public virtual float EntranceSeconds => 0;

    public void SetParent(EntityBase? entity) => m_Parent = entity;

    public override EntityBase GetParent() => m_Parent.Exists() ? m_Parent : this;

    public AIBase? GetAI() => m_AIBase;

    /// <summary>Whether the fighter does nothing but walk to the goal that the player defends.</summary>
    public bool IsTargetEntity()
    {
        if (TowerDoorIdx == -1 || IsTombstone || Type is EntityType.PartBody or EntityType.Baby)
            return false;
        return GameLogic.Release.MapCreatorCtrl?.IsTargetRoom() == true && GetParent() != GameLogic.Self;
    }

    /// <summary>Moves the fighter while it lives.</summary>
    public override void UpdateFixed(float delta)
    {
        if (!GetIsDead())
            m_MoveCtrl?.UpdateProgress(delta);
    }

    public override void OnDeInitLogic()
    {
        if (m_Parent is EntityMonsterBase { m_AIBase: { } summoner } && m_Parent.Exists())
            summoner.RemoveCall(new() { entityId = ClassID, deadpos = position });
        m_AIBase?.DeInit();
        m_AIBase = null;
    }

    public override void RemoveMove() => m_AIBase?.RemoveMove();

    public override void OnDeadBefore()
    {
        base.OnDeadBefore();
        SetCollider(false);
        m_AIBase?.DeadBefore();
    }

    public override void OnBodyChange()
    {
        if (m_AIBase is { } ai)
        {
            ai.BodyChange();
            ai.DeInit();
        }

        m_MoveCtrl?.AIMoveEnd();
    }

    public override void OnCreateModel() => ChangeAIAction(-1);

    /// <summary>
    /// Gives the fighter the AI of a character, or its own for -1. If there is no such class, it keeps the AI that it has.
    /// </summary>
    public override void ChangeAIAction(int classID)
    {
        var id = classID == -1 ? ClassID : classID;
        var name = IsTargetEntity() ? TargetAI : LocalModelManager.Instance.Character_Char.GetActionAI(id);
        if (string.IsNullOrEmpty(name))
            StartAI(AIBase.Create($"AI{id}"), missingClass: null);
        else if (AIBase.Create(name) is { } named)
            StartAI(named, missingClass: null);
        else
            StartAI(AIBase.Create(NoAI), name);
    }

    public virtual void InitAttackControl() => m_AttackCtrl = new AttackControl();

    /// <summary>Makes the controls for moving and attacking.</summary>
    protected void InitControls()
    {
        m_MoveCtrl = new MoveControl();
        InitAttackControl();
        m_MoveCtrl.Init(this);
        m_AttackCtrl!.Init(this);
    }

    /// <summary>Starts an AI.</summary>
    /// <param name="missingClass">The name of the missing AI class, if the given AI stands in for it.</param>
    protected void StartAI(AIBase? ai, string? missingClass)
    {
        if (ai is null)
            return;
        m_AIBase?.DeInit();
        m_AIBase = ai;
        ai.SetEntity(this);
        if (missingClass is not null)
            ai.SetActionInfo(missingClass);
        ai.Init(ignoreTimeScale: false);
    }
}
