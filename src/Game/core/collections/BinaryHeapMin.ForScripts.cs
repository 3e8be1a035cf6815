namespace Utility;

public sealed partial class BinaryHeapMin<T>
{
    public int nSize => list.Count;

    public void Enqueue(T obj)
    {
        list.Add(obj);
        Lift(list.Count - 1);
        Check(nameof(Enqueue));
    }

    public T? FindMin() => list.Count > 0 ? list[0] : default;

    public T? DequeueMin()
    {
        if (list.Count == 0)
            return default;
        var smallest = list[0];
        var hole = 0;
        for (int child; (child = 2 * hole + 1) < list.Count; hole = child)
        {
            if (child + 1 < list.Count && Compare(list[child + 1], list[child]) < 0)
                child++;
            list[hole] = list[child];
        }

        list[hole] = list[^1];
        list.RemoveAt(list.Count - 1);
        if (hole < list.Count)
            Lift(hole);
        Check(nameof(DequeueMin));
        return smallest;
    }

    private void Lift(int at)
    {
        for (var above = (at - 1) / 2; at > 0 && Compare(list[at], list[above]) < 0; (at, above) = (above, (above - 1) / 2))
            (list[at], list[above]) = (list[above], list[at]);
    }

    private void Check(string operation)
    {
        if (!Validate())
            Debug.Log(operation, ToString());
    }
}
