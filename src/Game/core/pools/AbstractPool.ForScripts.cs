/*
 * Each call goes through PoolOf, which makes a class's pool on first use, or runs over all pools.
 * Objects expire only when HeartBeat is called.
 */
namespace Common;

public sealed partial class AbstractPool
{
    public object? Create(Type type) => PoolOf(type).Create();

    public void PreWarm<T>(int count) where T : class, IPoolObject, new() => PoolOf(typeof(T)).PreWarm(count);

    public void SetSingleCount<T>(int count) where T : class, IPoolObject, new() => PoolOf(typeof(T)).SetMaxCount(count);

    public void HeartBeat(uint tick)
    {
        foreach (var single in pools.Values)
            single.HeartBeat(tick);
    }

    public void Clear()
    {
        foreach (var single in pools.Values)
            single.Clear();
        // Limits from SetSingleCount go too; a class used again starts with the default.
        pools.Clear();
    }
}
