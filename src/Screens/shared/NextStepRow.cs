namespace Screens.Shared;

/// <summary>A line that says what would help, and a button that leads there.</summary>
public sealed partial class NextStepRow : Component
{
    [View] private Label Words = null!;
    [View] private ButtonCtrl GoBtn = null!;

    /// <param name="step">Null hides it.</param>
    /// <param name="leave">Closes what the player sees now, and then goes.</param>
    public void Show(NextStep? step, Action<Action> leave)
    {
        SceneObject.SetActive(step is not null);
        if (step is null)
            return;
        Words.Text = Text(step.Words);
        GoBtn.onClick = () => leave(step.GoThere);
    }
}
