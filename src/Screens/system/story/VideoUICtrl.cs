namespace Screens.Systems;

/// <summary>
/// Tells the story: pictures fade in one after another, and then the lines of a text. Meanwhile the player is logged in. The home screen
/// opens at the end. A touch skips the present fade.
/// </summary>
[Window(WindowID.WindowID_VideoPlay, "VideoUIPanel", Layer = eFrontMask, IsPop = false, Place = WindowPlace.OverAll)]
public sealed partial class VideoUICtrl : MediatorCtrlBase
{
    private const float PictureFadeSeconds = 1, TextFadeSeconds = 2;

    [View] private ButtonCtrl ButtonClick = null!;
    [View] private CanvasGroup CG_Staget1 = null!, CG_Staget2 = null!;
    [View] private List<CanvasGroup> Stage1List = [], Stage2List = [], TextList = [];
    [View(Optional = true)] private List<Label> FadeTextList = [];

    private Sequence? fadeIn;
    private bool isNetShown;

    public override void OnLanguageChange()
    {
        foreach (var (index, line) in TextList.Index())
            line.SceneObject.GetComponentInChildren<Label>(alsoInactive: true)?.Text = Text($"cg_text_{index}");
        foreach (var label in FadeTextList)
            label.Text = Text(label.SceneObject.Name);
    }

    public void ShowNetDoing(bool isShown)
    {
        if (isShown == isNetShown || isShown && Save.GetServerUserID() != 0)
            return;
        isNetShown = isShown;
        WindowUI.ShowNetDoing(isShown);
    }

    /// <summary>Tells the player that the login has failed, and tries again until it succeeds.</summary>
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

    protected override void OnInit() => ButtonClick.onClick = () => fadeIn?.Complete();

    protected override void OnOpen()
    {
        Save.PlatformLogin.Begin(onDone: null);
        SoundManager.Instance?.StopBackgroundMusic();
        SoundManager.Instance?.PlayUI(Sounds.Story);
        foreach (var part in (IEnumerable<CanvasGroup>)[.. TextList, .. Stage1List, .. Stage2List, CG_Staget2])
            part.Alpha = 0;
        CG_Staget1.Alpha = 1;
        FadeInAll(Stage1List, PictureFadeSeconds, () => FadeIn(CG_Staget2, PictureFadeSeconds, () =>
        {
            FadeOut(CG_Staget1, PictureFadeSeconds);
            FadeInAll(Stage2List, PictureFadeSeconds, () => FadeIn(CG_Staget2, PictureFadeSeconds, () =>
            {
                FadeOut(CG_Staget2, TextFadeSeconds);
                FadeInAll(TextList, TextFadeSeconds, StartMain);
            }));
        }));
    }

    protected override void OnClose()
    {
        SoundManager.Instance?.StopUI(Sounds.Story);
        ShowNetDoing(false);
    }

    private static void StartMain()
    {
        WindowUI.CloseWindow(WindowID.WindowID_VideoPlay);
        WindowUI.ShowWindow(WindowID.WindowID_Main);
        SoundManager.Instance?.PlayBackgroundMusic(BackgroundMusicType.eMain); // home may have been open all the time
        WindowUI.ShowMask(true);
        WindowUI.ShowMask(false);
    }

    private void FadeInAll(List<CanvasGroup> parts, float seconds, Action onDone, int index = 0)
    {
        if (index < parts.Count)
            FadeIn(parts[index], seconds, () => FadeInAll(parts, seconds, onDone, index + 1));
        else
            onDone();
    }

    private void FadeIn(CanvasGroup group, float seconds, Action onDone)
    {
        var from = group.Alpha;
        fadeIn = mSequencePool.Get().InRealTime()
            .Change(seconds, progress => group.Alpha = float.Lerp(from, 1, progress))
            .OnComplete(onDone);
    }

    /// <summary>Fades out a part of the story, while the next one fades in.</summary>
    private void FadeOut(CanvasGroup group, float seconds) =>
        mSequencePool.Get().InRealTime().Change(seconds, progress => group.Alpha = 1 - progress);
}
