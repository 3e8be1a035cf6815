namespace Com.Core.UI;

public partial class UWin
{
    public void SetTitle(string title) => titlePanel.SetTitle(title);

    public void ShowTitlePanel(bool active) => titlePanel.SetRender(active);

    public void ShowBackGround(bool active) => SetActive(panelBackground, active);
}
