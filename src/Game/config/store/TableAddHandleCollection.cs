namespace ClientLogic;

/// <summary>Actions that wait until one table, or two or three, have been added to the store.</summary>
public sealed class TableAddHandleCollection
{
    private readonly List<(List<string> Missing, Action Handle)> waiting = [];

    public void AddHandleData(string name, Action handle) => waiting.Add(([name], handle));

    public void AddHandleData(string name, string name2, Action handle) => waiting.Add(([name, name2], handle));

    public void AddHandleData(string name, string name2, string name3, Action handle) => waiting.Add(([name, name2, name3], handle));

    /// <summary>A table was added. Whoever has all of his is called, once.</summary>
    public void AddName(string name)
    {
        foreach (var waiter in waiting.ToArray())
            if (waiter.Missing.Remove(name) && waiter.Missing.Count == 0)
            {
                waiting.Remove(waiter);
                waiter.Handle();
            }
    }

    public bool IsFinish() => waiting.Count == 0;
}
