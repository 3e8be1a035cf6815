using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A queue of steps, for attacks, volleys and monsters' scripts. One step has its turn in each frame, and the next one begins in the
/// frame after its end.
/// </summary>
public partial class ActionBasic
{
    private const string Label = nameof(ActionBasic);

    private readonly Action<float> tick;

    // Waits and calls that the queue has made itself, for their next use: a weapon needs some for each attack.
    private readonly Stack<ActionWait> pooledWaits = [];
    private readonly Stack<ActionDelegate> pooledCalls = [];

    public ActionBasic() => tick = OnUpdate;

    protected List<ActionBase> actionList { get; } = [];

    protected int actionCount => actionList.Count;

    protected int actionIndex { get; set; }

    protected bool mIgnoreTimeScale { get; private set; }

    /// <summary>The step that had the last turn.</summary>
    protected ActionBase? update_action { get; set; }

    /// <param name="ignoreTimeScale">Whether the steps go on while the battle is paused.</param>
    public void Init(bool ignoreTimeScale)
    {
        mIgnoreTimeScale = ignoreTimeScale;
        Updater.AddUpdate(Label, tick, ignoreTimeScale);
        OnInit1();
    }

    public void DeInit()
    {
        OnDeInit();
        ActionClear();
        Updater.RemoveUpdate(Label, tick);
    }

    public void AddAction(ActionBase action) => actionList.Add(action);

    public void AddActionWait(float seconds)
    {
        var wait = TakeOrCreate(pooledWaits);
        wait.waitTime = seconds;
        AddAction(wait);
    }

    /// <summary>Adds a wait in real time, which goes on while the battle is paused.</summary>
    [ForScripts]
    public void AddActionIgnoreWait(float seconds) => AddAction(new ActionWaitIgnoreTime { waitTime = seconds });

    public void AddActionDelegate(Action action)
    {
        var call = TakeOrCreate(pooledCalls);
        call.action = action;
        AddAction(call);
    }

    public void AddActionWaitDelegate(float seconds, Action action)
    {
        AddActionWait(seconds);
        AddActionDelegate(action);
    }

    [ForScripts]
    public void AddActionIgnoreWaitDelegate(float seconds, Action action)
    {
        AddActionIgnoreWait(seconds);
        AddActionDelegate(action);
    }

    /// <summary>Interrupts every step that has not ended.</summary>
    public void ActionForceEnd()
    {
        for (var i = 0; i < actionList.Count; i++)
            actionList[i].ForceEnd();
    }

    public void ActionClear()
    {
        ActionForceEnd();
        foreach (var step in actionList)
            // A call that clears the list is still running, and can't be used again yet.
            if (step != update_action || step is ActionWait)
                ReturnToPool(step);
        actionList.Clear();
        actionIndex = 0;
        OnActionClear();
    }

    public int GetActionCount() => actionCount;

    /// <summary>Whether anything is still to be done, other than to wait.</summary>
    public bool HasCallsLeft => actionList.Exists(static step => step is ActionDelegate { IsEnd: false });

    public bool AllActionComplete() => actionList.TrueForAll(static action => action is null or { IsEnd: true });

    protected virtual void OnInit1()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    protected virtual void OnUpdate(float delta)
    {
        if (actionList.Count == 0)
            return;
        update_action = actionList[0];
        if (RunFirst(actionList) is { IsEnd: true } ended)
            ReturnToPool(ended);
    }

    protected virtual void OnActionClear()
    {
    }

    /// <summary>Gives the first step its turn and returns it. It is removed when it has ended.</summary>
    internal static ActionBase? RunFirst(List<ActionBase> steps)
    {
        if (steps.Count == 0)
            return null;
        var step = steps[0];
        step.Init();
        step.Update();
        // What the step does may have cleared or rebuilt the list.
        if (step.IsEnd && steps.Count > 0)
            steps.RemoveAt(0);
        return step;
    }

    private static T TakeOrCreate<T>(Stack<T> pool) where T : ActionBase, new()
    {
        if (!pool.TryPop(out var step))
            return new() { IsPooled = true };
        step.Reset();
        return step;
    }

    private void ReturnToPool(ActionBase step)
    {
        if (!step.IsPooled)
            return;
        if (step is ActionWait wait)
            pooledWaits.Push(wait);
        else if (step is ActionDelegate call)
            pooledCalls.Push(call);
    }
}
