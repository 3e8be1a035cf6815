namespace ClientLogic;

/// <summary>An action that waits until some tables have been added to the store.</summary>
[ForScripts]
public sealed class TableAddHandleData(Action handle, params string[] names)
{
    private readonly List<string> missing = [.. names];

    public bool IsTrigged() => missing.Count == 0;

    /// <summary>A table was added. When it is the last one that was missing, the action runs.</summary>
    public void AddName(string name)
    {
        if (missing.Remove(name) && IsTrigged())
            handle();
    }
}

/// <summary>The actions that wait for tables.</summary>
[ForScripts]
public sealed class TableAddHandleCollection
{
    private readonly List<TableAddHandleData> waiting = [];

    public void AddHandleData(string name, Action handle) => waiting.Add(new(handle, name));

    public void AddHandleData(string name, string name2, Action handle) => waiting.Add(new(handle, name, name2));

    public void AddHandleData(string name, string name2, string name3, Action handle) => waiting.Add(new(handle, name, name2, name3));

    /// <summary>A table was added. The actions that waited only for this one run, once.</summary>
    public void AddName(string name)
    {
        foreach (var waiter in waiting.ToArray())
            waiter.AddName(name);
        waiting.RemoveAll(static waiter => waiter.IsTrigged());
    }

    public bool IsFinish() => waiting.Count == 0;
}
