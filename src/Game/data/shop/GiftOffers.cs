namespace ClientLogic.Data;

/// <summary>The gifts that can be bought a number of times.</summary>
[DataRecord]
public sealed partial class DWorldPayGiftData
{
    [Wire] public readonly CustomArray<LuaPayGiftDataInfo> GiftTypeList = new(5); // of the day, the week, the month

    public void OnDailyReset() => GiftTypeList[0].CleanUp();

    public void OnWeekReset() => GiftTypeList[1].CleanUp();

    public void OnMonthReset() => GiftTypeList[2].CleanUp();
}

/// <summary>The gifts of one period, by gift id.</summary>
[DataRecord]
public sealed partial class LuaPayGiftDataInfo
{
    [Wire] public readonly CustomArrayValue<byte> FlagList = new(100, defaultVal: 0); // times bought
    // the edition of the gift to which FlagList refers
    [Wire] public readonly CustomArrayValue<int> FlagUpdateList = new(100, defaultVal: 0);
}

/// <summary>The offers made to this player for a short time.</summary>
[DataRecord]
public sealed partial class DWorldPreciseGiftData
{
    [Wire] public readonly CustomArray<LuaPreciseGiftDataInfo> GiftList = new(100); // by offer id
    [Wire] public readonly CustomBitArray DenyList = new(100); // offers that are not made
}

/// <summary>An offer made to this player.</summary>
[DataRecord]
public sealed partial class LuaPreciseGiftDataInfo
{
    [Wire] public byte BuyCount;
    [Wire] public uint EndTime = uint.MaxValue; // uint.MaxValue: not running
    [Wire] public uint UpdateTime = uint.MaxValue; // when it opened
}

/// <summary>The gifts that can be bought for a time.</summary>
[DataRecord]
public sealed partial class TimeGiftData
{
    [Wire] public readonly CustomArray<TimeGift> GiftList = new(100);

    private readonly TimeGift probe = new();

    /// <summary>The gift with this id; an invalid one when the player does not have it.</summary>
    [ForScripts]
    public TimeGift FindGift(ushort giftID)
    {
        probe.ID = giftID;
        return GiftList.FindItem(probe);
    }
}

/// <summary>A gift that can be bought for a time.</summary>
[DataRecord]
public sealed partial class TimeGift
{
    public const int F_OFFER_REWARDED = 0; // the reward of the offer is taken
    public const int F_NUM = 1;

    [Wire, Key] public ushort ID = ushort.MaxValue;
    [Wire] public uint Timeout = uint.MaxValue;
    [Wire] public uint OpenTime = uint.MaxValue;
    [Wire] public uint BuyCount;
    [Wire] public uint OfferRewardTimeout = uint.MaxValue;
    [Wire] public readonly CustomBitArray FlagList = new(F_NUM);
}
