using Com.Config;
using Engine.Ui;
using Game.Services;
using Game.Ui;

namespace Screens.Systems;

/// <summary>This client is too old for the game server. There is no way past it.</summary>
public sealed partial class ForceUpdateUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!;
    [View] private ButtonCtrl Button_Sure = null!;

    public override void OnLanguageChange()
    {
        var words = LanguageManager.Instance;
        (Text_Title.Text, Text_Content.Text) = (words.GetLanguageByTID("title_warning"), words.GetLanguageByTID("forceupdate_content"));
        Text_Sure.Text = words.GetLanguageByTID("恢复战斗确定");
    }

    protected override void OnInit() => Button_Sure.onClick = static () => WebPages.Open(ServerConfig.GetAppUpdateUrl());
}
