namespace Screens.Systems;

/// <summary>A window with a long text, which scrolls.</summary>
public abstract partial class ReadingUICtrl(WindowID id) : MediatorCtrlBase
{
    private const float BottomMargin = 40;

    [View] private Label TitleText = null!, DescText = null!, CloseText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private RectTransform ContentRect = null!;

    public override void OnLanguageChange() => CloseText.Text = Text("确定");

    protected override void OnInit() => ClosePanelAction = CloseBtn.onClick = () => WindowUI.CloseWindow(id);

    protected void Show(string title, string text)
    {
        TitleText.Text = title;
        DescText.Text = text;
        ContentRect.AnchoredPosition = default;
        ContentRect.SizeDelta = new(0, DescText.PreferredHeight + BottomMargin);
    }
}
