using Game.App;

namespace Screens.Systems;

/// <summary>There is a newer game: what is new in it, and the way to it. There is no way past it.</summary>
public sealed partial class UpdateUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!;
    [View] private ButtonCtrl Button_Sure = null!;

    public override void OnLanguageChange()
    {
        (Text_Title.Text, Text_Sure.Text) = (Text("版本更新"), Text("客户端版本更新_前往"));
        Text_Content.Text = UpdateProxy.Given is { content.Length: > 0 } newer ? newer.content : Text("发现新版本，请立即更新！");
    }

    protected override void OnInit() => Button_Sure.onClick = static () => WebPages.Open(UpdateProxy.Given?.openurl ?? "");
}
