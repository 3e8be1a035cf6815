using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

public sealed partial class BattleDiamondCtrl
{
    public void UpdateDiamond() => SetValue(GameLogic.Hold.BattleData.GetDiamond());

    public void SetValue(long value) => Text_Diamond.Text = value.ToString();

    /// <summary>Where it stands when it is shown, and beside the screen.</summary>
    public static float get_x(bool value) => value ? 0 : 200;

    public Vector3 GetDiamondPosition() => Image_Diamond.Transform.Position;

    public void Show(bool value, bool rightnow)
    {
        // Its place on the screen is its own.
    }
}
