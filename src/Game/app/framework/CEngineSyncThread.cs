/*
 * Runs a piece of work on a background thread, once or repeatedly, with one lock for state,
 * callbacks and values. Start replaces the callbacks, raises the run number and launches Work,
 * which checks pause, run number and state before each turn. Values go into syncValues and reach
 * onChangeValue through the routine TellChanges. Stop ends the run and calls the end callback; a
 * later Start can begin another.
 */
using System.Collections;

/// <summary>
/// Does work on a thread of its own, and hands values back: those that are marked as changed are told on the main thread,
/// once a frame.
/// </summary>
[ForScripts]
public sealed class CEngineSyncThread
{
    /// <summary>Guards all fields. The thread waits at it while its work is paused.</summary>
    private readonly object gate = new();
    private readonly SortedDictionary<string, CSyncValue> syncValues = new(StringComparer.Ordinal);
    private Action<object?>? onThreadUpdate;
    private Action<object?>? onThreadEnd;
    private object? startupParameter;
    private State threadState;
    private Routine? syncRoutine;
    private bool repeats;
    private bool isPaused;
    /// <summary>
    /// Tells runs apart: after a second Start it is 2, so the thread that holds 1 leaves at its
    /// next check.
    /// </summary>
    private int run;

    public enum State
    {
        Start = 0,
        Running = 1,
        Pause = 2,
        Stop = 3,
    }

    /// <summary>Called on the main thread with a key and its new value.</summary>
    public event Action<string, object?>? onChangeValue;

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
        // Stop gives the earlier run its end callback before the new callbacks replace it.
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
            run++;
            mine = run;
            Resume();
        }

        syncRoutine?.Stop();
        syncRoutine = Man.Coroutine.StartCoroutine(TellChanges());
        new Thread(() => Work(mine)) { IsBackground = true }.Start();
    }

    /// <summary>A repeated work rests before its next turn.</summary>
    public void Pause(bool bPause)
    {
        lock (gate)
        {
            if (bPause)
            {
                isPaused = true;
                return;
            }

            if (threadState != State.Stop)
                threadState = State.Running;
            Resume();
        }
    }

    public void Stop()
    {
        Action<object?>? end;
        object? parameter;
        lock (gate)
        {
            // A repeated call returns here and does not call the end callback again.
            if (threadState == State.Stop)
                return;
            threadState = State.Stop;
            onThreadUpdate = null;
            end = onThreadEnd;
            parameter = startupParameter;
            startupParameter = null;
            // A paused thread must wake to see State.Stop; otherwise it would wait on.
            Resume();
        }

        syncRoutine?.Stop();
        // Called outside the lock, so that a slow callback does not hold up SetValue.
        end?.Invoke(parameter);
    }

    /// <summary>The game ends: after its present turn the work has no other.</summary>
    public void OnQuit() => Stop();

    public void SetValue(string key, object? value, bool markChange)
    {
        // The last write before a frame counts: 1 and then 2, both marked, tells 2 alone. An
        // unmarked write also clears a mark that was not told yet.
        lock (gate)
            syncValues[key] = new(value, markChange);
    }

    public object? GetValue(string key)
    {
        lock (gate)
            return syncValues.GetValueOrDefault(key).Value;
    }

    /// <summary>
    /// Must be called with gate held, since PulseAll throws otherwise.
    /// </summary>
    private void Resume()
    {
        isPaused = false;
        Monitor.PulseAll(gate);
    }

    private void Work(int mine)
    {
        bool again;
        do
        {
            Action<object?>? work;
            object? parameter;
            lock (gate)
            {
                // Wait gives up gate while it sleeps and takes it again on waking; the loop then
                // checks for a new pause.
                while (isPaused)
                    Monitor.Wait(gate);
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

            // Runs without the lock, so a long turn does not block callers on the main thread. If
            // the work does not repeat, the thread ends after it without Stop, and TellChanges
            // goes on telling its values.
            Guard.Call((work, parameter), static call => call.work(call.parameter));
        }
        while (again);
    }

    private IEnumerator TellChanges()
    {
        while (true)
        {
            List<(string Key, object? Value)> changed = [];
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
