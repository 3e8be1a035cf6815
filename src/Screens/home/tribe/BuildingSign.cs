using System.Numerics;

namespace Screens.Home;

/// <summary>
/// A name, badge or button that stands at a building, and makes way for the columns of buttons at the sides of the screen: first it steps
/// aside, then it fades. So do words at the edges of the page.
/// </summary>
internal sealed class BuildingSign(RectTransform sign)
{
    private const float MaxStep = 36, FadeWidth = 6;

    /// <summary>A button that steps aside at an edge could lie over the next building.</summary>
    private readonly bool hasButton = sign.SceneObject.GetComponentInChildren<ButtonCtrl>(alsoInactive: true) is not null;

    private float step;
    private float visibility = 1;

    /// <param name="page">The page of the village, which may be sliding away.</param>
    /// <param name="isLost">Whether the building itself lies below a column: beside it, its sign would seem to belong to a button.</param>
    public void KeepFree(in Rect page, in Rect leftColumn, in Rect rightColumn, bool isLost = false)
    {
        var area = sign.ScreenRect;
        var home = new Rect(area.Min - new Vector2(step, 0), area.Max - new Vector2(step, 0));
        var way = 0f;
        if (home.Overlaps(leftColumn))
            way = leftColumn.Max.X - home.Min.X;
        else if (home.Overlaps(rightColumn))
            way = rightColumn.Min.X - home.Max.X;
        else if (!hasButton && home.Max.X > page.Max.X)
            way = page.Max.X - home.Max.X;
        else if (!hasButton && home.Min.X < page.Min.X)
            way = page.Min.X - home.Min.X;
        StepAside(Math.Clamp(way, -MaxStep, MaxStep));
        Fade(isLost ? 0 : 1 - Math.Clamp((Math.Abs(way) - MaxStep) / FadeWidth, 0, 1));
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
        sign.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = visibility;
    }
}
