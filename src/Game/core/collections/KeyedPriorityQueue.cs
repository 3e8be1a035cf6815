namespace Qel.Collections;

public delegate void KeyedPriorityQueueHeadChangeDelegate<TQueue, TValue>(TQueue queue, TValue? oldHead, TValue? newHead);

/// <summary>
/// Gives back the value with the least priority first; of equals, the one that came first. Values can be found and taken out by
/// their key.
/// </summary>
public sealed partial class KeyedPriorityQueue<K, V, P> where K : notnull
{
    private const string EmptyError = "Empty Queue";

    private readonly Dictionary<K, Node> byKey = [];
    private readonly List<Node> heap = []; // the nodes behind Count are free for reuse
    private long lastOrder;

    public delegate int CompareDelegate(P a, P b);

    /// <summary>Compares priorities; without it their natural order counts.</summary>
    public CompareDelegate? priorityComparer { get; set; }

    public event KeyedPriorityQueueHeadChangeDelegate<KeyedPriorityQueue<K, V, P>, V>? onHeadChanged;

    public int Count => byKey.Count;

    private V? Head => Count > 0 ? heap[0].Value : default;

    public void Enqueue(K key, V value, P priority)
    {
        if (byKey.ContainsKey(key))
            throw new ArgumentException("An element with the same key already exists in the KeyedPriorityQueue");
        var oldHead = Head;
        if (heap.Count == Count)
            heap.Add(new());
        var node = heap[Count];
        node.Key = key;
        node.Value = value;
        node.Priority = priority;
        lastOrder++;
        node.Order = lastOrder;
        node.Index = Count;
        byKey.Add(key, node);
        MoveUp(node);
        if (node.Index == 0)
            onHeadChanged?.Invoke(this, oldHead, value);
    }

    public V Dequeue() => Dequeue(out _, out _);

    public V Dequeue(out K key, out P priority)
    {
        var value = Peek(out key, out priority);
        RemoveFromQueue(key);
        return value;
    }

    public V Peek(out K key, out P priority)
    {
        if (Count == 0)
            throw new InvalidOperationException(EmptyError);
        key = heap[0].Key;
        priority = heap[0].Priority;
        return heap[0].Value;
    }

    public bool RemoveFromQueue(K key)
    {
        if (!byKey.Remove(key, out var node))
            return false;
        var value = node.Value;
        var index = node.Index;
        var last = heap[Count];
        PlaceAt(node, Count);
        if (last != node)
        {
            PlaceAt(last, index);
            MoveDown(last);
            MoveUp(last);
        }

        node.Clear();
        if (index == 0)
            onHeadChanged?.Invoke(this, value, Head);
        return true;
    }

    [ForScripts]
    public bool TryGetItem(K key, out V? value) => TryGetItem(key, out value, out _);

    [ForScripts]
    public bool TryGetItem(K key, out V? value, out P? priority)
    {
        value = default;
        priority = default;
        if (!byKey.TryGetValue(key, out var node))
            return false;
        value = node.Value;
        priority = node.Priority;
        return true;
    }

    private void PlaceAt(Node node, int index)
    {
        heap[index] = node;
        node.Index = index;
    }

    private void MoveUp(Node node)
    {
        for (var index = node.Index; index > 0 && IsBefore(node, heap[(index - 1) / 2]); index = node.Index)
        {
            var above = heap[(index - 1) / 2];
            PlaceAt(node, above.Index);
            PlaceAt(above, index);
        }
    }

    private void MoveDown(Node node)
    {
        for (var child = 1 + 2 * node.Index; child < Count; child = 1 + 2 * node.Index)
        {
            if (child + 1 < Count && IsBefore(heap[child + 1], heap[child]))
                child++;
            if (!IsBefore(heap[child], node))
                return;
            var below = heap[child];
            var index = node.Index;
            PlaceAt(node, child);
            PlaceAt(below, index);
        }
    }

    private bool IsBefore(Node a, Node b)
    {
        var order = priorityComparer?.Invoke(a.Priority, b.Priority) ?? Comparer<P>.Default.Compare(a.Priority, b.Priority);
        return order == 0 ? a.Order < b.Order : order < 0;
    }

    private sealed class Node
    {
        public K Key = default!;
        public V Value = default!;
        public P Priority = default!;
        public long Order;
        public int Index;

        public void Clear() => (Key, Value, Priority) = (default!, default!, default!);
    }
}
