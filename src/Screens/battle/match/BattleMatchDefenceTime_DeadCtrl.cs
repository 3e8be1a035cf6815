namespace Screens.Battle;

/// <summary>Counts the seconds until the fallen hero gets up again.</summary>
public sealed partial class BattleMatchDefenceTime_DeadCtrl : Component
{
    [View] private SceneObject child = null!;
    [View] private Label Text_DeadContent = null!, Text_DeadTime = null!;

    private Sequence? ticking;
    private Action? onEnd;
    private int secondsLeft;

    public void Show(bool isShown) => child.SetActive(isShown);

    public void SetTime(int seconds, Action callback)
    {
        secondsLeft = seconds;
        onEnd = callback;
        OnLanguageChange();
        Text_DeadTime.Text = $"{seconds}";
        ticking?.Kill();
        ticking = Tweens.Every(1, Tick).InRealTime();
    }

    public void Deinit() => ticking?.Kill();

    public void OnLanguageChange() => Text_DeadContent.Text = Text("对战_复活倒计时");

    protected override void OnDestroy() => Deinit();

    private void Tick()
    {
        secondsLeft--;
        if (secondsLeft > 0)
        {
            Text_DeadTime.Text = $"{secondsLeft}";
            return;
        }

        Deinit();
        onEnd?.Invoke();
        Show(false);
    }
}
