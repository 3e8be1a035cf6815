namespace Com.Core.UI;

public sealed partial class SplashPanel
{
    public void Show() => SetRender(true);

    public void Hide() => SetRender(false);

    public void ClosePanel() => Hide();

    public void CloseWait(float delay = 0) => Hide();
}
