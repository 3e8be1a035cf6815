namespace ClientLogic.GameCommon;

/// <summary>The boxes in which a player keeps items.</summary>
public enum ITEM_BOX_TYPE
{
    IB_NONE,
    IB_EQUIP,
    IB_BAG,
    IB_PRODUCE,
    IB_BANK,
    IB_NUM,
}

/// <summary>One slot of one of the player's item boxes. On the wire: 8 bytes, of which the last three are 0.</summary>
public record struct BOX_POS(byte BoxType, uint BoxIndex)
{
    public static BOX_POS None => new(byte.MaxValue, uint.MaxValue);

    public void CleanUp() => this = None;

    public readonly bool IsValid() =>
        BoxType is > (byte)ITEM_BOX_TYPE.IB_NONE and < (byte)ITEM_BOX_TYPE.IB_NUM && ValueHelper.IS_VALID(BoxIndex);

    public readonly uint GetPacketSize() => 8;

    public void Read(PacketStream stream)
    {
        ulong packed = 0;
        if (stream.Read(ref packed))
        {
            BoxType = (byte)(packed >> 32);
            BoxIndex = (uint)packed;
        }
    }

    public readonly void Write(PacketStream stream) => stream.Write(BoxIndex | ((ulong)BoxType << 32));
}
