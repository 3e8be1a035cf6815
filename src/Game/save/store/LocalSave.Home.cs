namespace Game.Save;

/// <summary>What other screens ask the home screen for.</summary>
public sealed partial class LocalSave
{
    /// <summary>The page that the home screen shows, from the left.</summary>
    public int MainUICurrPage;

    /// <summary>Shows or hides what lies behind the bar of currencies; null while there is no bar.</summary>
    public Action<bool>? ShowCurrencyUIBg;
}
