namespace Screens.Quests;

/// <summary>A quest or an achievement: how far the player is, what it gives, and one button.</summary>
public abstract partial class GoalRow : Component
{
    /// <summary>
    /// After a claim another goal stands in this row at once. So long a second tap is ignored: it was not meant for that one.
    /// </summary>
    private const float SettleSeconds = 0.4f;

    [View] private Label TitleText = null!, GotoText = null!;
    [View] private ButtonCtrl GotoBtn = null!;
    [View] private Image GotoBtnImg = null!;
    [View] private ProgressTextCtrl mProgress = null!;

    private double shownSince;

    /// <summary>What the button does.</summary>
    protected abstract void Press();

    /// <param name="leads">Whether the button leads somewhere, and claims nothing.</param>
    protected void Show(string title, [TextId] string button, bool isOn, bool leads = false)
    {
        if (TitleText.Text != title)
            shownSince = GameTime.RealNow;
        TitleText.Text = title;
        GotoText.Text = Text(button);
        SpriteManager.GetUICommon(leads ? "Equip_Back_01_06" : "Equip_Back_01_10", GotoBtnImg);
        GotoBtn.SetEnable(isOn);
    }

    protected void ShowProgress(int target, int done)
    {
        mProgress.max = target;
        mProgress.current = Math.Min(target, done);
    }

    protected override void Awake() => GotoBtn.onClick = () =>
    {
        if (GameTime.RealNow - shownSince >= SettleSeconds)
            Press();
    };
}
