namespace Game.Save;

/// <summary>What other screens need of the home screen.</summary>
public sealed partial class LocalSave
{
    /// <summary>The page that the home screen shows, counted from the left.</summary>
    public int MainUICurrPage;

    /// <summary>Shows or hides the background of the bar with the currencies; null while there is no bar.</summary>
    public Action<bool>? ShowCurrencyUIBg;
}
