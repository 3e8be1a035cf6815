/*
 * Moves the hole of the mask and fades its colour. The methods change what HoleMask keeps and then
 * call Refresh, since only that places and paints the four sides.
 */
using Engine.Ui;

namespace Game.Ui;

public sealed partial class UAutoMask
{
    private static readonly Color tipsColor = new(168 / 255f, 186 / 255f, 201 / 255f);

    private Sequence? fade;
    private bool isDark;

    public void SetTarget(RectTransform? target)
    {
        _target = target;
        Refresh();
    }

    public void RefreshScreen() => Refresh();

    public void MatchScreen(bool isMatch)
    {
        _isMatch = isMatch;
        Refresh();
    }

    /// <summary>Dims the screen in two seconds, or lights it up in one.</summary>
    public void SetFadeColor(bool dark)
    {
        if (dark == isDark)
            return;
        isDark = dark;
        fade?.Kill();
        _Tips?.SceneObject.SetActive(true);
        // Starting from the present alpha lets a fade that was cut short turn round without a
        // jump.
        var from = Color.A;
        var to = dark ? 0.8f : 0;
        fade = Tweens.New().InRealTime().Change(dark ? 2 : 1, progress =>
        {
            Color = Color.WithAlpha(from + (to - from) * progress);
            // The mask is darkest at 0.8, so the division makes the text fully opaque there and
            // half opaque at 0.4.
            _Tips?.Color = tipsColor.WithAlpha(Color.A / 0.8f);
            Refresh();
        }).Call(() => _Tips?.SceneObject.SetActive(dark));
    }
}
