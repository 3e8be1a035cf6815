namespace Game.Services;

/// <summary>Pages of the shop from which the game comes. This edition comes from none.</summary>
public static class RateUrlManager
{
    /// <summary>Where players rate the game.</summary>
    public static void OpenAppUrl()
    {
    }

    /// <summary>Where the game is advertised.</summary>
    [ForScripts]
    public static void OpenAdUrl()
    {
    }
}
