namespace TableTool;

/// <summary>An offer that answers to something that the player did or reached.</summary>
[TableRow]
public sealed partial class PreciseGift
{
    public int ID = -1; // kind * 100 and number
    public byte GiftID = byte.MaxValue; // its place in the player's record, 0 to 99
    public int IsOpen = -1; // 1 offered
    public int ShowType = -1; // where
    public int UpdateTime = -1; // edition
    public byte LimitCount = byte.MaxValue; // how often
    public byte Sort = byte.MaxValue;
    public DBCKeyValue[]? Condition; // when
    public DBCKeyValue[]? OpenTime, EndTime;
    public int Hours = -1; // how long it stays open
    public byte PayType = byte.MaxValue; // 0 leaves, 1 diamonds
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
    public DBCKeyValue[]? UIParamSet; // "[effectid]": effect of the window
}

/// <summary>Which milestone wakes which offer.</summary>
[TableRow]
public sealed partial class LimitNewGiftTable
{
    public int ID = -1; // source
    [Entries] public int[] GiftSet = []; // for a new piece
    public int BuildType = -1;
    public DBCKeyValue[]? BuildGift; // level=offer
    public DBCKeyValue[]? ArtizanGift; // slot=["level,offer"]
}

/// <summary>Offers after defeats.</summary>
[TableRow]
public sealed partial class WeeksDieGift
{
    public int ID = -1;
    public int Sort = -1;
    public int StationType = -1; // 0 journeys, 1 hero road
    public int WeekID = -1; // from 1
    public DBCKeyValue[]? WeekGiftIDNew; // defeats=all in one(single offers,chance of 10,000)
    public DBCKeyValue[]? WeekGiftID, StageGiftID; // older ways to say it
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
    public DBCKeyValue[] Of(int rank) => rank switch
    {
        0 => CommonRewardSet,
        1 => GoodRewardSet,
        _ => SuperRewardSet,
    } ?? [];
}

/// <summary>A thing in the choice of the day.</summary>
[TableRow]
public sealed partial class DayDiscountItemKey
{
    public int ID = -1;
    public int IsOpen = -1; // 1 offered
    public DBCKeyValue[]? Condition; // when
    public int Sort = -1;
    [IdOf("Equip_equip")] public int ItemID = -1;
    public int EffectID = -1; // in the choice, -1 none
    public int EffectID2 = -1; // when picked, -1 none
}

/// <summary>What passes and month cards make easier.</summary>
[TableRow]
public sealed partial class CardPrivilege
{
    public int ID = -1; // kind
    public int ServerBaseAttr = -1; // how much
    public int GroupID = -1; // -1 nothing in a run
    public DBCKeyValue[]? Attributes;
}

/// <summary>Short scenes that pay for being watched.</summary>
[TableRow]
public sealed partial class ViewVideo
{
    public int ID = -1; // kind
    public int IsOpen = -1; // 1 offered
    public int Times = -1; // a day
    public int CD = -1; // seconds between two
    public DBCKeyValue[]? OpenSet; // 0=journey(chapter);1=most in a run(percent of the first,second...)
    public string? CodeID; // scene
    public int RewardValue = -1; // keys, or more gold in percent
    [Rewards] public DBCKeyValue[]? RewardSet; // lucky jar of journey 1
    [Column("RewardSet"), Numbered(1, 4), Rewards] public DBCKeyValue[]?[] LaterRewardSets = []; // of the later ones
    [AttributeTexts] public DBCKeyValue[]? AttrSet; // bonuses of the master

    /// <summary>What the lucky jar holds for a player whose furthest journey this is, from 0 on.</summary>
    public List<Game.Save.LocalSave.RewardData> JarOf(int journey)
    {
        var later = Math.Clamp(journey, 0, LaterRewardSets.Length);
        return (later == 0 ? RewardSet : LaterRewardSets[later - 1]).Rewards();
    }
}
