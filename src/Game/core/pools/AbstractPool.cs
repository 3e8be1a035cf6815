namespace Common;

/// <summary>A pool for objects of many classes. Each class has a pool of its own in it.</summary>
public sealed partial class AbstractPool
{
    private readonly Dictionary<Type, SinglePool> pools = [];
    private int defaultSingleMax = 10;

    /// <summary>Sets how many free objects are kept of each class that is new from now on.</summary>
    public void SetDefaultSingleMax(int max) => defaultSingleMax = max;

    public T Create<T>() where T : class, IPoolObject, new() => (T)PoolOf(typeof(T)).Create()!;

    /// <summary>Takes an object back into the pool of its own class, and clears the caller's reference.</summary>
    public void ReleaseT<T>(ref T? item) where T : class, IPoolObject
    {
        if (item is not null)
            PoolOf(item.GetType()).Release(item);
        item = null;
    }

    private SinglePool PoolOf(Type type)
    {
        if (pools.TryGetValue(type, out var pool))
            return pool;
        var newPool = new SinglePool(type, defaultSingleMax);
        pools.Add(type, newPool);
        return newPool;
    }

    /// <summary>The pool of one class.</summary>
    public sealed class SinglePool(Type type, int max) : KeyedPool<IPoolObject>(max)
    {
        public IPoolObject? Create() => Take();

        public void Release(IPoolObject? item) => Put(item);

        protected override IPoolObject? Make()
        {
            if (typeof(IPoolObject).IsAssignableFrom(type))
                return (IPoolObject)type.GetConstructor([])!.Invoke(null);
            Debug.LogErrorFormat("该类型需要继承IPoolObject,类型:{0}", type.Name);
            return null;
        }
    }
}
