/*
 * Runs steps for one fighter in the order they were added, one turn per tick. Init stores the
 * fighter and registers the tick, which hands the list to ActionBasic.RunFirst: it begins the
 * first step, updates it and removes it once ended. Init has to come before AddActionWait, because
 * a wait takes over the fighter when it is added.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>A queue of steps for one fighter. Its waits stand still while the fighter is stunned.</summary>
public class ActionBattle
{
    private const string Label = nameof(ActionBattle);

    private readonly List<ActionBasic.ActionBase> actionList = [];
    private readonly Action<float> tick;

    public ActionBattle() => tick = OnUpdate;

    protected EntityBase m_Entity { get; private set; } = null!;

    /// <summary>The step that had the last turn.</summary>
    protected ActionBasic.ActionBase? update_action { get; private set; }

    public void Init(EntityBase entity)
    {
        m_Entity = entity;
        Updater.AddUpdate(Label, tick);
        OnInits();
    }

    public void DeInit()
    {
        ActionClear();
        Updater.RemoveUpdate(Label, tick);
        OnDeInit();
    }

    /// <summary>Removes all steps without ending them.</summary>
    public void ActionClear()
    {
        // No ForceEnd here, unlike in ActionBasic: OnForceEnd and OnEnd do not run, so whatever a
        // running step has begun stays as it is.
        actionList.Clear();
        OnActionClear();
    }

    public void AddAction(ActionBasic.ActionBase action) => actionList.Add(action);

    public void AddActionWait(float seconds) => AddAction(new ActionWait { m_Entity = m_Entity, waitTime = seconds });

    public void AddActionDelegate(Action action) => AddAction(new ActionBasic.ActionDelegate { action = action });

    public void AddActionWaitDelegate(float seconds, Action action)
    {
        AddActionWait(seconds);
        AddActionDelegate(action);
    }

    [ForScripts]
    public int GetActionCount() => actionList.Count;

    protected virtual void OnInits()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    /// <summary>
    /// RunFirst returns null for an empty list, so the last step stays in update_action even after
    /// its removal.
    /// </summary>
    protected virtual void OnUpdate(float delta) => update_action = ActionBasic.RunFirst(actionList) ?? update_action;

    protected virtual void OnActionClear()
    {
    }

    public abstract class ActionBase : ActionBasic.ActionUIBase;

    /// <summary>Waits some seconds of its fighter's life.</summary>
    public sealed class ActionWait : ActionBase
    {
        private float startTime;

        public float waitTime;

        /// <summary>
        /// Time counts from the wait's first turn, not from when it was queued.
        /// </summary>
        protected override void OnInit() => startTime = m_Entity!.AliveTime;

        protected override void OnUpdate(float interpolation)
        {
            // A wait of 2 begun at AliveTime 5 ends on the first turn at 7 or later; a wait of 0
            // ends in the turn it begins.
            if (waitTime <= m_Entity!.AliveTime - startTime)
                End();
        }
    }
}
