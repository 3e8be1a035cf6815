/*
 * Shows or hides the splash through SetRender alone; its running sequence goes on and still calls
 * the registered callback.
 */
namespace Com.Core.UI;

public sealed partial class SplashPanel
{
    public void Show() => SetRender(true);

    public void Hide() => SetRender(false);

    public void ClosePanel() => Hide();

    /// <summary>
    /// Hides at once, whatever the delay.
    /// </summary>
    public void CloseWait(float delay = 0) => Hide();

    /// <summary>The splash has no line for them.</summary>
    public void ShowTips(string tips, bool simulation)
    {
    }

    public void InitData()
    {
    }
}
