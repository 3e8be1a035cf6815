namespace Game.App;

/// <summary>What the store says about the products that are for sale.</summary>
public static partial class GameConfig
{
    public static string SDKGameID => State.StoreGameId;

    /// <summary>The name of a product at the store: the game's id there in front of it.</summary>
    public static string GetSKUPrefix(string sku, bool is_ign_check = false) =>
        SDKGameID.Length == 0 || IsShowAllLang && !is_ign_check && IsOn("CLOSE_SKU_PREFIX", "0") ? sku : SDKGameID + sku;

    public static string GetSkuInfo(string key, string sub_key, string define_str) => GetSkuInfo2(key, sub_key, define_str, out _);

    public static string GetSkuInfo2(string key, string sub_key, string define_str, out bool bool_ret)
    {
        bool_ret = State.Products.TryGetValue((key, sub_key), out var value);
        return bool_ret ? value! : define_str;
    }
}

internal sealed partial class BuildState
{
    public string StoreGameId = "";
    public readonly Dictionary<(string Product, string Field), string> Products = [];
}
