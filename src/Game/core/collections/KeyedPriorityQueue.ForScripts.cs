namespace Qel.Collections;

public sealed partial class KeyedPriorityQueue<K, V, P>
{
    public V Peek() => Peek(out _, out _);

    public bool Contains(K key) => byKey.ContainsKey(key);

    public void Clear()
    {
        byKey.Clear();
        heap.Clear();
    }
}
