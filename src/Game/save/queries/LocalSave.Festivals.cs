namespace Game.Save;

/// <summary>The currencies of the two great festivals.</summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// The currency that windows show for another one. Both festivals count the same three currencies, which have names and pictures of
    /// their own in the festival of drums.
    /// </summary>
    public int GetFestivalCurrencyType(int currencyType)
    {
        var isOfFestivals = currencyType is >= Currency.KitePaper and <= Currency.KiteString;
        return isOfFestivals && !IsCarnivalOpen(GameEvent.Kites) && IsCarnivalOpen(GameEvent.Drums)
            ? Currency.BarleyEars + currencyType - Currency.KitePaper
            : currencyType;
    }
}
