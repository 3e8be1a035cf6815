namespace Screens.Equipment;

/// <summary>A banner that tells how the hero's strength has changed.</summary>
public sealed partial class PowerUpdateCtrl : Component
{
    [View] private RectTransform child = null!, image_bg = null!;
    [View] private Label Text_Value = null!, Text_Change = null!;
}
