using Engine.Ui;
using Game.Battle;

namespace Com.Cameras;

public sealed partial class UICamera
{
    private const float Coarsest = 0.5f, CoarsestUsual = 0.7f;

    private float shownPart = 1;

    /// <summary>The size of the screen in pixels when the game began.</summary>
    public int DefaultWidth { get; private set; }

    public int DefaultHeight { get; private set; }

    /// <summary>By how much a model in a window is enlarged to look as big as on a usual screen.</summary>
    public static float GetScaleFactor()
    {
        var hasManyPixels = Singletons.Get<UiScreen>().UnitsPerPixel < 0.5f;
        return 1 / (GetFOVScale() - (hasManyPixels ? 0 : 0.2f));
    }

    public void ResetReslution() => GameLogic.SetResolution(DefaultWidth, DefaultHeight);

    public void MatchScreen(bool isMatch)
    {
        // Every screen fits the window by itself.
    }

    /// <summary>Draws the picture at a part of the screen's size, which is faster.</summary>
    /// <param name="force">Allows a coarser picture than usual.</param>
    public void SetScreenReslution(float aspect, bool force)
    {
        if (aspect == shownPart)
            return;
        shownPart = aspect;
        aspect = Math.Clamp(aspect, force ? Coarsest : CoarsestUsual, 1);
        var width = (int)MathF.Round(aspect * DefaultWidth);
        var height = (int)MathF.Round(aspect * DefaultHeight);
        Debug.Log($"aspectWidth:{width},aspectHeight:{height}");
        GameLogic.SetResolution(width, height);
    }
}
