using Com.Config;
using Game.App;

namespace Screens.Systems;

/// <summary>Tells that this client is too old for the game server. The player can only update it.</summary>
[Window(WindowID.WindowID_ForceUpdate, "ForceUpdateUIPanel",
    Layer = eFrontMask, State = WindowState.Anywhere, Place = WindowPlace.OverAll)]
public sealed partial class ForceUpdateUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!;
    [View] private ButtonCtrl Button_Sure = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("title_warning");
        Text_Content.Text = Text("forceupdate_content");
        Text_Sure.Text = Text("恢复战斗确定");
    }

    protected override void OnInit() => Button_Sure.onClick = static () => WebPages.Open(ServerConfig.GetAppUpdateUrl());
}
