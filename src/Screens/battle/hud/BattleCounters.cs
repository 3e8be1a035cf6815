using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>The diamonds that the run has brought.</summary>
public sealed partial class BattleDiamondCtrl : Component
{
    [View] private Image Image_Diamond = null!;
    [View] private Label Text_Diamond = null!;

    public void UpdateDiamond() => SetValue(GameLogic.Hold.BattleData.GetDiamond());

    public void SetValue(long value) => Text_Diamond.Text = value.ToString();

    /// <summary>Where it stands when it is shown, and beside the screen.</summary>
    public static float get_x(bool value) => value ? 0 : 200;

    public Vector3 GetDiamondPosition() => Image_Diamond.Transform.Position;
}

/// <summary>Steps that follow each other on the clock of the battle.</summary>
public sealed class ActionUpdateCtrl : ActionBasic;
