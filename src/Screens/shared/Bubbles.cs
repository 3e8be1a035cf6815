namespace Screens.Shared;

/// <summary>Small sheets that open below what they explain.</summary>
public static class Bubbles
{
    /// <summary>The bar of the home screen is so high.</summary>
    private const float Dock = 155;

    /// <summary>Puts a sheet so far below a node, but not under the lower edge of the screen.</summary>
    public static void PutBelow(this RectTransform sheet, Transform at, float by)
    {
        var lowest = Dock - Singletons.Get<UiScreen>().Height / 2 + sheet.Size.Y * sheet.Pivot.Y;
        sheet.Position = sheet.Position with { Y = Math.Max(at.Position.Y - by, lowest) };
    }
}
