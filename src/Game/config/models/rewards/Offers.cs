namespace TableTool;

/// <summary>An offer that opens after something that the player did or reached.</summary>
[TableRow]
public sealed partial class PreciseGift
{
    public int ID = -1; // kind * 100 + number
    public byte GiftID = byte.MaxValue; // its place in the player's record, 0 to 99
    public int IsOpen = -1; // 1: it can be offered
    public int ShowType = -1; // the window that shows it, as OpenOffers numbers them
    public int UpdateTime = -1; // its edition; what the player's record says of another one does not count
    public byte LimitCount = byte.MaxValue; // how often it can be bought; 255: no limit
    public byte Sort = byte.MaxValue;
    public DBCKeyValue[]? Condition; // what the player must have done or reached
    public DBCKeyValue[]? OpenTime, EndTime;
    public int Hours = -1; // how long it stays open
    public byte PayType = byte.MaxValue; // 0: paid in leaves, 1: in diamonds
    [Costs] public DBCKeyValue[]? Cost;
    public float OldPrice;
    public float Price, PriceAndroid, PriceiOS;
    public string? SKUAndroid, SKUIOS;
    public int ProductID = -1;
    public int Multiple = -1;
    [TextId] public string? GiftName, ActivityName;
    [Picture] public string? Icon;
    [Rewards] public DBCKeyValue[]? Reward;
    public DBCKeyValue[]? OtherReward;
    [TextId] public string? MainBtnName;
    public string? BackResource1;
    [TextId] public string? Tip;
    [Rewards] public DBCKeyValue[]? ShowReward1; // what is shown in place of the reward
    [IdOf("Fx_fx")] public DBCKeyValue[]? UIParamSet; // "[effectid]": effect of the window
}

/// <summary>The offers that open when the player reaches milestones of one kind.</summary>
[TableRow]
public sealed partial class LimitNewGiftTable
{
    public int ID = -1; // kind of milestone
    [Entries, IdOf("PreciseGift")] public int[] GiftSet = []; // offers for a new piece of equipment
    public int BuildType = -1;
    [IdOf("PreciseGift")] public DBCKeyValue[]? BuildGift; // level=offer
    public DBCKeyValue[]? ArtizanGift; // slot=["level,offer"]
}

/// <summary>The offers that comfort a player who has lost often in a journey.</summary>
[TableRow]
public sealed partial class WeeksDieGift
{
    public int ID = -1;
    public int Sort = -1;
    public int StationType = -1; // 0 journeys, 1 hero road
    public int WeekID = -1; // from 1
    public DBCKeyValue[]? WeekGiftIDNew; // defeats=offer of all together(the single offers, chance of 10,000)
    public DBCKeyValue[]? WeekGiftID, StageGiftID; // older forms of the same
}

/// <summary>What the player can put into his week cards.</summary>
[TableRow]
public sealed partial class CustomCard
{
    public int ID = -1;
    [Rewards] public DBCKeyValue[]? CommonRewardSet; // plain gifts, two a line
    [Rewards] public DBCKeyValue[]? GoodRewardSet; // good ones, one a line
    [Rewards] public DBCKeyValue[]? SuperRewardSet; // great ones, one a line

    /// <param name="rank">0 for the plain gifts, 1 for the good ones, 2 for the great ones.</param>
    public DBCKeyValue[] GiftsOfRank(int rank) => rank switch
    {
        0 => CommonRewardSet,
        1 => GoodRewardSet,
        _ => SuperRewardSet,
    } ?? [];
}

/// <summary>A thing that the player can pick for the discount of the day.</summary>
[TableRow]
public sealed partial class DayDiscountItemKey
{
    public int ID = -1;
    public int IsOpen = -1; // 1: it can be offered
    public DBCKeyValue[]? Condition; // what the player must have reached
    public int Sort = -1;
    [IdOf("Equip_equip")] public int ItemID = -1;
    public int EffectID = -1; // the effect on it in the list; -1: none
    public int EffectID2 = -1; // the effect on it when it is picked; -1: none
}

/// <summary>What passes and month cards make easier.</summary>
[TableRow]
public sealed partial class CardPrivilege
{
    public int ID = -1; // a constant of Privilege
    public int ServerBaseAttr = -1; // how much easier it becomes
    public int GroupID = -1; // 1: its attributes count in a run
    public DBCKeyValue[]? Attributes;
}

/// <summary>A video that the player is rewarded for watching.</summary>
[TableRow]
public sealed partial class ViewVideo
{
    public int ID = -1; // a constant of VideoFor
    public int IsOpen = -1; // 1: it is offered
    public int Times = -1; // how often a day
    public int CD = -1; // seconds until the next one
    public DBCKeyValue[]? OpenSet; // 0=journey(chapter);1=runs in which the master comes once(percent for the first room of each)
    public DBCKeyValue[]? CodeID; // the name by which the advertiser knows it, in quotes
    public int RewardValue = -1; // the stamina that it brings, or by how many per cent it raises gold
    [Rewards] public DBCKeyValue[]? RewardSet; // the lucky jar in the first journey
    [Column("RewardSet"), Numbered(1, 4), Rewards] public DBCKeyValue[]?[] LaterRewardSets = []; // the lucky jar in each later one
    [AttributeTexts] public DBCKeyValue[]? AttrSet; // bonuses of the master

    /// <summary>Whether a player has come to the journey and chapter from which the video is offered.</summary>
    /// <param name="best">The furthest journey of his story.</param>
    public bool IsReached(ClientLogic.Data.DWeeksInfo best)
    {
        if (OpenSet.EntryAt(0) is not { } condition)
            return true;
        var journey = condition.IntValue - 1;
        var stage = condition.IntArray is [var first, ..] ? first : 0;
        return best.WeeksID > journey || (best.WeeksID == journey && (stage < 1 || best.CurStage >= stage));
    }

    /// <summary>What the lucky jar holds for a player whose furthest journey this is, from 0 on.</summary>
    public List<Game.Save.LocalSave.RewardData> JarRewards(int journey)
    {
        var later = Math.Clamp(journey, 0, LaterRewardSets.Length);
        return (later == 0 ? RewardSet : LaterRewardSets[later - 1]).Rewards();
    }
}
