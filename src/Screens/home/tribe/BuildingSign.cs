namespace Screens.Home;

/// <summary>A name, badge or button that stands at a building, and makes way for the columns of buttons at the sides of the screen.</summary>
internal sealed class BuildingSign(RectTransform sign)
{
    private float visibility = 1;

    public void KeepFree(in Rect leftColumn, in Rect rightColumn)
    {
        var area = sign.ScreenRect;
        var newVisibility = Math.Min(VisibilityBeside(leftColumn, area), VisibilityBeside(rightColumn, area));
        if (newVisibility == visibility)
            return;
        visibility = newVisibility;
        sign.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = visibility;
    }

    /// <summary>The captions of the buttons fill their column, so a sign that reaches into it is gone at once.</summary>
    private static float VisibilityBeside(in Rect column, in Rect area)
    {
        const float FadeWidth = 6;
        if (area.Max.Y <= column.Min.Y || area.Min.Y >= column.Max.Y)
            return 1;
        var overlap = Math.Min(area.Max.X, column.Max.X) - Math.Max(area.Min.X, column.Min.X);
        return 1 - Math.Clamp(overlap / FadeWidth, 0, 1);
    }
}
