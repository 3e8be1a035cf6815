namespace Engine;

/// <summary>
/// The objects that want one of the frame's callbacks, in the order in which they came. Members may come and go while all are being
/// called: a new one is first called the next time, a removed one is not called any more.
/// </summary>
internal sealed class CallbackList<T>(Action<T> call) where T : class
{
    private T?[] members = new T?[64];
    private int count;
    private int gapCount;

    public void Add(T member)
    {
        if (count == members.Length)
            Array.Resize(ref members, count * 2);
        members[count++] = member;
    }

    public void Remove(T member)
    {
        // Compared by reference, for some components count as equal to others.
        var index = 0;
        while (index < count && !ReferenceEquals(members[index], member))
            index++;
        if (index == count)
            return;
        members[index] = null;
        gapCount++;
    }

    public void Call()
    {
        if (gapCount > 0)
            CloseGaps();
        var end = count;
        for (var i = 0; i < end; i++)
            if (members[i] is { } member)
                Guard.Call(member, call);
    }

    /// <summary>Calls all members, even those that come meanwhile, and empties the list.</summary>
    public void CallOnce()
    {
        for (var i = 0; i < count; i++)
            if (members[i] is { } member)
                Guard.Call(member, call);
        Array.Clear(members, 0, count);
        count = 0;
        gapCount = 0;
    }

    private void CloseGaps()
    {
        var keptCount = 0;
        for (var i = 0; i < count; i++)
            if (members[i] is { } member)
                members[keptCount++] = member;
        Array.Clear(members, keptCount, count - keptCount);
        count = keptCount;
        gapCount = 0;
    }
}
