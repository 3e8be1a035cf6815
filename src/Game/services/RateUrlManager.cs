namespace Game.Services;

/// <summary>Opens pages of the shop from which the player got the game. This edition comes from no shop, so it opens none.</summary>
public static class RateUrlManager
{
    /// <summary>Opens the page where players rate the game.</summary>
    public static void OpenAppUrl()
    {
    }

    /// <summary>Opens the page where the game is advertised.</summary>
    [ForScripts]
    public static void OpenAdUrl()
    {
    }
}
