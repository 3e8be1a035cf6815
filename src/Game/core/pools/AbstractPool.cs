namespace Common;

/// <summary>A pool of many classes, each with room of its own.</summary>
public sealed partial class AbstractPool
{
    private readonly Dictionary<Type, SinglePool> pool = [];
    private int defaultSingleMax = 10;

    /// <summary>The room of classes that come from now on.</summary>
    public void SetDefaultSingleMax(int max) => defaultSingleMax = max;

    public T Create<T>() where T : class, IPoolObject, new() => (T)Of(typeof(T)).Create()!;

    /// <summary>Takes the object back into the room of its own class; the caller's reference is gone.</summary>
    public void ReleaseT<T>(ref T? obj) where T : class, IPoolObject
    {
        if (obj is not null)
            Of(obj.GetType()).Release(obj);
        obj = null;
    }

    private SinglePool Of(Type type)
    {
        if (!pool.TryGetValue(type, out var single))
            pool.Add(type, single = new(type, defaultSingleMax));
        return single;
    }

    /// <summary>The room of one class.</summary>
    public sealed class SinglePool(Type type, int max) : KeyedPool<IPoolObject>(max)
    {
        public IPoolObject? Create() => Take();

        public void Release(IPoolObject obj) => Put(obj);

        protected override IPoolObject? Make()
        {
            if (typeof(IPoolObject).IsAssignableFrom(type))
                return (IPoolObject)type.GetConstructor([])!.Invoke(null);
            Debug.LogErrorFormat("该类型需要继承IPoolObject,类型:{0}", type.Name);
            return null;
        }
    }
}
