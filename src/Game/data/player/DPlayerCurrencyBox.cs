namespace ClientLogic.Data;

/// <summary>The kinds of currency ids: those that a character owns, and those that only stand for something.</summary>
public static class CurrencyHelper
{
    public const int CharCurrencyNum = 50;

    public static bool IS_CHAR_CURRENCY(int curType) => curType is >= 0 and < CharCurrencyNum;

    [ForScripts]
    public static bool IS_VIRTUAL_CURRENCY(int curType) => curType is >= 51 and <= 53;
}

/// <summary>The player's purse: an amount for each currency id.</summary>
[DataRecord]
public sealed partial class DPlayerCurrencyBox
{
    [Wire] public readonly CArray<int> Amount = new(CurrencyHelper.CharCurrencyNum, 0);

    public void CleanUp() => CleanUp(0);

    public void CleanUp(int defaultValue) => Amount.CleanUp(defaultValue);

    /// <summary>0 for an id that no character can own.</summary>
    public int GetAmount(int curType) => Amount[curType];

    public void SetAmount(int curType, int amount) => Amount[curType] = amount;

    /// <summary>
    /// Adds an amount up to a limit, and answers by how much the purse has changed: a negative number when it held more than the limit.
    /// </summary>
    public int AddAmount(int curType, int amount, int maxAmount)
    {
        if (amount < 0 || !CurrencyHelper.IS_CHAR_CURRENCY(curType))
            return 0;
        var before = Amount[curType];
        Amount[curType] = (int)Math.Min((long)before + amount, maxAmount);
        return Amount[curType] - before;
    }

    /// <summary>Takes an amount, or all there is when that is less, and answers how much it was.</summary>
    public int SubAmount(int curType, int amount)
    {
        if (amount < 0 || !CurrencyHelper.IS_CHAR_CURRENCY(curType))
            return 0;
        var taken = Math.Min(Amount[curType], amount);
        Amount[curType] -= taken;
        return taken;
    }

    [ForScripts]
    public bool Compare(DPlayerCurrencyBox src) => Amount.Compare(src.Amount);

    public override string ToString() => string.Concat(Amount.GetBuf().Select((amount, id) => $"货币{id}={amount}\r\n"));
}
