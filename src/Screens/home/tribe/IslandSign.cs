using System.Numerics;

namespace Screens.Home;

/// <summary>
/// Words or a button that stand on the island. At the edges of the page words first step aside, then they fade. What a bubble would cover fades
/// until that has spoken.
/// </summary>
/// <param name="isFixed">A button stays in its place: aside it could lie over the next building.</param>
internal sealed class IslandSign(RectTransform sign, bool isFixed)
{
    private const float MaxStep = 10, FadeWidth = 6;

    private float step;
    private float visibility = 1;

    /// <param name="page">The page of the village, which may be sliding away.</param>
    /// <param name="bubble">What a building says now; empty for nothing.</param>
    public void KeepApart(in Rect page, in Rect bubble)
    {
        var way = isFixed ? 0 : WayOnto(page);
        StepAside(Math.Clamp(way, -MaxStep, MaxStep));
        Fade(sign.ScreenRect.Overlaps(bubble) ? 0 : 1 - Math.Clamp((Math.Abs(way) - MaxStep) / FadeWidth, 0, 1));
    }

    /// <summary>How far the sign would have to move from its place to be seen whole.</summary>
    private float WayOnto(in Rect page)
    {
        var area = sign.ScreenRect;
        var left = area.Min.X - step;
        var right = area.Max.X - step;
        if (right > page.Max.X)
            return page.Max.X - right;
        return Math.Max(0, page.Min.X - left);
    }

    private void StepAside(float newStep)
    {
        if (newStep == step)
            return;
        sign.AnchoredPosition += new Vector2(newStep - step, 0);
        step = newStep;
    }

    private void Fade(float newVisibility)
    {
        if (newVisibility == visibility)
            return;
        visibility = newVisibility;
        var group = sign.SceneObject.GetOrAddComponent<CanvasGroup>();
        group.Alpha = visibility;
        group.BlocksTouches = visibility > 0; // nobody means to press what he does not see
    }
}
