namespace Screens.Systems;

/// <summary>Plays a short film from the village, which cannot be skipped. The player gets his reward when it ends.</summary>
[Window(WindowID.WindowID_AdInside, "AdInsideUIPanel", Layer = eFrontMask,
    IsPop = false, State = WindowState.Uncounted, Place = WindowPlace.OverAll)]
public sealed partial class AdInsideUICtrl : MediatorCtrlBase, IUpdate
{
    [View] private FilmPlayer mPlayer = null!;
    [View] private AdInsideTimeCtrl mTimeCtrl = null!;

    private AdInsideProxy.Transfer? transfer;
    private float shownSeconds;

    public override void OnLanguageChange()
    {
        // The window has no texts.
    }

    public void Update()
    {
        shownSeconds += GameTime.RealDelta;
        if (mPlayer.IsPlaying)
            mTimeCtrl.SetCurrent(shownSeconds);
    }

    protected override void OnInit() => ClosePanelAction = static () => { };

    protected override void OnOpen()
    {
        transfer = AdInsideProxy.ArgumentsOf(nameof(AdInsideUICtrl), "AdInsideProxy is invalid.");
        shownSeconds = 0;
        if (transfer is null || !Singletons.Get<ContentFolder>().TryFind("films", Singletons.Get<FilmReel>().TakeNext(), out var file))
        {
            Finish();
            return;
        }

        var film = Film.Read(File.ReadLines(file));
        SoundManager.Instance?.PauseBackgroundMusic();
        mTimeCtrl.SetMax(film.Scenes.Sum(static scene => scene.Length));
        mPlayer.Ended = Finish;
        mPlayer.Play(film);
    }

    protected override void OnClose()
    {
        SoundManager.Instance?.ResumeBackgroundMusic();
        mPlayer.Ended = null;
        mPlayer.Stop();
    }

    private void Finish()
    {
        WindowUI.CloseWindow(WindowID.WindowID_AdInside);
        transfer?.finish_callback?.Invoke();
    }
}

/// <summary>The films from the village, which take turns.</summary>
internal sealed class FilmReel
{
    private const int FilmCount = 4;

    private long turn = TimeAPI.GetTime() / 60; // the game does not always start with the same one

    /// <summary>The name of the film whose turn it is.</summary>
    public string TakeNext() => $"village{turn++ % FilmCount + 1}";
}

/// <summary>Shows the seconds that are left, inside a ring that gets shorter.</summary>
public sealed partial class AdInsideTimeCtrl : Component
{
    [View] private Image Image_Circle = null!;
    [View] private Label Text_Time = null!;

    private float maxSeconds;

    public void SetMax(float maxSeconds) => this.maxSeconds = maxSeconds;

    public void SetCurrent(float shownSeconds)
    {
        Text_Time.Text = ((int)(maxSeconds - shownSeconds)).ToString();
        Image_Circle.FillAmount = 1 - shownSeconds / maxSeconds;
    }
}
