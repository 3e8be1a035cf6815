using System.Numerics;
using Engine.Ui;

namespace Game.Services;

/// <summary>A line that runs across the top of the screen, from right to left.</summary>
public sealed partial class BoardUICtrl : Component
{
    /// <summary>Units a second for long texts, and the seconds of a short one.</summary>
    private const float Speed = 200;
    private const float ShortTime = 4;

    [View] public Label Text1 = null!;

    private Action? onEnd;

    public bool IsPlay { get; private set; }

    public void Init(string value, Color color, Action end)
    {
        Text1.Text = value;
        Text1.Color = color;
        onEnd = end;
        Replay();
    }

    /// <summary>Says something else on the way.</summary>
    [ForScripts]
    public void ChangeText(string value) => Text1.Text = value;

    /// <summary>Lets the same text run through once more.</summary>
    public void Replay()
    {
        IsPlay = true;
        var width = Text1.PreferredWidth;
        var distance = UiScreen.Width + width;
        var seconds = width < Speed ? ShortTime : width / Speed + ShortTime;
        Tweens.New().RealTime()
            .Change(seconds, part => Text1.Transform.LocalPosition = new Vector3(distance * (0.5f - part), 0, 0), Ease.Linear)
            .Call(() =>
            {
                IsPlay = false;
                onEnd?.Invoke();
            });
    }
}
