using System.Numerics;
using Engine.Ui;

namespace Game.Services;

/// <summary>A text that runs across the top of the screen, from right to left.</summary>
public sealed partial class BoardUICtrl : Component
{
    /// <summary>A long text takes one second more for each of these units of its width.</summary>
    private const float WidthPerSecond = 200;

    /// <summary>How long a short text takes, in seconds.</summary>
    private const float MinSeconds = 4;

    [View] public Label Text1 = null!;

    private Action? onEnd;

    public bool IsPlay { get; private set; }

    public void Init(string text, Color color, Action ended)
    {
        Text1.Text = text;
        Text1.Color = color;
        onEnd = ended;
        Replay();
    }

    /// <summary>Changes the text while it runs.</summary>
    [ForScripts]
    public void ChangeText(string value) => Text1.Text = value;

    /// <summary>Lets the text run across the screen once more.</summary>
    public void Replay()
    {
        IsPlay = true;
        var width = Text1.PreferredWidth;
        var distance = UiScreen.Width + width;
        var seconds = width < WidthPerSecond ? MinSeconds : width / WidthPerSecond + MinSeconds;
        Tweens.New().InRealTime()
            .Change(seconds, progress => Text1.Transform.LocalPosition = new Vector3(distance * (0.5f - progress), 0, 0), Ease.Linear)
            .Call(() =>
            {
                IsPlay = false;
                onEnd?.Invoke();
            });
    }
}
