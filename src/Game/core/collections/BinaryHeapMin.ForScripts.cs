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
        for (var child = 1; child < list.Count; child = 2 * hole + 1)
        {
            if (child + 1 < list.Count && Compare(list[child + 1], list[child]) < 0)
                child++;
            list[hole] = list[child];
            hole = child;
        }

        list[hole] = list[^1];
        list.RemoveAt(list.Count - 1);
        if (hole < list.Count)
            Lift(hole);
        Check(nameof(DequeueMin));
        return smallest;
    }

    private void Lift(int index)
    {
        while (index > 0)
        {
            var parent = (index - 1) / 2;
            if (Compare(list[index], list[parent]) >= 0)
                return;
            (list[index], list[parent]) = (list[parent], list[index]);
            index = parent;
        }
    }

    private void Check(string operation)
    {
        if (!Validate())
            Debug.Log(operation, ToString());
    }
}
