namespace Screens.Systems;

/// <summary>Lists the people who made the game and its fonts.</summary>
[Window(WindowID.WindowID_Producer, "ProducterUIPanel", Layer = eFront2)]
public sealed partial class ProducterUICtrl : MediatorCtrlBase
{
    private static readonly string[] producers = ["The Mirel maintainers", "The Fredoka Project Authors", "The Noto Project Authors"];

    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private List<ProducterOneCtrl> mList = [];

    public override void OnLanguageChange() => Text_Title.Text = Text("设置_制作人员");

    protected override void OnInit() =>
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_Producer);

    protected override void OnOpen()
    {
        foreach (var (cell, name) in mList.Zip(producers))
            cell.Init(name);
    }
}

public sealed partial class ProducterOneCtrl : Component
{
    [View] private Label Text_Name = null!;

    public void Init(string name) => Text_Name.Text = name;
}

public sealed class ProducterInfinity : InfinityBase<ProducterOneCtrl>;
