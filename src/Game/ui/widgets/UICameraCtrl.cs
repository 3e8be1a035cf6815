using Engine.Drawing;
using Game.Battle;

namespace Game.Ui;

/// <summary>Fits a camera to the area for which screens are drawn, and then removes itself.</summary>
public sealed class UICameraCtrl : Component
{
    public WorldCamera? mCamera { get; set; }

    protected override void Start()
    {
        mCamera?.HalfWidth = GameLogic.Width / 2;
        Transform.LocalPosition = new(GameLogic.Width / 2, GameLogic.Height / 2, -100);
        Destroy();
    }
}
