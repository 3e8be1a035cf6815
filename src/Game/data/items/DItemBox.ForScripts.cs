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

    public bool IsHaveData() => GetValidNum() > 0;

    public int GetStage(int box_idx) => ValueAt(stage, box_idx);

    /// <summary>Positions have no mixed star.</summary>
    public ushort GetMixStar(uint box_idx) => 0;
}
