namespace Game.Services;

/// <summary>The place from which the player opened the shop, for reports.</summary>
public enum ShopOpenSource
{
    ESHOP_PAGE,
}
