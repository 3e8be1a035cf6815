namespace Screens.Systems;

/// <summary>A notice with one button, and perhaps a picture.</summary>
[Window(WindowID.WindowID_PopWindowOne, "PopWindowOneUIPanel", State = WindowState.Anywhere)]
public sealed partial class PopWindowOneUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!;
    [View] private Image Item = null!;
    [View] private ButtonCtrl Button_Sure = null!, Button_Close = null!;

    private PopWindowOneProxy.Transfer transfer = new();

    public override void OnLanguageChange()
    {
        // The caller passes the texts.
    }

    protected override void OnInit()
    {
        Button_Close.onClick = CloseWindow;
        PressOnBackKey(Button_Close);
        Button_Sure.onClick = () =>
        {
            CloseWindow();
            transfer.callback?.Invoke();
        };
    }

    protected override void OnOpen()
    {
        var given = PopWindowOneProxy.ArgumentsOf(nameof(PopWindowOneUICtrl), "OnOpen PopWindowOneProxy is null",
            "OnOpen PopWindowOneProxy.Data is null");
        if (given is not { } notice)
            return;
        PopWindowUICtrl.EnableJoystick(false);
        transfer = notice;
        Text_Title.Text = notice.title;
        Text_Content.Text = notice.content;
        Text_Sure.Text = notice.sure;
        Button_Close.SceneObject.SetActive(notice.showclosebutton);
        Item.SceneObject.SetActive(notice.spriteName.Length > 0);
        if (notice.spriteName.Length > 0)
            SpriteManager.GetEquip(notice.spriteName, Item);
        var sound = SoundForPicture(notice.spriteName);
        if (sound > 0)
            SoundManager.Instance?.PlayUI(sound);
    }

    protected override void OnClose() => PopWindowUICtrl.EnableJoystick(true);

    private static int SoundForPicture(string picture) => picture switch
    {
        "CaiJiShu" => Sounds.OpenBook,
        "YouYiBaoXiang" or "TaoTaiBaoXiang" => Sounds.OpenTreasure,
        _ => 0,
    };

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_PopWindowOne);
}
