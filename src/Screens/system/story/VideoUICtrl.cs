namespace Screens.Systems;

/// <summary>
/// Tells the story in pictures that fade in one after another, then line by line, while the player is logged in behind it, and leads
/// home. A touch ends the fade that is running.
/// </summary>
[Window(WindowID.WindowID_VideoPlay, "VideoUIPanel", Layer = eFrontMask, IsPop = false, Place = WindowPlace.OverAll)]
public sealed partial class VideoUICtrl : MediatorCtrlBase
{
    private const float PictureSeconds = 1, LineSeconds = 2;

    [View] private ButtonCtrl ButtonClick = null!;
    [View] private CanvasGroup CG_Staget1 = null!, CG_Staget2 = null!;
    [View] private List<CanvasGroup> Stage1List = [], Stage2List = [], TextList = [];
    [View(Optional = true)] private List<Label> FadeTextList = [];

    private Sequence? currTweener, leaving;
    private bool showNet;

    public override void OnLanguageChange()
    {
        foreach (var (index, line) in TextList.Index())
            line.SceneObject.GetComponentInChildren<Label>(alsoInactive: true)?.Text = Text($"cg_text_{index}");
        foreach (var label in FadeTextList)
            label.Text = Text(label.SceneObject.Name);
    }

    public void ShowNetDoing(bool value)
    {
        if (value == showNet || value && Save.GetServerUserID() != 0)
            return;
        showNet = value;
        WindowUI.ShowNetDoing(value);
    }

    /// <summary>The login did not come about: asks until it does.</summary>
    public void ShowRetry()
    {
        WindowUI.ShowPopWindowOneUI(Text("first_login_title"), Text("first_login_content"), Text("common_retry"),
            showCloseButton: false, () => Tweens.After(1, Retry));

        void Retry() => Save.PlatformLogin.Begin(() =>
        {
            if (Save.GetServerUserID() == 0)
                ShowRetry();
        });
    }

    protected override void OnInit() => ButtonClick.onClick = () => currTweener?.Complete();

    protected override void OnOpen()
    {
        Save.PlatformLogin.Begin(null);
        SoundManager.Instance?.StopBackgroundMusic();
        SoundManager.Instance?.PlayUI(Sounds.Story);
        foreach (var part in (IEnumerable<CanvasGroup>)[.. TextList, .. Stage1List, .. Stage2List, CG_Staget2])
            part.Alpha = 0;
        CG_Staget1.Alpha = 1;
        ShowAll(Stage1List, PictureSeconds, () => Fade(CG_Staget2, PictureSeconds, () =>
        {
            Leave(CG_Staget1, PictureSeconds);
            ShowAll(Stage2List, PictureSeconds, () => Fade(CG_Staget2, PictureSeconds, () =>
            {
                Leave(CG_Staget2, LineSeconds);
                ShowAll(TextList, LineSeconds, StartMain);
            }));
        }));
    }

    protected override void OnClose()
    {
        currTweener?.Kill();
        leaving?.Kill();
        SoundManager.Instance?.StopUI(Sounds.Story);
        ShowNetDoing(false);
    }

    private static void StartMain()
    {
        WindowUI.CloseWindow(WindowID.WindowID_VideoPlay);
        WindowUI.ShowWindow(WindowID.WindowID_Main);
        WindowUI.ShowMask(true);
        WindowUI.ShowMask(false);
    }

    private void ShowAll(List<CanvasGroup> parts, float seconds, Action then, int index = 0)
    {
        if (index < parts.Count)
            Fade(parts[index], seconds, () => ShowAll(parts, seconds, then, index + 1));
        else
            then();
    }

    private void Fade(CanvasGroup part, float seconds, Action then)
    {
        var from = part.Alpha;
        currTweener = Tweens.New().RealTime().Change(seconds, progress => part.Alpha = float.Lerp(from, 1, progress)).OnComplete(then);
    }

    /// <summary>Fades out what has been seen, while the next comes.</summary>
    private void Leave(CanvasGroup part, float seconds) => leaving = Tweens.New().RealTime().Change(seconds, progress => part.Alpha = 1 - progress);
}
