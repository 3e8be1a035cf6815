namespace Mvc.Core;

/// <summary>
/// The objects of one class by the keys of their cores. A core is a controller, a model, a view and a facade that belong together.
/// </summary>
internal sealed class CoreMembers<T> where T : class
{
    private readonly Dictionary<string, T> membersByKey = [];

    public static CoreMembers<T> All => Singletons.Get<CoreMembers<T>>();

    public IReadOnlyCollection<string> Keys => membersByKey.Keys;

    public IEnumerable<T> Members => membersByKey.Values;

    public T? Find(string key) => membersByKey.GetValueOrDefault(key);

    public void Set(string key, T member) => membersByKey[key] = member;

    /// <summary>Adds the object of a core, which must not have one yet.</summary>
    public void Add(string key, T member)
    {
        if (!membersByKey.TryAdd(key, member))
            throw new InvalidOperationException($"{member.GetType().Name} instance for this Multiton key already constructed!");
    }

    public T? Remove(string key) => membersByKey.Remove(key, out var member) ? member : null;
}
