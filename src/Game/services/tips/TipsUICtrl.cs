using Engine.Ui;

namespace Game.Services;

/// <summary>One line of text that comes and goes.</summary>
public sealed partial class TipsUICtrl : FadingTip
{
    [View] public Label Text1 = null!;
    [View] public CanvasGroup Group = null!;

    protected override CanvasGroup Look => Group;

    public void Init(string value, Color color, float time)
    {
        (Text1.Text, Text1.Color) = (value, color);
        Play(new(0, 90, 0), time);
    }

    /// <summary>Shows a text that stands still, so high above the middle of the screen.</summary>
    [ForScripts]
    public void InitNotAni(string value, float y)
    {
        (Text1.Text, Text1.Color) = (value, Color.White);
        Stand(new(0, y, 0));
    }
}
