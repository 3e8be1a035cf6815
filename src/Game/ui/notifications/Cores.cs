namespace Mvc.Core;

/// <summary>The objects of a class by the key of their core. Each core has one of them.</summary>
internal sealed class Cores<T> where T : class
{
    private readonly Dictionary<string, T> byKey = [];

    public static Cores<T> All => Singletons.Get<Cores<T>>();

    public IReadOnlyCollection<string> Keys => byKey.Keys;

    public IEnumerable<T> Members => byKey.Values;

    public T? Find(string key) => byKey.GetValueOrDefault(key);

    public void Put(string key, T member) => byKey[key] = member;

    /// <summary>Adds the object of a core, which must not have one yet.</summary>
    public void Add(string key, T member)
    {
        if (!byKey.TryAdd(key, member))
            throw new InvalidOperationException($"{member.GetType().Name} instance for this Multiton key already constructed!");
    }

    public T? Remove(string key) => byKey.Remove(key, out var member) ? member : null;
}
