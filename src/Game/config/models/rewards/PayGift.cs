using static Game.Save.LocalSave;

namespace TableTool;

/// <summary>A pack that is sold for a time.</summary>
[TableRow]
public sealed partial class PayGift
{
    private const string FixedDate = "[固定日期]", AfterOpening = "[开服日期]";

    public int ID = -1;
    public DBCKeyValue[]? OpenTime, EndTime;
    public byte IsOpen = byte.MaxValue;
    public byte ResetType = byte.MaxValue; // group
    public byte GiftID = byte.MaxValue; // number within the group
    public byte PayType = byte.MaxValue;
    public float OldPrice, Price;
    public byte LimitCount = byte.MaxValue; // 255: no limit
    public DBCKeyValue[]? WeekID;
    [Column("Cost"), Costs] public DBCKeyValue[]? Costs;
    [Rewards] public DBCKeyValue[]? Reward1, ShowReward1;
    [Rewards] public DBCKeyValue[]? RewardEx1, ShowRewardEx1; // rewards of which the player chooses one
    public int RewardType = -1;
    public DBCKeyValue[]? OtherReward;
    [TextId] public string? Name;
    [Picture] public string? Icon;
    public int Type = -1;
    [TextId] public string? Tip;
    public string? AppleID, SKU, SKUAndroid, SKUIOS;
    public float PriceAndroid, PriceiOS;
    public DBCKeyValue[]? Condition;
    public bool IsCountDown;
    public int UpdateTime = -1;
    public int ProductID = -1;
    public int Sort = -1;
    public int Multiple = -1;

    /// <summary>When the sale of the pack begins and ends, if the table gives dates.</summary>
    public List<DateTimeClass> DateTimeLimit { get; private set; } = [];

    /// <summary>When the sale of the pack begins and ends, if the table counts from the opening of the server.</summary>
    public List<OpenServerDateClass> OpenServerDateLimit { get; private set; } = [];

    /// <summary>The price by currency.</summary>
    public Dictionary<int, int> Cost { get; private set; } = [];

    [ForScripts]
    public List<RewardData> Reward { get; private set; } = [];

    /// <summary>Whether it is one of the packs of the day.</summary>
    public bool IsDailyPack => Type == 0 && IsOpen == 1;

    /// <summary>Whether the player chooses a part of what is in it.</summary>
    public bool HasChoice => RewardType == 1;

    partial void OnRead(RowData row)
    {
        DateTimeLimit = [.. SaleTimes(FixedDate, partCount: 6)
            .Select(parts => new DateTimeClass(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5]))];
        OpenServerDateLimit = [.. SaleTimes(AfterOpening, partCount: 4)
            .Select(parts => new OpenServerDateClass(parts[0], parts[1], parts[2], parts[3]))];
        Cost = Costs.CurrencyCosts();
        Reward = Reward1.Rewards(itemType: (int)PropType.eEquip);
    }

    /// <summary>The numbers in those entries of OpenTime and EndTime that are of a kind and have all their parts.</summary>
    private IEnumerable<int[]> SaleTimes(string kind, int partCount) =>
        from time in (OpenTime ?? []).Concat(EndTime ?? [])
        where time.KeyStr == kind && time.IntArray?.Length >= partCount
        select time.IntArray;
}

public sealed class PayGiftModel(LocalModelManager tables) : LocalModel<PayGift, int>(tables)
{
    /// <summary>The pack that is open under a number; null when there is none.</summary>
    public PayGift? GetPayGiftInfo(int resetType, int giftID) =>
        GetAllBeans().Find(gift => gift.IsOpen == 1 && gift.ResetType == resetType && gift.GiftID == giftID);
}
