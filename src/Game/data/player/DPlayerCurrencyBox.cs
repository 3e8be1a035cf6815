namespace ClientLogic.Data;

/// <summary>The kinds of currency ids: those that a character owns, and those that only stand for something.</summary>
public static class CurrencyHelper
{
    public const int CharCurrencyNum = 50;

    public static bool IS_CHAR_CURRENCY(int currentType) => currentType is >= 0 and < CharCurrencyNum;

    [ForScripts]
    public static bool IS_VIRTUAL_CURRENCY(int currentType) => currentType is >= 51 and <= 53;
}

/// <summary>The player's purse: an amount for each currency id.</summary>
[DataRecord]
public sealed partial class DPlayerCurrencyBox
{
    [Wire] public readonly CArray<int> Amount = new(CurrencyHelper.CharCurrencyNum, 0);

    public void CleanUp() => CleanUp(0);

    public void CleanUp(int defaultValue) => Amount.CleanUp(defaultValue);

    /// <summary>0 for an id that no character can own.</summary>
    public int GetAmount(int currentType) => Amount[currentType];

    public void SetAmount(int currentType, int amount) => Amount[currentType] = amount;

    /// <summary>
    /// Adds an amount up to a limit, and returns by how much the purse has changed: a negative number when it held more than the limit.
    /// </summary>
    public int AddAmount(int currentType, int amount, int maxAmount)
    {
        if (amount < 0 || !CurrencyHelper.IS_CHAR_CURRENCY(currentType))
            return 0;
        var oldAmount = Amount[currentType];
        Amount[currentType] = (int)Math.Min((long)oldAmount + amount, maxAmount);
        return Amount[currentType] - oldAmount;
    }

    /// <summary>Takes an amount out of the purse, or all there is when that is less. Returns how much it was.</summary>
    public int SubAmount(int currentType, int amount)
    {
        if (amount < 0 || !CurrencyHelper.IS_CHAR_CURRENCY(currentType))
            return 0;
        var taken = Math.Min(Amount[currentType], amount);
        Amount[currentType] -= taken;
        return taken;
    }

    [ForScripts]
    public bool Compare(DPlayerCurrencyBox source) => Amount.Compare(source.Amount);

    public override string ToString() => string.Concat(Amount.GetBuf().Select((amount, id) => $"货币{id}={amount}\r\n"));
}
