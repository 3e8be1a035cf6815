namespace TableTool;

/// <summary>A package that is offered after a chapter.</summary>
[TableRow]
public sealed partial class Box_Activity
{
    public int ID = -1; // names the texts
    public string[]? ShowCond; // 1, then the chapter
}

/// <summary>What the time box gives in a chapter.</summary>
[TableRow]
public sealed partial class Box_TimeBox
{
    public int ID = -1; // chapter
    [IdOf("Drop_Drop")] public int DropId = -1;
}

/// <summary>A box that shows what can lie in it.</summary>
[TableRow]
public sealed partial class Treasure
{
    public int ID = -1; // box
    public int DIVISOR = -1; // the weight that counts as one per cent
    [Rewards] public DBCKeyValue[]? RID; // kind(id,least amount,weight)
}

/// <summary>The chances of chests and forge, as windows show them.</summary>
[TableRow]
public sealed partial class DropRewardChance
{
    public int ID = -1; // 1 wicker chest, 2 oak chest, 3 forge
    [Numbered(1, 5)] public DBCKeyValue[]?[] RewardChance = []; // by journey: thing=per cent
}

/// <summary>The chances of the pet basket, as windows show them.</summary>
[TableRow]
public sealed partial class BabyBoxDropChance
{
    public int ID = -1;
    public int Sort = -1;
    [Rewards] public DBCKeyValue[]? Reward;
    public string? ShowNum; // text in place of the reward's amount
    public string? Chance;
}

/// <summary>The pet basket.</summary>
[TableRow]
public sealed partial class LotteryBabyBox
{
    public int ID = -1;
    public int Time = -1; // minutes to the next free draw
    [IdOf("Drop_Drop")] public int SingleDrop = -1;
}

/// <summary>The boxes that are sold in the bay for fish scales.</summary>
[TableRow]
public sealed partial class LotteryFishBox
{
    public int ID = -1;
    [Numbered(0, 2)] public DBCKeyValue[]?[] DropRewardShow = []; // 0=item or 1=currency(least,most)
    [Numbered(1, 3), Entries] public int[][] Price = []; // in scales
}

/// <summary>A box that the player opens for chest points, which he gets with each draw from a chest.</summary>
[TableRow]
public sealed partial class WeeksLotteryBox
{
    public int ID = -1; // journey from 0
    public int ConsumeLotteryExp = -1; // the points that it takes
    public int ConsumeLotteryExp2 = -1; // the points that the pet basket's box takes
    public int MaxExp = -1; // length of the bar
    [Rewards] public DBCKeyValue[]? Reward;
    [Rewards] public DBCKeyValue[]? Reward2; // from the pet basket's box
}

/// <summary>What the harvest of the village brings a minute.</summary>
[TableRow]
public sealed partial class Drop_harvest
{
    public int ID = -1; // level
    public int GoldDrop = -1;
}
