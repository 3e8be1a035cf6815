/*
 * Stores the elements in the first Count places of an array, and lends out enumerators from a
 * fixed set made in the constructor. GetEnumerator marks one as taken, MoveNext walks the list by
 * index, and Dispose, which foreach calls, frees it for another loop. An enumerator that is not
 * disposed stays taken, and when none is free GetEnumerator throws.
 */
using System.Collections;

namespace ClientNet.Common.Collection;

/// <summary>A list whose methods ignore wrong indexes, and whose enumerators are reused.</summary>
public partial class ListEx<T> : IEnumerable<T>
{
    private const int MinCapacity = 10;
    private const int MinEnumerators = 5;

    private readonly ABEnumerator[] enumerators;
    private T?[] items = new T?[MinCapacity];
    private int nextEnumerator;

    public ListEx() : this(MinCapacity, MinEnumerators)
    {
    }

    public ListEx(int capacity, int enumCount)
    {
        // A smaller capacity is ignored: 4 leaves the 10 places from the initializer, 50 gives 50.
        // The array is thus never empty, which Add relies on when it doubles the length.
        if (capacity > MinCapacity)
            items = new T?[capacity];
        enumerators = new ABEnumerator[Math.Max(enumCount, MinEnumerators)];
        for (var i = 0; i < enumerators.Length; i++)
            enumerators[i] = new(this, i);
    }

    public int Count { get; private set; }

    public T this[int index]
    {
        get => items[CheckIndex(index)]!;
        set => items[CheckIndex(index)] = value;
    }

    public ABEnumerator GetEnumerator()
    {
        for (var i = 0; i < enumerators.Length; i++)
        {
            // The search wraps around: with 5 enumerators and a start at 4, it tries 4, 0, 1, 2,
            // 3. The start is only a hint, as IsTaken decides.
            var free = enumerators[(nextEnumerator + i) % enumerators.Length];
            if (free.IsTaken)
                continue;
            nextEnumerator = (nextEnumerator + 1) % enumerators.Length;
            return free.Take();
        }

        Debug.LogError("use too much enumerators");
        throw new InvalidOperationException("use too much enumerators");
    }

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// A negative index becomes a huge unsigned number, so one comparison rejects both ends.
    /// </summary>
    private bool IsInRange(int index) => (uint)index < (uint)Count;

    private int CheckIndex(int index) =>
        IsInRange(index) ? index : throw new InvalidOperationException($"There is no place {index} of {Count}.");

    public sealed class ABEnumerator : IEnumerator<T>
    {
        private readonly ListEx<T> list;
        private readonly int id;
        private int next;

        internal ABEnumerator(ListEx<T> list, int id) => (this.list, this.id) = (list, id);

        internal bool IsTaken { get; private set; }

        public T Current { get; private set; } = default!;

        object? IEnumerator.Current => next > 0 ? Current : throw new InvalidOperationException("There is no element here.");

        public bool MoveNext()
        {
            // Count is read at each step, so elements added during a loop are visited too. The -1
            // keeps a finished enumerator finished, even if the list grows, until Reset.
            if (next < 0 || next >= list.Count)
            {
                next = -1;
                return false;
            }

            Current = list[next];
            next++;
            return true;
        }

        public void Reset() => next = 0;

        public void Dispose()
        {
            IsTaken = false;
            // The next search begins with this enumerator. It must not be used after this, as it
            // may already serve another loop.
            list.nextEnumerator = id;
        }

        internal ABEnumerator Take()
        {
            IsTaken = true;
            Reset();
            return this;
        }
    }
}
