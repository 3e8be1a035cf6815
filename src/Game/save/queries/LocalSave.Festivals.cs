namespace Game.Save;

/// <summary>Festivals put currencies of their own in the place of others.</summary>
public sealed partial class LocalSave
{
    /// <summary>Both great festivals count the same three goods, which look different in the second one.</summary>
    public int GetFestivalCurrencyType(int currencyType)
    {
        var isOfFestivals = currencyType is >= Currency.KitePaper and <= Currency.KiteString;
        return isOfFestivals && !IsCarnivalOpen(GameEvent.Kites) && IsCarnivalOpen(GameEvent.Drums)
            ? Currency.BarleyEars + currencyType - Currency.KitePaper
            : currencyType;
    }
}
