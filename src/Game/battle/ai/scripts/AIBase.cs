using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The script of every fighter that no player steers. A class fills its list of steps once; they run one after the other, and then
/// again from the first. Classes are made by name: "AI" and the number of the character.
/// </summary>
[Family]
public abstract partial class AIBase : ActionBasic
{
    /// <summary>Seconds before the first step of a fighter that came with the room.</summary>
    protected float mRoomTime;

    /// <summary>Seconds before the first step of a fighter that another one has brought.</summary>
    protected float mCreateNewTime;

    private const int DefaultFearMs = 5000;

    private readonly List<Action> endActions = [];
    private float scriptStartTime;
    private AIMove2000? fearAction;
    private SearchWalk? search;

    // The steps that build the list anew take turns: one is still running when the other is added.
    private ActionDelegate? rebuild, lastRebuild;

    public EntityBase m_Entity { get; private set; } = null!;

    /// <summary>The fighter if it is a monster, else null. Only monsters can summon others.</summary>
    public EntityMonsterBase? m_MonsterEntity { get; private set; }

    public string ClassName { get; private set; } = "";

    /// <summary>The number at the end of the class's name; 0 without one.</summary>
    public int ClassID { get; private set; }

    /// <summary>What the character's row asked for when no class has that name.</summary>
    protected string m_ActionInfo { get; private set; } = "";

    /// <summary>Whether the fighter waits before its first step.</summary>
    public bool IsDelayTime { get; protected set; } = true;

    /// <summary>Whether the steps are built anew for each round, which also draws their choices again.</summary>
    protected bool bReRandom { get; set; }

    /// <summary>Sequences that end with the script.</summary>
    protected SequencePool Sequences { get; } = new();

    private ActionBase? Current => actionIndex < actionCount ? actionList[actionIndex] : null;

    public void SetEntity(EntityBase entity)
    {
        m_Entity = entity;
        m_MonsterEntity = entity as EntityMonsterBase;
    }

    public void SetActionInfo(string info) => m_ActionInfo = info;

    /// <summary>Ends what the fighter is doing, because it takes another body.</summary>
    public void BodyChange()
    {
        ActionForceEnd();
        OnBodyChange();
    }

    public void DeadBefore() => OnDeadBefore();

    public void EntityCreateComplete() => OnEntityCreateComplete();

    /// <summary>Ends a walk, so that something else can begin.</summary>
    public void RemoveMove()
    {
        search?.ForceEnd();
        if (Current is AIMoveBase move)
            move.ForceEnd();
    }

    public void RemoveCurrentAction() => Current?.ForceEnd();

    /// <summary>Does something after some seconds of game time, if the fighter still lives by then.</summary>
    protected Sequence After(float seconds, Action call) => Sequences.After(seconds, () =>
    {
        if (!m_Entity.GetIsDead())
            call();
    });

    /// <summary>
    /// Adds an action for the end of the script. That can come several times in a fighter's life, because each new body brings a new
    /// script.
    /// </summary>
    protected void CallAtEnd(Action action) => endActions.Add(action);

    /// <summary>Shows an effect on the fighter until the script ends.</summary>
    protected void Wear([IdOf("Fx_fx")] int effectID, bool useMap = true, Action<SceneObject>? onShown = null)
    {
        var wornEffect = new OwnEffect();
        CallAtEnd(wornEffect.End);
        m_Entity.PlayEffect(effectID, useMap, onLoaded: effectObject =>
        {
            wornEffect.Shown = effectObject;
            if (effectObject is not null)
                onShown?.Invoke(effectObject);
        });
    }

    /// <summary>Called once, to set which monsters the fighter can call, and whatever else never changes.</summary>
    protected virtual void OnInitOnce()
    {
    }

    /// <summary>Fills the list of steps.</summary>
    protected virtual void OnInit()
    {
    }

    /// <summary>Called first, and only for an elite monster, to set what it does differently.</summary>
    protected virtual void OnElite()
    {
    }

    protected virtual void OnAIDeInit()
    {
    }

    protected virtual void OnDeadBefore()
    {
    }

    protected virtual void OnBodyChange()
    {
        RemoveAttack();
        ActionClear();
    }

    protected virtual void OnEntityCreateComplete()
    {
    }

    protected override void OnInit1()
    {
        ClassName = GetType().Name;
        ClassID = int.TryParse(ClassName.AsSpan(Math.Max(0, ClassName.Length - 4)), out var id) ? id : 0;
        scriptStartTime = Updater.AliveTime;
        mRoomTime = GameLogic.Random(0.5f, 0.7f) + ((m_Entity as EntityCallBase)?.EntranceSeconds ?? 0);
        mCreateNewTime = 0.3f;
        if (m_Entity.IsElite)
            OnElite();
        OnInitOnce();
        OnInit();
        if (bReRandom)
            AddRebuild();
    }

    protected override void OnDeInit()
    {
        Sequences.Clear();
        RemoveAttack();
        RemoveCurrentAction();
        StopSearching();
        StopFleeing();
        OnAIDeInit();
        endActions.ForEach(static action => action());
        endActions.Clear();
    }

    protected override void OnUpdate(float delta)
    {
        if (m_Entity.Exists() && (!m_Entity.SceneObject.ActiveInHierarchy || m_Entity.GetIsDead()))
            return;
        var delay = m_Entity.bDivide || m_Entity.bCall ? mCreateNewTime : mRoomTime;
        if (IsDelayTime && Updater.AliveTime - scriptStartTime < delay)
            return;
        if (m_Entity.Exists() && (m_Entity.m_EntityData.IsDizzy() || m_Entity.IsFullyHeld))
            return;
        if (actionCount < 1)
            return;
        if (TryRunAway() || TryGoToHero())
            return;

        // A step that ended by force, or waits only once, gives its turn to the next.
        if (Current is { IsEnd: true })
            Advance();
        if (Current is not { } step)
        {
            Advance();
            return;
        }

        var startedStep = (actionIndex, actionCount);
        update_action = step;
        step.Init();
        step.Update();
        // What the step does may have built a new list of steps, which begins with its first one.
        if (step.IsEnd && startedStep == (actionIndex, actionCount) && Current == step)
            Advance();
    }

    /// <summary>Builds the list of steps anew, now and whenever it has come to its end.</summary>
    protected void ReRandomAI()
    {
        ActionClear();
        OnInit();
        AddRebuild();
    }

    private void AddRebuild()
    {
        (rebuild, lastRebuild) = (lastRebuild ?? GetActionDelegate(ReRandomAI), rebuild);
        rebuild.Reset();
        AddAction(rebuild);
    }

    /// <summary>Lets a frightened fighter run away instead of following its script. False when it is not frightened.</summary>
    private bool TryRunAway()
    {
        if (!m_Entity.Exists() || !m_Entity.m_EntityData.GetIsFear() || m_Entity.IsSelf)
        {
            StopFleeing();
            return false;
        }

        RemoveCurrentAction();
        StopSearching();
        if (fearAction is null)
        {
            var buffMs = GameLogic.GetEntityDataArgs<float>(m_Entity, "BuffAlone1071", "bufftime");
            var fearMs = buffMs > 0 ? (int)buffMs : DefaultFearMs;
            fearAction = new AIMove2000(m_Entity, fearMs, fearMs);
        }

        fearAction.Init();
        fearAction.Update();
        return true;
    }

    /// <summary>
    /// Leads the fighter to the hero before its next step, when the two sides have not found each other for a while. False when the
    /// script goes on.
    /// </summary>
    private bool TryGoToHero()
    {
        var isBusy = Current is { IsRunning: true } and not AIMoveBase { IsAimless: true };
        if (isBusy || !GameLogic.Release.Entity.ShouldSeekHero(m_Entity))
        {
            StopSearching();
            return false;
        }

        if (Current is { IsRunning: true })
            RemoveCurrentAction();
        search ??= new(m_Entity);
        search.Init();
        search.Update();
        if (!search.IsEnd)
            return true;
        search = null;
        return false;
    }

    private void StopFleeing()
    {
        fearAction?.ForceEnd();
        fearAction = null;
    }

    private void StopSearching()
    {
        search?.ForceEnd();
        search = null;
    }

    /// <summary>Goes on to the next step, or back to the first.</summary>
    private void Advance()
    {
        actionIndex++;
        if (actionIndex < actionCount)
            return;
        foreach (var step in actionList)
            step.Reset();
        actionIndex = 0;
    }
}
