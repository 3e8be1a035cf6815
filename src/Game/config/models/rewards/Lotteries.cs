namespace TableTool;

/// <summary>The great lottery box of the shop. Prices and previews change with the player's highest week.</summary>
[TableRow("LotterySilverBox")]
public sealed partial class Box_SilverBox
{
    public int ID = -1;
    public int Type = -1;
    [Column("Price1")] public DBCKeyValue[]? Prices;
    [Entries] public int[] Price5 = [], Price10 = [], DiamodPrice10 = []; // the last with a privilege card
    public int Time = -1; // minutes to the next free draw
    [IdOf("Drop_Drop")] public int SingleDrop = -1, GiftDrop = -1, PurpleDrop = -1;
    [Column("DropRewardShow"), Numbered(0, 4), Entries, IdOf("Equip_equip")] public int[][] DropRewardShowDict = []; // by week
    [Numbered(0, 4)] public DBCKeyValue[]?[] BigDrop = [];

    /// <summary>The prices of one draw.</summary>
    public int[][] Price1 { get; private set; } = [];

    /// <summary>Within how many draws the best item comes, in each week; -1 when nobody promises it.</summary>
    public int[] BigDropCount { get; private set; } = [];

    partial void OnRead(RowData row)
    {
        Price1 = [.. (Prices ?? []).Select(price => price.IntArray ?? [])];
        BigDropCount = Array.ConvertAll(BigDrop, week => week is [var first, ..] ? first.KeyInt : -1);
    }
}

/// <summary>The small lottery box of the shop.</summary>
[TableRow("LotteryNormalBox")]
public sealed partial class Box_SilverNormalBox
{
    public int ID = -1;
    public int Type = -1;
    [Column("Price1")] public DBCKeyValue[]? Prices;
    [Entries] public int[] Price5 = [], Price10 = [];
    public int Time = -1; // minutes to the next free draw
    [IdOf("Drop_Drop")] public int SingleDrop = -1;
    [Column("DropRewardShow"), Numbered(0, 4), Entries, IdOf("Equip_equip")] public int[][] DropRewardShowDict = []; // by week

    /// <inheritdoc cref="Box_SilverBox.Price1"/>
    public int[][] Price1 { get; private set; } = [];

    partial void OnRead(RowData row) => Price1 = [.. (Prices ?? []).Select(price => price.IntArray ?? [])];
}

/// <summary>A furnace of the smithy.</summary>
[TableRow("Smith")]
public sealed partial class Smith_smith
{
    public int ID = -1;
    public int MatTotal = -1; // materials that it takes
    public int MatLowNum1 = -1, MatLowNum2 = -1, MatLowNum3 = -1; // the least of stone, wood and forge stones
    [IdOf("Equip_equip")] public int ConsumeItem = -1; // fuel
    public int ConsumeItemNum = -1;
    public int LockBuildLv = -1;
    [Costs] public DBCKeyValue[]? MatCondSET, UseMoney;
    [Column("DropRewardShow"), Numbered(0, 4), Entries, IdOf("Equip_equip")] public int[][] DropRewardShowDict = []; // by week
}

public sealed class Smith_smithModel(LocalModelManager tables) : LocalModel<Smith_smith, int>(tables)
{
    /// <summary>The first furnace that so many materials are enough for: the table begins with the best.</summary>
    public Smith_smith? GetSmithByNum(int materials) => GetAllBeans().Find(row => row.MatTotal <= materials);

    /// <summary>What a furnace may give, by week.</summary>
    public int[][] GetDropRewardShowDict(int id) => GetBeanById(id)?.DropRewardShowDict ?? [];
}

/// <summary>What the first purchase brings, day by day.</summary>
[TableRow]
public sealed partial class Charge_First
{
    public int ID = -1; // day 1 to 8
    public string[]? Drop; // "type,id,count"
    [Numbered(0, 2), Rewards] public DBCKeyValue[]?[] FirstCharge = [];
}

public sealed class Charge_FirstModel(LocalModelManager tables) : LocalModel<Charge_First, int>(tables)
{
    /// <summary>What a day brings; null when it brings nothing.</summary>
    public string[]? GetDrop(int day) => GetBeanById(day)?.Drop;
}
