using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using Game.Battle;

namespace Qel.Util;

public static partial class Utils
{
    /// <summary>Where a point of the battle shows, in units from the lower left corner.</summary>
    public static Vector3 World2Screen(Vector3 worldPosition)
    {
        var window = Singletons.Get<WorldCamera>().ToWindow(worldPosition);
        return new(window.X * GameLogic.Width, window.Y * GameLogic.Height, 0);
    }

    /// <summary>Where a point of the battle shows, in the units of windows from the middle of the screen.</summary>
    public static Vector3 WorldToUIPoint(Vector3 worldPosition) =>
        new(Singletons.Get<UiScreen>().ToUnits(Singletons.Get<WorldCamera>().ToWindow(worldPosition)), 0);

    /// <summary>Moves a position in a window sideways, so that something of this width stays on the screen.</summary>
    public static Vector3 KeepOnScreen(Vector3 position, float width)
    {
        var widest = Math.Max(0, (GameLogic.DesignWidth - width) / 2);
        return position with { X = Math.Clamp(position.X, -widest, widest) };
    }
}
