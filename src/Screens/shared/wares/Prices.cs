namespace Screens.Shared;

/// <summary>Writes prices, each currency with its picture. A price is red if the player cannot pay it.</summary>
public static class Prices
{
    private const int Fortune = 10_000;

    /// <param name="marksShort">Whether prices that the player cannot pay are red.</param>
    public static string Write(IEnumerable<LocalSave.RewardData> prices, bool marksShort = true) => string.Concat(prices.Select(price =>
    {
        var text = Text("需求货币数量", Save.GetFestivalCurrencyType(price.id), price.count);
        return ColorPrice(text, isCovered: !marksShort || Save.IsCovered(price));
    }));

    /// <summary>Writes what a step costs: each thing with its picture, and how many of it the player has.</summary>
    public static string WriteNeeds(IEnumerable<LocalSave.RewardData> costs) => string.Concat(costs.Select(static cost =>
    {
        if (cost.type == (int)PropType.eCurrency)
            return Write([cost]);
        var item = new LocalSave.EquipOne { EquipID = cost.id };
        return $"<quad name={item.IdBase} size=28 width=1.2 />{WriteOwned(cost)}";
    }));

    /// <summary>Writes how many the player has, and how many are needed.</summary>
    public static string WriteOwned(LocalSave.RewardData price) =>
        ColorPrice($"{ShortenFortune(Save.OwnedCount(price))}/{price.count}", Save.IsCovered(price));

    /// <summary>An amount in full. Only a great fortune is shortened, to fit a small cell.</summary>
    public static string ShortenFortune(long amount) =>
        amount < Fortune ? $"{amount}" : Amounts.Shorten((int)Math.Min(int.MaxValue, amount), decimals: 0);

    /// <summary>Colours the text of a price in market leaves red, unless the player has as many.</summary>
    public static string ColorLeaves(string price, float leaves) => ColorPrice(price, Save.CustomData[PlayerSlot.Leaves] >= leaves);

    /// <summary>Colours the text of a price red, unless the player can pay it.</summary>
    public static string ColorPrice(string price, bool isCovered) => isCovered ? price : $"<color=#FF0000>{price}</color>";
}
