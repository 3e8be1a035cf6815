namespace Qel;

/// <summary>A stack of free objects and a way to make more. <see cref="origin"/> is what copies are made of, where there is one.</summary>
public class SceneObjectPool<T>(Func<T> actionCreate, Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null) where T : class
{
    private readonly Stack<T> freeObjects = [];

    protected T? origin { get; set; }

    /// <summary>How many objects were made.</summary>
    public int countAll { get; private set; }

    public int countInactive => freeObjects.Count;

    [ForScripts]
    public int countActive => countAll - countInactive;

    public T Get()
    {
        if (!freeObjects.TryPop(out var element))
        {
            element = actionCreate();
            countAll++;
        }

        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        if (freeObjects.TryPeek(out var top) && ReferenceEquals(top, element))
        {
            Debug.LogError("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }

        actionOnRelease?.Invoke(element);
        freeObjects.Push(element);
    }

    /// <summary>Empties the pool. Nobody is told of the objects that leave it.</summary>
    protected T[] TakeFree()
    {
        var taken = freeObjects.ToArray();
        freeObjects.Clear();
        return taken;
    }
}

/// <summary>A stack of free objects of a class that needs nothing to be made.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null)
    : SceneObjectPool<T>(static () => new(), actionOnGet, actionOnRelease) where T : class, new();

/// <summary>Lists for a moment's use. They come empty and go back to where they came from.</summary>
public static class ListPool<T>
{
    private static CollectionPool<List<T>, T> Pool => Singletons.Get<CollectionPool<List<T>, T>>();

    public static List<T> Get() => Pool.Get();

    public static void Release(List<T> toRelease) => Pool.Release(toRelease);
}

/// <inheritdoc cref="ListPool{T}"/>
public static class HashSetPool<T>
{
    private static CollectionPool<HashSet<T>, T> Pool => Singletons.Get<CollectionPool<HashSet<T>, T>>();

    public static HashSet<T> Get() => Pool.Get();

    public static void Release(HashSet<T> toRelease) => Pool.Release(toRelease);
}

/// <inheritdoc cref="ListPool{T}"/>
[ForScripts]
public static class DictionaryPool<K, V> where K : notnull
{
    private static CollectionPool<Dictionary<K, V>, KeyValuePair<K, V>> Pool =>
        Singletons.Get<CollectionPool<Dictionary<K, V>, KeyValuePair<K, V>>>();

    public static Dictionary<K, V> Get() => Pool.Get();

    public static void Release(Dictionary<K, V> toRelease) => Pool.Release(toRelease);
}

/// <summary>Free collections of one kind; each is emptied when it comes back.</summary>
internal sealed class CollectionPool<C, T>()
    : SceneObjectPool<C>(static () => new(), actionOnGet: null, static c => c.Clear()) where C : class, ICollection<T>, new();
