using System.Numerics;

namespace Common;

public sealed partial class TouchAndMouseInput
{
    /// <summary>Seconds since the touch began, whatever the game's pace.</summary>
    public float holdTime => startHoldTime is { } start ? (float)(GameTime.RealNow - start) : 0;

    public void SetEffectiveArea(Vector2 center, float radius) => effectiveArea = new ScreenCycleArea(center, radius);

    public void SetEffectiveArea(float left, float bottom, float width, float height) =>
        effectiveArea = new ScreenRectArea(left, bottom, width, height);

    /// <summary>Ends the touch at once, where it was last seen.</summary>
    public void Reset()
    {
        if (IsInTouch())
            End(holdPosition);
    }
}
