namespace Screens.Account;

/// <summary>Asks whether to go on, when another player than the last one has logged in on this device.</summary>
[Window(WindowID.WindowID_ChangeAccount, "ChangeAccountUIPanel", Layer = eFrontMask, State = WindowState.Anywhere)]
public sealed partial class ChangeAccountUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!, Text_Refuse = null!;
    [View] private ButtonCtrl Button_Sure = null!, Button_Refuse = null!;

    private ChangeAccountProxy.Transfer? transfer;

    public override void OnLanguageChange()
    {
        Text_Sure.Text = Text("恢复战斗确定");
        Text_Refuse.Text = Text("恢复战斗取消");
        Text_Title.Text = Text("title_warning");
        Text_Content.Text = Text("changeaccount_content", Save.GetUserName());
    }

    protected override void OnInit()
    {
        // When the player agrees, the caller closes the window.
        Button_Sure.onClick = () => transfer?.callback_sure?.Invoke();
        Button_Refuse.onClick = () =>
        {
            WindowUI.CloseWindow(WindowID.WindowID_ChangeAccount);
            transfer?.callback_confirm?.Invoke();
        };
    }

    protected override void OnOpen() =>
        transfer = ChangeAccountProxy.ArgumentsOf(nameof(ChangeAccountUICtrl),
            "OnOpen ChangeAccountProxy is null", "OnOpen ChangeAccountProxy.Data is null");
}
