using Game.App;

namespace Screens.Temple;

/// <summary>Tells the player whether he played the melody right. When he closes the window, the temple is told that he knows.</summary>
public abstract partial class MusicAnswer(WindowID window, string title, string textId, bool isRight) : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText = null!, SureText = null!;
    [View] private ButtonCtrl SureBtn = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text(title);
        DescText.Text = Text(textId);
        SureText.Text = Text("确定");
    }

    protected override void OnInit() => ClosePanelAction = SureBtn.onClick = () => WindowUI.CloseWindow(window);

    protected override void OnOpen() => SoundManager.Instance?.PlayUI(Sounds.Open);

    protected override void OnClose() => Notice.Send(NotifyConst.GodMusic_Answer_OnCall, isRight);
}

[Window(WindowID.WindowID_MusicSuccess, "Music/MusicSuccessPanel", Layer = eFront2, Name = "MusicSuccessMediator")]
public sealed class MusicSuccUICtrl() : MusicAnswer(WindowID.WindowID_MusicSuccess, "成功", "破解乐神成功", isRight: true);

[Window(WindowID.WindowID_MusicFail, "Music/MusicFailPanel", Layer = eFront2)]
public sealed class MusicFailUICtrl() : MusicAnswer(WindowID.WindowID_MusicFail, "失败", "破解乐神失败", isRight: false);
