namespace Engine.Ui;

/// <summary>How a press does its work. Whoever asks others for an answer gives it a rule of his own.</summary>
public sealed class PressRule
{
    public Action<Control, Action> Do { get; set; } = static (_, work) => work();
}
