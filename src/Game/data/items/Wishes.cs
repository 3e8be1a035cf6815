namespace ClientLogic.Data;

/// <summary>The wishes of the player and where they are set.</summary>
[DataRecord]
public sealed partial class DWishBox
{
    [Wire] public readonly CustomArray<WishInfo> WishList = new(50);
    [Wire] public readonly CustomArray<WishSlotInfo> WishSlotList = new(30);
}

/// <summary>One wish.</summary>
[DataRecord]
public sealed partial class WishInfo
{
    [Wire, Key] public ushort WishID = ushort.MaxValue;
    [Wire] public byte Quality;
    [Wire] public byte Star;
    [Wire] public uint Bless;
}

/// <summary>A place for a wish.</summary>
[DataRecord]
public sealed partial class WishSlotInfo
{
    [Wire, Key] public ushort WishID = ushort.MaxValue;
    [Wire] public byte IsActive;

    /// <summary>Always true, because a slot counts even without a wish. <see cref="WishID"/> tells whether it has one.</summary>
    [ForScripts]
    public bool IsValid() => true;
}
