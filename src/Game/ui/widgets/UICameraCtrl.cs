using Engine.Drawing;
using Game.Battle;

namespace Game.Ui;

/// <summary>Lets a camera see just the area for which screens are drawn, and is gone.</summary>
public sealed class UICameraCtrl : Component
{
    public WorldCamera? mCamera { get; set; }

    protected override void Start()
    {
        mCamera?.HalfHeight = GameLogic.Height / 2;
        Transform.LocalPosition = new(GameLogic.Width / 2, GameLogic.Height / 2, -100);
        Destroy();
    }
}
