namespace Screens.Shared;

/// <summary>Small sheets that open below what they explain.</summary>
public static class Bubbles
{
    /// <summary>The height of the bar at the foot of the home screen.</summary>
    private const float BarHeight = 155;

    /// <summary>Puts a sheet below a node, but never so low that the bar of the home screen would cover it.</summary>
    public static void PutBelow(this RectTransform sheet, Transform anchor, float distance)
    {
        var lowest = BarHeight - Singletons.Get<UiScreen>().Height / 2 + sheet.Size.Y * sheet.Pivot.Y;
        sheet.Position = sheet.Position with { Y = Math.Max(anchor.Position.Y - distance, lowest) };
    }
}
