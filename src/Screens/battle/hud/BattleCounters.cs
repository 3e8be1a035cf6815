namespace Screens.Battle;

/// <summary>The diamonds that the run has brought.</summary>
public sealed partial class BattleDiamondCtrl : Component
{
    [View] private Image Image_Diamond = null!;
    [View] private Label Text_Diamond = null!;
}
