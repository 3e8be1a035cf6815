namespace TableTool;

/// <summary>
/// A chest of the shop. Prices and previews change with the player's highest journey. Only the great chest has gifts, and promises its best
/// thing within a number of draws.
/// </summary>
[TableRow("LotterySilverBox", "LotteryNormalBox")]
public sealed partial class Box_SilverBox
{
    public int ID = -1;
    public int Type = -1;
    [Column("Price1")] public DBCKeyValue[]? Prices;
    [Entries] public int[] Price5 = [], Price10 = [];
    [Entries] public int[] DiamodPrice10 = []; // with a privilege card
    public int Time = -1; // minutes to the next free draw
    [IdOf("Drop_Drop")] public int SingleDrop = -1, GiftDrop = -1, PurpleDrop = -1;
    [Column("DropRewardShow"), Numbered(0, 4), Entries, IdOf("Equip_equip")] public int[][] DropRewardShowDict = []; // by journey
    [Numbered(0, 4)] public DBCKeyValue[]?[] BigDrop = [];

    private int[][] singlePrices = [];
    private int[] drawsToGreatPrize = [];

    /// <summary>What single draws cost in a journey, by how many there were today. The last price holds for all further draws.</summary>
    public int[] SinglePrices(int journey) => AtOrLast(singlePrices, journey) ?? [];

    public int SinglePrice(int journey, int drawnToday) => AtOrLast(SinglePrices(journey), drawnToday);

    public int FivePrice(int journey) => AtOrLast(Price5, journey);

    public int TenPrice(int journey, bool hasCard) => AtOrLast(hasCard && DiamodPrice10.Length > 0 ? DiamodPrice10 : Price10, journey);

    /// <summary>Within how many draws the best thing comes; below 1 when the chest does not promise it.</summary>
    public int DrawsToGreatPrize(int journey) => AtOrLast(drawsToGreatPrize, journey);

    /// <summary>The quality of the best thing: the highest in the preview.</summary>
    public int GreatPrizeQuality(int journey, LocalModelManager tables) => (AtOrLast(DropRewardShowDict, journey) ?? [])
        .Select(tables.Equip_equip.GetBeanById).Where(static row => row?.IsEquipment == true).Max(static row => row?.Quality) ?? 0;

    partial void OnRead(RowData row)
    {
        singlePrices = [.. (Prices ?? []).Select(price => price.IntArray ?? [])];
        drawsToGreatPrize = Array.ConvertAll(BigDrop, journey => journey is [var first, ..] ? first.KeyInt : -1);
    }

    /// <summary>The last entry of a list holds for all later ones.</summary>
    private static T? AtOrLast<T>(T[] list, int index) => list.Length > 0 ? list[Math.Clamp(index, 0, list.Length - 1)] : default;
}

public class Box_SilverBoxModel(LocalModelManager tables, string? table = null) : LocalModel<Box_SilverBox, int>(tables, table);

public sealed class Box_SilverNormalBoxModel(LocalModelManager tables) : Box_SilverBoxModel(tables, "LotteryNormalBox");

/// <summary>A furnace of the smithy.</summary>
[TableRow("Smith")]
public sealed partial class Smith_smith
{
    public int ID = -1;
    public int MatTotal = -1; // materials that it takes
    public int MatLowNum1 = -1, MatLowNum2 = -1, MatLowNum3 = -1; // the least of stone, wood and forge stones
    [IdOf("Equip_equip")] public int ConsumeItem = -1; // the fuel that it burns
    public int ConsumeItemNum = -1;
    public int LockBuildLv = -1;
    [Costs] public DBCKeyValue[]? MatCondSET, UseMoney;
    [Column("DropRewardShow"), Numbered(0, 4), Entries, IdOf("Equip_equip")] public int[][] DropRewardShowDict = []; // by journey

    /// <summary>How long the furnace burns: a minute for each material.</summary>
    public int Seconds => MatTotal * 60;

    /// <summary>The least that the furnace takes of each material.</summary>
    public int[] LeastAmounts => [MatLowNum1, MatLowNum2, MatLowNum3];

    /// <summary>Whether these are enough of each material.</summary>
    public bool IsFilledBy(IReadOnlyList<int> amounts) => amounts[0] >= MatLowNum1 && amounts[1] >= MatLowNum2 && amounts[2] >= MatLowNum3;
}

public sealed class Smith_smithModel(LocalModelManager tables) : LocalModel<Smith_smith, int>(tables)
{
    /// <summary>The best furnace that a number of materials can fill. The table begins with the best.</summary>
    public Smith_smith? GetSmithByNum(int materials) => GetAllBeans().Find(row => row.MatTotal <= materials);

    /// <summary>What a furnace may give, by journey.</summary>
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

    public List<Game.Save.LocalSave.RewardData> GetGifts(int day) => GetDrop(day).ReadDrops();
}

internal static class DropTexts
{
    /// <summary>Rewards that are written as "type,id,count": of type 1 are currencies, of type 3 items.</summary>
    public static List<Game.Save.LocalSave.RewardData> ReadDrops(this string[]? drops) =>
    [
        .. from drop in drops ?? []
           let parts = drop.Split(',')
           select new Game.Save.LocalSave.RewardData(parts[0] == "1" ? 1 : 0, int.Parse(parts[1]), int.Parse(parts[2])),
    ];
}
