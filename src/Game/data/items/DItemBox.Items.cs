namespace ClientLogic.Data;

/// <summary>Finding, putting in and taking out. A slot is free when its item is not valid.</summary>
public partial class DItemBox
{
    /// <summary>The item of the slot itself, also when it is free; null outside the box.</summary>
    public DItem? Get(uint slot) => slot < items.Length ? items[slot] : null;

    public DItem? GetItem(int slot) => Get((uint)slot);

    /// <summary>The item of a slot; a new one, which belongs to no slot, when the number lies outside the box.</summary>
    public DItem GetRef(uint slot) => Get(slot) ?? new DItem();

    public DItem[] GetItemList() => items;

    /// <summary>The slot takes the item itself, not a copy.</summary>
    public void Add(DItem item, uint slot)
    {
        if (slot < items.Length)
            items[slot] = item;
    }

    /// <summary>Puts an item into the first free slot, and returns the number of the slot; uint.MaxValue when the box is full.</summary>
    public uint Add(DItem item)
    {
        var freeSlot = (uint)Array.FindIndex(items, item => !item.IsValid());
        Add(item, freeSlot);
        return freeSlot;
    }

    public bool Update(uint slot, DItem item)
    {
        Get(slot)?.CopyFrom(item);
        return slot < items.Length;
    }

    public bool IsValidIdx(uint slot, uint newTime) => slot < items.Length;

    public ushort GetValidNum()
    {
        var count = 0;
        foreach (var item in items)
            if (item.IsValid())
                count++;
        return (ushort)count;
    }

    public int GetIdleNum() => items.Length - GetValidNum();

    /// <summary>The slot of an item; for 0 the first free slot. -1 when there is none.</summary>
    public int GetPosNum(ulong itemID) =>
        Array.FindIndex(items, item => itemID == 0 ? IsFree(item) : item.ItemGUID == itemID);

    /// <summary>The first free slot that is not on the list, from range[0] on, up to but without range[1]; -1 when there is none.</summary>
    public int GetPosNumNew2(List<int> taken, int[] range) =>
        SlotRange(range).Where(slot => IsFree(items[slot]) && !taken.Contains(slot)).DefaultIfEmpty(-1).First();

    public void FindGroup(uint itemID, List<KeyValuePair<uint, DItem>> output)
    {
        for (uint i = 0; i < items.Length; i++)
            if (items[i].IsValid() && items[i].ItemID == itemID)
                output.Add(new(i, items[i]));
    }

    public int GetItemCount(uint itemID)
    {
        var count = 0;
        foreach (var item in items)
            if (item.IsValid() && item.ItemID == itemID)
                count += item.StackCount;
        return count;
    }

    private static bool IsFree(DItem item) => item.ItemGUID is 0 or ulong.MaxValue;

    private IEnumerable<int> SlotRange(int[] ends)
    {
        var begin = Math.Max(ends[0], 0);
        return Enumerable.Range(begin, Math.Max(Math.Min(ends[1], items.Length) - begin, 0));
    }
}
