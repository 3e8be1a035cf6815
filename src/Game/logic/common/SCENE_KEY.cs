namespace ClientLogic.GameCommon;

/// <summary>The key of one running scene on the server.</summary>
[DataRecord]
public sealed partial class SCENE_KEY
{
    [Wire] public ulong OwnerID = ulong.MaxValue;
    [Wire] public ushort MapID = ushort.MaxValue;
    [Wire] public byte OwnerType = byte.MaxValue;
    [Wire] public byte LineID = byte.MaxValue;

    /// <summary>Map 0, where players are until the server names a scene.</summary>
    public static SCENE_KEY First() => new() { OwnerID = 0, MapID = 0, OwnerType = 0, LineID = 0 };

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(MapID);
}
