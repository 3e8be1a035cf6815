namespace Screens.Battle;

/// <summary>Tells the player whether the challenge has succeeded.</summary>
public sealed partial class GameOverChallengeCtrl : Component
{
    [View] private SceneObject child = null!;
    [View] private Label Text_Content = null!;

    public void Show(bool isShown) => child.SetActive(isShown);

    public void SetContent(string value) => Text_Content.Text = value;
}

/// <summary>Tells the player that the rewards will come once the game is connected again.</summary>
public sealed partial class GameOver_NoNetCtrl : Component
{
    [View] private SceneObject child = null!;
    [View] private Image Image_NoNet = null!;
    [View] private Label Text_NoNet = null!;

    private Sequence? pulse;

    public void SetShow(bool isShown) => child.SetActive(isShown);

    public void OnLanguageUpdate() => Text_NoNet.Text = Text("GameOver_NoNet");

    protected override void Awake() =>
        pulse = Tweens.New().InRealTime()
            .Change(1, progress => Image_NoNet.Color = Color.White with { A = 1 - progress }).Loop(alternate: true);

    protected override void OnDestroy() => pulse?.Kill();
}
