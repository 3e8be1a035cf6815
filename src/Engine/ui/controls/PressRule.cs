namespace Engine.Ui;

/// <summary>
/// How the press of a control does its work: at once. The game sets a rule of its own, by which a control waits for the answers
/// that its work has asked for.
/// </summary>
public sealed class PressRule
{
    public Action<Control, Action> Apply { get; set; } = static (_, work) => work();
}
