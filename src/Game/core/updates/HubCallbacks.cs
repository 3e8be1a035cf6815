namespace Qel.Util;

/// <summary>
/// Callbacks in the order in which they came. One that is added or removed during a run counts from the next run on. When one of them
/// fails, the others still get their turn.
/// </summary>
internal sealed class HubCallbacks<T>(Action<T, float> call) where T : Delegate
{
    private readonly List<T> callbacks = [];
    private T[] running = new T[16];

    public void Add(T callback) => callbacks.Add(callback);

    /// <summary>Takes away the last registration of the same method on the same object.</summary>
    public void Remove(T callback)
    {
        var index = callbacks.LastIndexOf(callback);
        if (index >= 0)
            callbacks.RemoveAt(index);
    }

    public void Run(float delta)
    {
        var count = callbacks.Count;
        if (count > running.Length)
            running = new T[count * 2];
        callbacks.CopyTo(running);
        for (var i = 0; i < count; i++)
        {
            try
            {
                call(running[i], delta);
            }
            catch (Exception e)
            {
                Guard.Report(running[i].Target, e);
            }
        }

        Array.Clear(running, 0, count);
    }
}
