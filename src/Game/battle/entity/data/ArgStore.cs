namespace Game.Battle;

/// <summary>Values that skills, bullets and monsters share, each under the name of a class and a key.</summary>
internal sealed class ArgStore
{
    private readonly Dictionary<string, SharedArg> values = [];

    /// <summary>
    /// Adds a number to the one that is there, so that two skills can each give their share and take it back. With
    /// <paramref name="replace"/> it replaces the old value.
    /// </summary>
    public void SetArgs<T>(string className, string key, T value, bool replace)
    {
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        var args = ValuesByName(className, key, name);
        var arg = SharedArg.Of(value);
        args[name] = !replace && args.TryGetValue(name, out var existing) ? existing.Plus(arg, key) : arg;
    }

    /// <summary>The value under this name; 0, false or null when there is none.</summary>
    public T? GetArgs<T>(string className, string key)
    {
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        return ValuesByName(className, key, name).TryGetValue(name, out var arg) ? arg.As<T>() : default;
    }

    public void DelArgs(string className, string key)
    {
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        ValuesByName(className, key, name).Remove(name);
    }

    public void ClearArgs() => values.Clear();

    /// <summary>
    /// Writes class and key into <paramref name="name"/> and returns the values by such names. Each hit asks dozens of times, so
    /// no string is made.
    /// </summary>
    private Dictionary<string, SharedArg>.AlternateLookup<ReadOnlySpan<char>> ValuesByName(string className, string key, Span<char> name)
    {
        className.CopyTo(name);
        name[className.Length] = '_';
        key.CopyTo(name[(className.Length + 1)..]);
        return values.GetAlternateLookup<ReadOnlySpan<char>>();
    }
}
