/*
 * Packs the item id and evolve level of one worn position into the single uint Info, where all
 * bits set means an empty position.
 */
namespace ClientLogic.Data;

public sealed partial class EquipModel
{
    private const int EvolveShift = 28;
    private const uint IdMask = (1u << EvolveShift) - 1;

    public bool IsValid() => Info != uint.MaxValue;

    public void Init(DItem item)
    {
        if (item.IsValid())
            SetItemID(item.ItemID);
    }

    /// <summary>
    /// Keeps the upper four bits. item_id must stay below 1 &lt;&lt; 28, or the sum would carry
    /// into them.
    /// </summary>
    public void SetItemID(uint item_id) => Info = (Info & ~IdMask) + item_id;

    public void SetEvolve(byte evolve) => Info = Info & IdMask | (uint)evolve << EvolveShift;

    public uint GetItemID() => IsValid() ? Info & IdMask : uint.MaxValue;

    public byte GetEvovle() => IsValid() ? (byte)(Info >> EvolveShift) : byte.MaxValue;
}
