namespace ClientLogic.Data;

/// <summary>
/// On the wire: how many items, a bit for each slot that has one, the items, then the values of all slots. The size of the
/// box is known to both sides.
/// </summary>
public partial class DItemBox
{
    private const int ValuesPerSlot = 5;

    public uint GetPacketSize() =>
        (uint)(sizeof(ushort) + (items.Length + 7) / 8 + ValuesPerSlot * sizeof(int) * items.Length)
        + GetValidNum() * items[0].GetPacketSize();

    /// <summary>Reads the items and values. Free slots keep what they held, so the caller clears the box before.</summary>
    public void Read(PacketStream stream)
    {
        ushort itemsLeft = 0;
        stream.Read(ref itemsLeft);
        var usedSlots = new CustomBitArray(items.Length);
        usedSlots.Read(stream);
        for (var i = 0; i < items.Length && itemsLeft > 0; i++)
        {
            if (!usedSlots[i])
                continue;
            items[i].Read(stream);
            itemsLeft--;
        }

        stream.ReadArray(validTime.AsSpan());
        stream.ReadArray(exp.AsSpan());
        stream.ReadArray(level.AsSpan());
        stream.ReadArray(star.AsSpan());
        stream.ReadArray(stage.AsSpan());
    }

    public void Write(PacketStream stream)
    {
        stream.Write(GetValidNum());
        var usedSlots = new CustomBitArray(items.Length);
        for (var i = 0; i < items.Length; i++)
            usedSlots[i] = items[i].IsValid();
        usedSlots.Write(stream);
        foreach (var item in items)
            if (item.IsValid())
                item.Write(stream);

        stream.WriteArray<uint>(validTime);
        stream.WriteArray<int>(exp);
        stream.WriteArray<int>(level);
        stream.WriteArray<int>(star);
        stream.WriteArray<int>(stage);
    }
}
