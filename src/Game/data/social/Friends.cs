namespace ClientLogic.Data;

/// <summary>Another player whom this one knows.</summary>
[DataRecord]
public sealed partial class DFriendRelation
{
    [Wire, Key] public ulong CharGUID = ulong.MaxValue;
    [Wire] public byte Role = byte.MaxValue;
    [Wire] public byte Sex;
    [Wire] public uint CreateTime = uint.MaxValue;
}

/// <summary>The friends of the player, those he has blocked, and those he hunts.</summary>
[DataRecord]
public sealed partial class DFriendData
{
    [Wire] public readonly CustomArray<DFriendRelation> FriendList = new(100);
    [Wire] public readonly CustomArray<DFriendRelation> BlackList = new(30);
    [Wire] public readonly CustomArray<DFriendRelation> KillList = new(32);

    public enum FRIEND_TYPE
    {
        FT_FRIEND,
        FT_BLACK,
    }

    private readonly DFriendRelation probe = new();
}
