namespace Game.Services;

/// <summary>Where the player saw what is sold for money, as reports name it.</summary>
public enum ShopOpenSource
{
    ESHOP_PAGE,
}
