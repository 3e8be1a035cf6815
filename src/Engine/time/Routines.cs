using System.Collections;

namespace Engine;

/// <summary>
/// Work spread over frames, written as an iterator: <c>yield return null</c> waits for the next frame, a number waits so many
/// seconds of game time, a <see cref="Func{Boolean}"/> waits until it answers true, another iterator runs to its end first.
/// </summary>
public sealed class Routines
{
    private readonly List<Routine> runningRoutines = [];

    [ForScripts]
    public int Count => runningRoutines.Count;

    /// <summary>Starts a routine. It ends with its owner, if it has one, or with its first exception.</summary>
    /// <param name="onFailed">Called with that exception after it was logged.</param>
    public static Routine Run(IEnumerator steps, Component? owner = null, Action<Exception>? onFailed = null)
    {
        var routine = new Routine(steps, owner, onFailed);
        Singletons.Get<Routines>().runningRoutines.Add(routine);
        return routine;
    }

    internal void Update()
    {
        var end = runningRoutines.Count;
        for (var i = 0; i < end; i++)
            runningRoutines[i].Step();
        runningRoutines.RemoveAll(static r => r.IsDone);
    }
}

/// <summary>One piece of such work, from its start to its end.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> calls = [];
    private readonly Component? owner;
    private readonly Action<Exception>? onFailed;
    private float wakeTime = float.MinValue;
    private Func<bool>? until;

    internal Routine(IEnumerator steps, Component? owner, Action<Exception>? onFailed)
    {
        calls.Push(steps);
        this.owner = owner;
        this.onFailed = onFailed;
    }

    public bool IsDone => calls.Count == 0;

    public void Stop() => calls.Clear();

    internal void Step()
    {
        if (owner is not null && !owner.Exists())
            Stop();
        try
        {
            if (GameTime.Now < wakeTime || until?.Invoke() == false)
                return;
            until = null;
            while (calls.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    calls.TryPop(out _);
                    continue;
                }

                if (steps.Current is IEnumerator inner)
                {
                    calls.Push(inner);
                    continue;
                }

                Wait(steps.Current);
                return;
            }
        }
        catch (Exception e)
        {
            Stop();
            Guard.Report(this, e);
            onFailed?.Invoke(e);
        }
    }

    private void Wait(object? yielded)
    {
        switch (yielded)
        {
            case null:
                break;
            case Func<bool> condition:
                until = condition;
                break;
            case IConvertible number:
                wakeTime = GameTime.Now + number.ToSingle(null);
                break;
            default:
                throw new NotSupportedException($"A routine cannot wait for a {yielded.GetType().Name}.");
        }
    }
}
