namespace ClientLogic.Data;

public partial class DItemBox
{
    /// <summary>Only when the slot holds that item; all ones stands for any.</summary>
    public bool Remove(uint idx, ulong item_guid)
    {
        if (Get(idx) is not { } item || item_guid != ulong.MaxValue && item_guid != item.ItemGUID)
            return false;
        item.CleanUp();
        return true;
    }

    public int GetSlotNum() => items.Length;

    /// <summary>How many slots are free from range[0] on, up to but without range[1].</summary>
    public int GetIdleNumNew(int[] range) => SlotRange(range).Count(slot => !items[slot].IsValid());

    /// <summary>The first free slot that is not on the list, or -1.</summary>
    public int GetPosNumNew(List<int> taken) => GetPosNumNew2(taken, [0, items.Length]);

    public bool IsHaveData() => GetValidNum() > 0;

    public int GetStage(int box_idx) => ValueAt(stage, box_idx);

    /// <summary>Positions have no mixed star.</summary>
    public ushort GetMixStar(uint box_idx) => 0;
}
