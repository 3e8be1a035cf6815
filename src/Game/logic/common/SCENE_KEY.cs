namespace ClientLogic.GameCommon;

/// <summary>Names one running scene of the server.</summary>
[DataRecord]
public sealed partial class SCENE_KEY
{
    [Wire] public ulong OwnerID = ulong.MaxValue;
    [Wire] public ushort MapID = ushort.MaxValue;
    [Wire] public byte OwnerType = byte.MaxValue;
    [Wire] public byte LineID = byte.MaxValue;

    public bool IsValid() => ValueHelper.IS_VALID(MapID);
}
