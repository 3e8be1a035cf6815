using Engine.Ui;

namespace Com.Core.UI;

public sealed partial class UPanelTitle
{
    public Image background { get; private set; } = null!;

    public Image forground { get; private set; } = null!;

    public void SetTitle(string title) => textField.Text = title;

    public void ShowClose(bool showClose) => SetActive(closeBtn, showClose);
}
