using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The bar of currencies over a paused battle. If a shop or an open door has shown it before, it stays afterwards.</summary>
internal sealed class PausePurse
{
    private bool wasShown;

    public void Show()
    {
        wasShown = WindowUI.IsWindowOpened(WindowID_Currency);
        WindowUI.ShowWindow(WindowID_Currency);
    }

    public void Hide()
    {
        if (!wasShown)
            WindowUI.CloseWindow(WindowID_Currency);
    }
}
