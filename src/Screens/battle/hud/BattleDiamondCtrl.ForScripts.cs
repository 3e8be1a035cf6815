using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

public sealed partial class BattleDiamondCtrl
{
    public void UpdateDiamond() => SetValue(GameLogic.Hold.BattleData.GetDiamond());

    public void SetValue(long value) => Text_Diamond.Text = value.ToString();

    /// <summary>0 on the screen, and 200 beside it.</summary>
    public static float get_x(bool value) => value ? 0 : 200;

    public Vector3 GetDiamondPosition() => Image_Diamond.Transform.Position;

    public void Show(bool value, bool rightnow)
    {
        // The view alone says where it stands.
    }
}
