/// <summary>Something that happened on another thread, with its values.</summary>
[ForScripts]
public sealed class ThreadEvent
{
    public string Key { get; set; } = "";

    public List<object> evParams { get; } = [];
}

/// <summary>A named note with one value.</summary>
[ForScripts]
public sealed class NotiData(string name, object? param)
{
    public string evName => name;

    public object? evParam => param;
}
