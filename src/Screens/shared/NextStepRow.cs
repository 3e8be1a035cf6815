namespace Screens.Shared;

/// <summary>A line with a suggestion, and a button that leads to where the player can follow it.</summary>
public sealed partial class NextStepRow : Component
{
    [View] private Label Words = null!;
    [View] private ButtonCtrl GoBtn = null!;

    /// <param name="step">The suggestion; null to hide the line.</param>
    /// <param name="leave">Closes the present window, and then runs the action that it is given.</param>
    public void Show(NextStep? step, Action<Action> leave)
    {
        SceneObject.SetActive(step is not null);
        if (step is null)
            return;
        Words.Text = Text(step.Words);
        GoBtn.onClick = () => leave(step.GoThere);
    }
}
