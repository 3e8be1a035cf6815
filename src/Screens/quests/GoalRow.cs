using Screens.Shared;

namespace Screens.Quests;

/// <summary>A quest or an achievement, with the player's progress and one button.</summary>
public abstract partial class GoalRow : Component
{
    [View] private Label TitleText = null!, GotoText = null!;
    [View] private ButtonCtrl GotoBtn = null!;
    [View] private Image GotoBtnImg = null!;
    [View] private ProgressTextCtrl mProgress = null!;

    /// <summary>What the button does.</summary>
    protected abstract void Press();

    /// <param name="isLink">Whether the button leads to another window, and does not claim anything.</param>
    protected void Show(string title, [TextId] string button, bool isOn, bool isLink = false)
    {
        TitleText.Text = title;
        GotoText.Text = Text(button);
        ButtonLooks.Show(GotoBtnImg, isLink);
        GotoBtn.SetEnable(isOn);
    }

    protected void ShowProgress(int target, int done)
    {
        mProgress.max = target;
        mProgress.current = Math.Min(target, done);
    }

    protected override void Awake() => GotoBtn.onClick = Press;
}
