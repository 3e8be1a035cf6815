using Game.Services;

namespace TableTool;

/// <summary>A chapter: how its rooms look and sound, and what its monsters leave behind.</summary>
[TableRow]
public sealed partial class Stage_Level_stagechapter
{
    private const int HuntingUnit = 100_000;

    public int ID = -1; // chapter + 100; above 10000 the chapters of other modes
    public string? Notes;
    public string? BgSoundID;
    public int TiledID = -1;
    public int GameType = -1;
    public int[]? GameArgs; // monster waves and their time, boss waves and their time
    public string[]? StyleSequence; // one for ten rooms, over and over
    public string? StageLevel;
    public string? OpenCondition;
    public int ArgsOpen = -1; // the room from which on it counts as passed
    public float GoldRate;
    [IdOf("Drop_FakeDrop")] public int EquipDropID = -1;
    public int EquipProb = -1;
    public float IntegralRate;
    public int ExpBase = -1, ExpAdd = -1; // experience of a run: base + rooms passed * add
    public string[]? GoldTurn, AdTurn; // "kind,amount" on the turntables
    public int[]? DropAddCond; // range of the bonus layer
    public int DropAddProb = -1; // per cent
    public int AdProb = -1;
    public string[]? ScrollRate, ScrollRateBoss; // "count,weight,min,max" of equipment experience
    public int EliteProb = -1;
    public DBCKeyValue[]? AutoExpParam, AutoGold; // journey=what an hour of hunting brings, times 100,000

    /// <summary>The six prizes of a wheel; what is missing or cannot be read is worth nothing.</summary>
    public static (int Currency, int Amount)[] ReadWheel(string[]? prizes) =>
        [.. Enumerable.Range(0, 6).Select(index => ReadPrize(prizes?.ElementAtOrDefault(index)))];

    /// <summary>The look of a room, counted from 1: two digits for the style, two for its variant.</summary>
    public string GetStyle(int room) => StyleSequence is { Length: > 0 } styles ? StyleOf(room, styles) : "0101";

    /// <summary>The look of a room by a sequence in which each look lasts for ten rooms.</summary>
    public static string StyleOf(int room, string[] sequence) => sequence[Math.Max(room - 1, 1) / 10 % sequence.Length];

    /// <summary>What an hour of hunting brings in a journey; null where the table does not say.</summary>
    public (int Experience, int Gold)? HourOfHunting(int journey)
    {
        if (AutoExpParam.EntryAt(journey)?.IntArray is not [var experience, ..] || AutoGold.EntryAt(journey) is not { } gold)
            return null;
        return (experience / HuntingUnit, gold.IntValue / HuntingUnit);
    }

    partial void OnRead(RowData row)
    {
        var rates = (ScrollRate ?? []).Concat(ScrollRateBoss ?? []);
        if (rates.Any(static rate => rate.Split(',').Length != 4))
            SdkManager.CrashReport("Stage_Level_stagechapterModel_Extra", "some equipexp rate is invalid != 4 ! EquipExpDropData");
    }

    private static (int Currency, int Amount) ReadPrize(string? prize)
    {
        if (prize?.Split(',') is not [var kind, var text] || !int.TryParse(text, out var amount) || amount <= 0)
            return (0, 0);
        return (kind.Trim() == "1" ? Currency.Gold : Currency.Diamonds, amount);
    }
}
