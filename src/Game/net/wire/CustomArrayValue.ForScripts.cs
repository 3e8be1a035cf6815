/*
 * Compare and Find go through all slots, also those beyond count, while Remove looks only at the
 * values in use.
 */
namespace ClientNet.Common.Collection;

public sealed partial class CustomArrayValue<T>
{
    /// <summary>
    /// Only count changes; raising it brings back whatever the slots hold.
    /// </summary>
    public void SetSize(int val) => count = Math.Clamp(val, 0, list.Length);

    public bool Compare(CustomArrayValue<T> Dest) => list.AsSpan().SequenceEqual(Dest.list, equality);

    public int Find(T var) => ValueHelper.IS_VALID(var) ? list.AsSpan().IndexOf(var, equality) : -1;

    /// <summary>Leaves a hole that the next <see cref="Add"/> fills.</summary>
    public void Remove(T var, T invalid_val)
    {
        var index = AsSpan().IndexOf(var, equality);
        if (index >= 0)
            list[index] = invalid_val;
    }

    public void Remove(T var) => Remove(var, invalid);
}
