/// <summary>
/// Does work on a thread of its own, and hands values back: those that are marked as changed are told on the main thread,
/// once a frame.
/// </summary>
public sealed partial class CEngineSyncThread : IDisposable
{
    private readonly Lock gate = new();
    private readonly ManualResetEventSlim wakeSignal = new();
    private Action<object?>? onThreadUpdate;
    private Action<object?>? onThreadEnd;
    private object? startupParameter;
    private State threadState;
    private Routine? syncRoutine;

    public enum State
    {
        Start = 0,
        Running = 1,
        Pause = 2,
        Stop = 3,
    }

    /// <summary>Called on the main thread with a key and its new value.</summary>
    public event Action<string, object?>? onChangeValue;

    public void Stop()
    {
        Action<object?>? end;
        object? parameter;
        lock (gate)
        {
            if (threadState == State.Stop)
                return;
            threadState = State.Stop;
            onThreadUpdate = null;
            end = onThreadEnd;
            parameter = startupParameter;
            startupParameter = null;
        }

        wakeSignal.Set();
        syncRoutine?.Stop();
        end?.Invoke(parameter);
    }

    public void Dispose()
    {
        Stop();
        wakeSignal.Dispose();
    }
}
