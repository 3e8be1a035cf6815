namespace Game.Battle;

/// <summary>Values by class and key.</summary>
internal sealed class ArgStore
{
    private readonly Dictionary<string, SharedArg> values = [];

    /// <summary>Numbers add up unless <paramref name="over"/> is set, so that two can both give their share and take it back.</summary>
    public void SetArgs<T>(string className, string key, T o, bool over)
    {
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        var args = Named(className, key, name);
        var arg = SharedArg.Of(o);
        args[name] = !over && args.TryGetValue(name, out var existing) ? existing.Plus(arg, key) : arg;
    }

    /// <summary>0, false or null when there is none.</summary>
    public T? GetArgs<T>(string className, string key)
    {
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        return Named(className, key, name).TryGetValue(name, out var arg) ? arg.As<T>() : default;
    }

    public void DelArgs(string className, string key)
    {
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        Named(className, key, name).Remove(name);
    }

    public void ClearArgs() => values.Clear();

    /// <summary>Asked dozens of times for each hit, so the name is put together without making a text.</summary>
    private Dictionary<string, SharedArg>.AlternateLookup<ReadOnlySpan<char>> Named(string className, string key, Span<char> name)
    {
        className.CopyTo(name);
        name[className.Length] = '_';
        key.CopyTo(name[(className.Length + 1)..]);
        return values.GetAlternateLookup<ReadOnlySpan<char>>();
    }
}
