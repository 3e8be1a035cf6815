using Engine.Ui;

namespace Game.Services;

/// <summary>A short message that fades in and out by itself.</summary>
public sealed partial class TipsUICtrl : FadingTip
{
    private const float LineHeight = 38, MaxLineWidth = 640;

    [View] public Label Text1 = null!;
    [View] public CanvasGroup Group = null!;

    protected override CanvasGroup FadingGroup => Group;

    public void Init(string value, Color color, float time)
    {
        Write(value, color);
        Play(new(0, 90, 0), time);
    }

    /// <summary>Shows a text that does not move.</summary>
    /// <param name="y">How far above the middle of the screen.</param>
    [ForScripts]
    public void InitNotAni(string value, float y)
    {
        Write(value, Color.White);
        ShowStill(new(0, y, 0));
    }

    /// <summary>Sets the text, and makes its background as high as all lines. A text that is too wide goes on in the next line.</summary>
    private void Write(string value, Color color)
    {
        Text1.Text = value;
        Text1.Color = color;
        Text1.MaxLines = 1 + value.Count('\n') + (int)(Text1.PreferredWidth / MaxLineWidth);
        var background = (RectTransform)Text1.Transform.Parent!;
        background.Size = background.Size with { Y = LineHeight * Text1.MaxLines };
    }
}
