using Game.Battle;

namespace Screens.Battle;

/// <summary>The diamonds that the run has brought.</summary>
public sealed partial class BattleDiamondCtrl : Component
{
    [View] private Image Image_Diamond = null!;
    [View] private Label Text_Diamond = null!;
}

/// <summary>Runs steps one after the other, by the battle's own time.</summary>
public sealed class ActionUpdateCtrl : ActionBasic;
