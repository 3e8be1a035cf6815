namespace Screens.Quests;

/// <summary>A quest or an achievement, with the player's progress and one button.</summary>
public abstract partial class GoalRow : Component
{
    /// <summary>
    /// How long taps are ignored after another goal has taken this row, as it does after a claim. They were meant for the old goal.
    /// </summary>
    private const float SettleSeconds = 0.4f;

    [View] private Label TitleText = null!, GotoText = null!;
    [View] private ButtonCtrl GotoBtn = null!;
    [View] private Image GotoBtnImg = null!;
    [View] private ProgressTextCtrl mProgress = null!;

    private double titleShownTime;

    /// <summary>What the button does.</summary>
    protected abstract void Press();

    /// <param name="isLink">Whether the button leads to another window, and does not claim anything.</param>
    protected void Show(string title, [TextId] string button, bool isOn, bool isLink = false)
    {
        if (TitleText.Text != title)
            titleShownTime = GameTime.RealNow;
        TitleText.Text = title;
        GotoText.Text = Text(button);
        SpriteManager.GetUICommon(isLink ? "Equip_Back_01_06" : "Equip_Back_01_10", GotoBtnImg);
        GotoBtn.SetEnable(isOn);
    }

    protected void ShowProgress(int target, int done)
    {
        mProgress.max = target;
        mProgress.current = Math.Min(target, done);
    }

    protected override void Awake() => GotoBtn.onClick = () =>
    {
        if (GameTime.RealNow - titleShownTime >= SettleSeconds)
            Press();
    };
}
