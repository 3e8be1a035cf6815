using LuaInterfaces;

namespace Screens.Equipment;

/// <summary>Shows the player's ids, his server, and the progress to his next level. Only scripts open this window.</summary>
[Window(WindowID.WindowID_RoleInfo2, "roleinfo2panel", IsPop = false)]
public sealed partial class RoleInfo2UICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!;
    [View] private ButtonCtrl Button_Sure = null!;
    [View] private ProgressTextCtrl mExpBar = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("UICommon_Tip");
        Text_Sure.Text = Text("确定");
        Text_Content.Text = $"{AttributeTexts.Labelled(Text("设置_玩家ID"), Save.CharName)}\nServer ID: {Save.GetServerUserID()}";
        if (AccountInterface.GetServerName() is { Length: > 0 } server)
            Text_Content.Text += "\n" + AttributeTexts.Labelled(Text("服务器名称"), server);
        mExpBar.max = Save.GetExpByLevel(Save.GetLevel());
        mExpBar.current = (int)Save.GetExp();
    }

    protected override void OnInit() =>
        ClosePanelAction = Button_Sure.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_RoleInfo2);
}
