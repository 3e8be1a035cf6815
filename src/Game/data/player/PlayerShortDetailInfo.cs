namespace ClientLogic.Data;

/// <summary>The three live values that change often. Only those that have changed are sent.</summary>
[DataRecord]
public sealed partial class PlayerShortDetailInfo
{
    public const int MAX_PLAYER_SHORT_DETAIL = 3;

    private const int FirstProperty = (int)PropertyType.REAL_TIME_PROP_BEGIN;

    public readonly CustomBitArray UpdateFlag = new(MAX_PLAYER_SHORT_DETAIL);
    public readonly int[] ShortProp = new int[MAX_PLAYER_SHORT_DETAIL];

    public void CleanUp()
    {
        UpdateFlag.CleanUp();
        ShortProp.AsSpan().Clear();
    }

    /// <summary>The values alone, not what is marked.</summary>
    public void CopyFrom(PlayerShortDetailInfo source) => source.ShortProp.CopyTo(ShortProp, 0);

    public uint GetPacketSize() => PropertyDelta.Size(UpdateFlag, InfoOf);

    public void Read(PacketStream stream) => PropertyDelta.Read(stream, UpdateFlag, ShortProp, InfoOf);

    public void Write(PacketStream stream) => PropertyDelta.Write(stream, UpdateFlag, ShortProp, InfoOf);

    private static PropertyInfo? InfoOf(int slot) => GamePropertyHelper.GetBasePropertyInfoByInt(FirstProperty + slot);
}
