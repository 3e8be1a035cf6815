/*
 * Runs a given work on a background thread and carries its values to the main thread. Start
 * numbers the run and starts both the thread in Work and the routine TellChanges; SetValue fills
 * the table that the routine reads once a frame. The lock guards the shared state, and wakeSignal
 * holds the thread before a turn while the work is paused.
 */
using System.Collections;

public sealed partial class CEngineSyncThread
{
    private readonly SortedDictionary<string, CSyncValue> syncValues = new(StringComparer.Ordinal);
    private bool repeats;
    /// <summary>
    /// Number of the latest run. A thread whose own number differs is out of date and ends before
    /// its next turn.
    /// </summary>
    private int run;

    public State ThreadState
    {
        get
        {
            lock (gate)
                return threadState;
        }
        set
        {
            lock (gate)
                threadState = value;
        }
    }

    /// <summary>Begins anew: an earlier run ends first, and its values are gone.</summary>
    public void Start(object? startupParameter, Action<object?>? processUpdate, Action<object?>? processEnd, bool bLoopUpdate)
    {
        if (ThreadState == State.Running)
            Stop();
        int mine;
        lock (gate)
        {
            onThreadUpdate = processUpdate;
            onThreadEnd = processEnd;
            threadState = State.Start;
            this.startupParameter = startupParameter;
            repeats = bLoopUpdate;
            syncValues.Clear();
            mine = ++run;
        }

        // Lets go a thread of an earlier run that is held by a pause: it sees that its number has
        // changed and returns.
        wakeSignal.Set();
        syncRoutine?.Stop();
        syncRoutine = Man.Coroutine.StartCoroutine(TellChanges());
        new Thread(() => Work(mine)) { IsBackground = true }.Start();
    }

    /// <summary>A repeated work rests before its next turn.</summary>
    public void Pause(bool bPause)
    {
        if (bPause)
        {
            wakeSignal.Reset();
            return;
        }

        // Stopped work keeps its state, so that resuming does not make it look alive.
        lock (gate)
            if (threadState != State.Stop)
                threadState = State.Running;
        wakeSignal.Set();
    }

    /// <summary>The game ends: after its present turn the work has no other.</summary>
    public void OnQuit() => Stop();

    public void SetValue(string key, object? value, bool markChange)
    {
        lock (gate)
            syncValues[key] = new(value, markChange);
    }

    public object? GetValue(string key)
    {
        // An unknown key gives the default record, whose Value is null.
        lock (gate)
            return syncValues.GetValueOrDefault(key).Value;
    }

    private void Work(int mine)
    {
        bool again;
        do
        {
            // Waits outside the lock, so that other threads can still use SetValue and Pause
            // meanwhile.
            wakeSignal.Wait();
            Action<object?>? work;
            object? parameter;
            lock (gate)
            {
                if (run != mine || threadState == State.Stop)
                    return;
                threadState = State.Running;
                work = onThreadUpdate;
                parameter = startupParameter;
                again = repeats;
            }

            if (work is null)
            {
                Stop();
                return;
            }

            Guard.Call((work, parameter), static call => call.work(call.parameter));
        }
        while (again);
    }

    private IEnumerator TellChanges()
    {
        while (true)
        {
            List<(string Key, object? Value)> changed = [];
            // Reverse tells keys in descending ordinal order: b before a. ToList copies the
            // matches, since the loop body writes to the table it reads from.
            lock (gate)
                foreach (var (key, value) in syncValues.Reverse().Where(static entry => entry.Value.IsChange).ToList())
                {
                    syncValues[key] = value with { IsChange = false };
                    changed.Add((key, value.Value));
                }

            foreach (var (key, value) in changed)
                onChangeValue?.Invoke(key, value);
            yield return null;
        }
    }

    private readonly record struct CSyncValue(object? Value, bool IsChange);
}
