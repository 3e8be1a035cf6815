using System.Numerics;

namespace Screens.Home;

/// <summary>Words that stand at a building. At the edges of the page they first step aside, then they fade.</summary>
internal sealed class BuildingSign(RectTransform sign)
{
    private const float MaxStep = 36, FadeWidth = 6;

    private float step;
    private float visibility = 1;

    /// <param name="page">The page of the village, which may be sliding away.</param>
    public void KeepOn(in Rect page)
    {
        var area = sign.ScreenRect;
        var home = new Rect(area.Min - new Vector2(step, 0), area.Max - new Vector2(step, 0));
        var way = 0f;
        if (home.Max.X > page.Max.X)
            way = page.Max.X - home.Max.X;
        else if (home.Min.X < page.Min.X)
            way = page.Min.X - home.Min.X;
        StepAside(Math.Clamp(way, -MaxStep, MaxStep));
        Fade(1 - Math.Clamp((Math.Abs(way) - MaxStep) / FadeWidth, 0, 1));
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
