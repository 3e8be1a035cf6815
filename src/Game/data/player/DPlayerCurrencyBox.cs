namespace ClientLogic.Data;

/// <summary>The kinds of currency ids: those that a character owns, and those that only stand for something.</summary>
public static class CurrencyHelper
{
    public const int CharCurrencyNum = 50;

    public static bool IS_CHAR_CURRENCY(int cur_type) => cur_type is >= 0 and < CharCurrencyNum;

    [ForScripts]
    public static bool IS_VIRTUAL_CURRENCY(int cur_type) => cur_type is >= 51 and <= 53;
}

/// <summary>The player's purse: an amount for each currency id.</summary>
[DataRecord]
public sealed partial class DPlayerCurrencyBox
{
    [Wire] public readonly CArray<int> Amount = new(CurrencyHelper.CharCurrencyNum, 0);

    public void CleanUp() => CleanUp(0);

    public void CleanUp(int define_val) => Amount.CleanUp(define_val);

    /// <summary>0 for an id that no character can own.</summary>
    public int GetAmount(int cur_type) => Amount[cur_type];

    public void SetAmount(int cur_type, int amount) => Amount[cur_type] = amount;

    /// <summary>Adds up to a limit and says how much came in: less than nothing when the purse held more than the limit.</summary>
    public int AddAmount(int cur_type, int amount, int max_amount)
    {
        if (amount < 0 || !CurrencyHelper.IS_CHAR_CURRENCY(cur_type))
            return 0;
        var before = Amount[cur_type];
        Amount[cur_type] = (int)Math.Min((long)before + amount, max_amount);
        return Amount[cur_type] - before;
    }

    /// <summary>Takes what is there, at most the amount, and says how much it was.</summary>
    public int SubAmount(int cur_type, int amount)
    {
        if (amount < 0 || !CurrencyHelper.IS_CHAR_CURRENCY(cur_type))
            return 0;
        var taken = Math.Min(Amount[cur_type], amount);
        Amount[cur_type] -= taken;
        return taken;
    }

    [ForScripts]
    public bool Compare(DPlayerCurrencyBox src) => Amount.Compare(src.Amount);

    public override string ToString() => string.Concat(Amount.GetBuf().Select((amount, id) => $"货币{id}={amount}\r\n"));
}
