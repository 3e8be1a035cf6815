using Engine.Ui;

namespace Game.Services;

/// <summary>A short message that comes and goes by itself.</summary>
public sealed partial class TipsUICtrl : FadingTip
{
    private const float LineHeight = 38, WidestLine = 640;

    [View] public Label Text1 = null!;
    [View] public CanvasGroup Group = null!;

    protected override CanvasGroup Look => Group;

    public void Init(string value, Color color, float time)
    {
        Write(value, color);
        Play(new(0, 90, 0), time);
    }

    /// <summary>Shows a text that stands still, so high above the middle of the screen.</summary>
    [ForScripts]
    public void InitNotAni(string value, float y)
    {
        Write(value, Color.White);
        Stand(new(0, y, 0));
    }

    /// <summary>The plate is as high as its lines. What is wider than the plate can be goes on in the next one.</summary>
    private void Write(string value, Color color)
    {
        Text1.Text = value;
        Text1.Color = color;
        Text1.MostLines = 1 + value.Count('\n') + (int)(Text1.PreferredWidth / WidestLine);
        var plate = (RectTransform)Text1.Transform.Parent!;
        plate.Size = plate.Size with { Y = LineHeight * Text1.MostLines };
    }
}
