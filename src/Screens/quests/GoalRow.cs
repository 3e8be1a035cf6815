namespace Screens.Quests;

/// <summary>A quest or an achievement: how far the player is, what it gives, and one button.</summary>
public abstract partial class GoalRow : Component
{
    [View] private Label TitleText = null!, GotoText = null!;
    [View] private ButtonCtrl GotoBtn = null!;
    [View] private Image GotoBtnImg = null!;
    [View] private ProgressTextCtrl mProgress = null!;

    /// <summary>What the button does.</summary>
    protected abstract void Press();

    /// <param name="leads">The button leads somewhere, and claims nothing.</param>
    protected void Show(string title, [TextId] string button, bool isOn, bool leads = false)
    {
        (TitleText.Text, GotoText.Text) = (title, Text(button));
        SpriteManager.GetUICommon(leads ? "Equip_Back_01_06" : "Equip_Back_01_10", GotoBtnImg);
        GotoBtn.SetEnable(isOn);
    }

    protected void ShowProgress(int target, int done) => (mProgress.max, mProgress.current) = (target, Math.Min(target, done));

    protected override void Awake() => GotoBtn.onClick = Press;
}
