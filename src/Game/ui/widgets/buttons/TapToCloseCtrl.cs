using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>The text "Tap anywhere to go on" below rewards, which fades in and out.</summary>
public sealed partial class TapToCloseCtrl : Component
{
    [View(Optional = true)] public SceneObject? child;
    [View(Optional = true)] public ButtonCtrl? Button_Close;
    [View] public Label Text_Content = null!;

    private Sequence? fading;

    public Action? OnClose { get; set; }

    public void Show(bool value)
    {
        child?.SetActive(value);
        if (value)
            Play();
    }

    public void Play()
    {
        fading?.Kill();
        Text_Content.Text = LanguageManager.Instance.GetLanguageByTID("TapToClose");
        fading = Tweens.New().InRealTime()
            .Change(1, progress => Text_Content.Color = Text_Content.Color.WithAlpha(progress), Ease.InOutQuad).Loop(alternate: true);
    }

    protected override void Awake() => Button_Close?.onClick = () => OnClose?.Invoke();

    /// <summary>Sets the text each time, since the player may have chosen another language.</summary>
    protected override void OnEnable() => Play();

    protected override void OnDisable() => fading?.Kill();
}
