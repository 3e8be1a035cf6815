using Engine.Ui;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;

namespace Screens.Systems;

/// <summary>There is a newer game: what is new in it, and the way to it. There is no way past it.</summary>
public sealed partial class UpdateUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!;
    [View] private ButtonCtrl Button_Sure = null!;

    private static UpdateProxy.Transfer? Newer => Facade.Instance.RetrieveProxy(UpdateProxy.NAME)?.Data as UpdateProxy.Transfer;

    public override void OnLanguageChange()
    {
        var words = LanguageManager.Instance;
        (Text_Title.Text, Text_Sure.Text) = (words.GetLanguageByTID("版本更新"), words.GetLanguageByTID("客户端版本更新_前往"));
        Text_Content.Text = Newer is { content.Length: > 0 } newer ? newer.content : words.GetLanguageByTID("发现新版本，请立即更新！");
    }

    protected override void OnInit() => Button_Sure.onClick = static () => WebPages.Open(Newer?.openurl ?? "");
}
