namespace Game.App;

/// <summary>What the store says about the products that are for sale.</summary>
public static partial class GameConfig
{
    public static string SDKGameID => State.StoreGameId;

    /// <summary>The name of a product at the store: the game's id there in front of it.</summary>
    /// <param name="always">Whether the id stands in front even in builds whose configuration leaves it out.</param>
    public static string GetSKUPrefix(string sku, bool always = false)
    {
        var isLeftOut = IsShowAllLang && !always && IsOn("CLOSE_SKU_PREFIX", "0");
        return isLeftOut ? sku : SDKGameID + sku;
    }

    public static string GetSkuInfo(string key, string subKey, string defaultText) => GetSkuInfo2(key, subKey, defaultText, out _);

    public static string GetSkuInfo2(string key, string subKey, string defaultText, out bool isFound)
    {
        isFound = State.Products.TryGetValue((key, subKey), out var value);
        return isFound ? value! : defaultText;
    }
}

internal sealed partial class BuildState
{
    public string StoreGameId = "";
    public readonly Dictionary<(string Product, string Field), string> Products = [];
}
