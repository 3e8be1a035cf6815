namespace Game.Battle;

public sealed partial class EntityData
{
    private readonly Dictionary<string, SharedArg> mArgs = [];

    /// <summary>
    /// Puts a value where other skills, bullets and monsters find it by class and key. Numbers add up unless
    /// <paramref name="over"/> is set, so that two skills can both give their share and take it back.
    /// </summary>
    public void SetArgs<T>(string className, string key, T o, bool over)
    {
        var name = className + "_" + key;
        var arg = SharedArg.Of(o);
        mArgs[name] = !over && mArgs.TryGetValue(name, out var known) ? known.Plus(arg, name) : arg;
    }

    /// <summary>The value of that class and key; 0, false or null when there is none.</summary>
    public T? GetArgs<T>(string className, string key)
    {
        // Asked dozens of times for each hit, so the name is put together without making a text.
        Span<char> name = stackalloc char[className.Length + 1 + key.Length];
        className.CopyTo(name);
        name[className.Length] = '_';
        key.CopyTo(name[(className.Length + 1)..]);
        return mArgs.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var arg) ? arg.As<T>() : default;
    }

    public void DelArgs(string className, string key) => mArgs.Remove(className + "_" + key);

    public void ClearArgs() => mArgs.Clear();
}
