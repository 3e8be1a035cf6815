namespace Screens.Shared;

/// <summary>Prices as text, each currency with its picture; red where the player has too little.</summary>
public static class Prices
{
    public static string Write(IEnumerable<LocalSave.RewardData> prices) => string.Concat(prices.Select(static price =>
    {
        var text = Text("需求货币数量", LocalSave.Instance.GetFestivalCurrencyType(price.id), price.count);
        return LocalSave.Instance.IsCovered(price) ? text : $"<color=#FF0000>{text}</color>";
    }));
}
