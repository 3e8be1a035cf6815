/// <summary>
/// Calls back by the clock of its owner, who calls <see cref="UpdateTimeClass"/> whenever that clock moves. Each wait in its list is an
/// object of the same class.
/// </summary>
[ForScripts]
public sealed class TimeClass
{
    private readonly List<TimeClass> waiting = [];
    private readonly List<Action> perFrameCallbacks = [];

    public Action? callback { get; init; }

    /// <summary>What the clock showed when the wait began.</summary>
    public float StartTime { get; init; }

    public float DelayTime { get; init; }

    public IReadOnlyList<TimeClass> m_TimeList => waiting;

    public int TimeCount => waiting.Count;

    public int TimePerFrameCount => perFrameCallbacks.Count;

    /// <param name="aliveTime">What the clock shows now.</param>
    public void StartCallBack(float aliveTime, float delayTime, Action callback) =>
        waiting.Add(new() { callback = callback, StartTime = aliveTime, DelayTime = delayTime });

    public void StartCallBack(float aliveTime, Action callback) => StartCallBack(aliveTime, 0, callback);

    /// <summary>Ends the first wait that was started with this callback.</summary>
    public void RemoveCallBack(Action callback)
    {
        var first = waiting.FindIndex(wait => wait.callback == callback);
        if (first >= 0)
            waiting.RemoveAt(first);
    }

    public bool IsCallBackOver(Action callback) => !waiting.Exists(wait => wait.callback == callback);

    /// <summary>Whether this wait is over.</summary>
    public bool IsDelayOver(float currentTime) => DelayTime <= currentTime - StartTime;

    /// <summary>Calls at every turn, once however often it is started.</summary>
    public void StartPerFrame(Action callback)
    {
        StopPerFrame(callback);
        perFrameCallbacks.Add(callback);
    }

    public void StopPerFrame(Action callback) => perFrameCallbacks.Remove(callback);

    public void UpdateTimeClass(float aliveTime)
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            // A callback may have taken others back.
            if (i >= waiting.Count)
                continue;
            var wait = waiting[i];
            if (!wait.IsDelayOver(aliveTime))
                continue;
            waiting.RemoveAt(i);
            wait.callback?.Invoke();
        }

        for (var i = 0; i < perFrameCallbacks.Count; i++)
            perFrameCallbacks[i]();
    }

    public void Reset()
    {
        waiting.Clear();
        perFrameCallbacks.Clear();
    }
}
