namespace TableTool;

/// <summary>How long a great event lasts.</summary>
[TableRow]
public sealed partial class Carnival
{
    public int ID = -1; // event
    public int Duration = -1; // seconds
}

/// <summary>Boxes that open by points of one kind.</summary>
[TableRow]
public sealed partial class FestivalScore
{
    public int ID = -1; // kind of points
    public int EndCarnivalID = -1; // event that must be open
    public int ScoreMax = -1;
    public DBCKeyValue[]? ScoreRewardList; // box=points
    public DBCKeyValue[]? RewardBoxIcon; // box=sprite
    public DBCKeyValue[]? RewardBoxEffect; // box=effect
    [Rewards] public DBCKeyValue[]? ShowReward; // box=contents
    [Rewards] public DBCKeyValue[]? OtherReward; // the same for the loot of an eve
}

/// <summary>An offer in the shop of an event.</summary>
[TableRow]
public sealed partial class FestivalShop
{
    /// <summary>The shop for rare materials.</summary>
    public const int MaterialShop = 11;

    public int ID = -1;
    public int ShopType = -1;
    public int CarnivalID = -1; // event, -1 always
    public int IsShow = -1;
    public DBCKeyValue[]? Option; // when the limit of purchases is reset
    public DBCKeyValue[]? NeedWeek; // opens in this journey, or at this level of the oven
    public int IdSort = -1;
    [Rewards] public DBCKeyValue[]? RewardList;
    [Costs] public DBCKeyValue[]? ConsumeSet;
    public int RoleBuyLimit = -1; // how often it can be bought until the next reset; -1: no limit
    public int RoleTotalLimit = -1; // how often it can be bought in all; -1: no limit
    [Picture] public string? ShopIcon;

    /// <summary>The baking level that the offer needs; 0 for none.</summary>
    public int NeededBakingLevel => FindNeed("[解锁美食]")?.IntValue ?? 0;

    /// <summary>The renown with the tribe that the offer needs; 0 for none.</summary>
    public int NeededRenown => FindNeed("[部落名望]")?.GetArg(1, 0) ?? 0;

    /// <summary>The day of each wave of attackers on which the offer is open, from 1; 0 for every day.</summary>
    public int NeededWaveDay => FindNeed("[哨站天数]")?.IntValue ?? 0;

    /// <summary>Whether a player has come far enough to buy the offer.</summary>
    /// <param name="maxWeek">The player's highest journey, from 0.</param>
    public bool IsOpenIn(int maxWeek) => FindNeed("[解锁周目]") is not { } journey || maxWeek + 1 >= journey.IntValue;

    /// <summary>How often a player can still buy the offer; null without a limit.</summary>
    /// <param name="boughtSinceReset">Purchases since the last reset of the limit.</param>
    public int? PurchasesLeft(int boughtSinceReset, int boughtInAll)
    {
        var remaining = Math.Min(CountLeft(RoleBuyLimit, boughtSinceReset), CountLeft(RoleTotalLimit, boughtInAll));
        return remaining == int.MaxValue ? null : remaining;

        static int CountLeft(int limit, int bought) => limit < 1 ? int.MaxValue : Math.Max(0, limit - bought);
    }

    public bool IsSoldOut(int bought) => RoleBuyLimit != -1 && bought >= RoleBuyLimit;

    private DBCKeyValue? FindNeed(string name) => NeedWeek?.FirstOrDefault(need => need.KeyStr == name);
}

/// <summary>A source of the currencies of festivals, with the window to which it leads.</summary>
[TableRow]
public sealed partial class FestivalCurrency
{
    public int ID = -1; // names the texts
    [Entries] public int[] CarnivalID = []; // festivals
    [Picture] public string? Icon;
    public int CurrencyID = -1;
    public DBCKeyValue[]? PageType; // where it leads: a page of the home screen
    public string? OpenPanel; // or a window
    public int ChildIndex = -1; // with this tab
    public int BuildType = -1; // the building that this needs
}

/// <summary>A wheel, and what a turn costs.</summary>
[TableRow]
public sealed partial class FestivalLottery
{
    public int ID = -1;
    public int CarnivalID = -1; // event
    public int DailyMaxTimes = -1; // spins a day
    [Costs] public DBCKeyValue[]? DailyConsumeSet; // price by spin of the day
    [Costs] public DBCKeyValue[]? ConsumeSet; // price of five
    [Rewards] public DBCKeyValue[]? ShowRewardList; // field=reward
    public DBCKeyValue[]? SingleDrop0; // field=chance, of 10,000

    /// <summary>The price of a single spin. After the last step it stays the same.</summary>
    /// <param name="spinCount">Single spins of today.</param>
    public DBCKeyValue[] PriceAfter(int spinCount)
    {
        var steps = DailyConsumeSet ?? [];
        var step = Math.Min(spinCount, steps.Select(static entry => entry.KeyInt).DefaultIfEmpty().Max());
        return Array.FindAll(steps, entry => entry.KeyInt == step);
    }

    /// <summary>A reduced price, in per cent of the full one; 0 for none.</summary>
    public static int DiscountOf(DBCKeyValue[]? price) =>
        price?.LastOrDefault(static cost => cost.IntArray is [_, _, _, ..])?.GetArg(2, 0) ?? 0;

    /// <summary>
    /// Whether a single spin is possible. Free and reduced ones are possible even when the spins of the day are used up.
    /// </summary>
    public bool CanSpin(int spinCount, int allSpinCount)
    {
        if (allSpinCount < DailyMaxTimes)
            return true;
        var price = PriceAfter(spinCount);
        return price.Costs().Sum(static cost => cost.count) == 0 || DiscountOf(price) > 0;
    }
}

/// <summary>Boxes for lost pearls.</summary>
[TableRow]
public sealed partial class CollectPearl
{
    public int ID = -1;
    public int IsOpen = -1; // 1 open
    public DBCKeyValue[]? ScoreRewardList; // box=pearls(diamonds,number told)
}

/// <summary>One cast in the bay.</summary>
[TableRow]
public sealed partial class Fish
{
    public int ID = -1;
    [Costs] public DBCKeyValue[]? ConsumeList; // price of a cast
    public DBCKeyValue[]? FishPoint; // fish=scales
}

/// <summary>A gift for chapters won.</summary>
[TableRow]
public sealed partial class Feedback
{
    public int ID = -1; // names the text
    public DBCKeyValue[]? CondSet; // (mode,journey,chapter)
    [Rewards] public DBCKeyValue[]? RewardSet;
}

/// <summary>A gift for levels of the hero, once the fund is bought.</summary>
[TableRow]
public sealed partial class Fund
{
    public int ID = -1; // step
    public DBCKeyValue[]? CondSet; // level
    [Rewards] public DBCKeyValue[]? RewardSet;
}

/// <summary>A gift for signing in on a day.</summary>
[TableRow]
public sealed partial class Sign
{
    public int ID = -1; // day
    [Rewards] public DBCKeyValue[]? SignReward; // for the first days
    [Rewards] public DBCKeyValue[]? SignReward2; // for a birthday
}

/// <summary>The contents of a box of the opening days.</summary>
[TableRow]
public sealed partial class KaiFuRewardBox
{
    public int ID = -1; // item
    [Rewards] public DBCKeyValue[]? RewardSet;
    public DBCKeyValue[]? RewardIconSet; // pictures
}

/// <summary>The place of a tab among the gifts.</summary>
[TableRow]
public sealed partial class WelfareSort
{
    public int ID = -1;
    public int Sort = -1;
    public string? ChildType; // tab
}
