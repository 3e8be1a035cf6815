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

    /// <summary>
    /// How much of the screen's right side the gauge of wonder takes while the tribe is defended. It would hide names and signs there.
    /// </summary>
    public static float GaugeWidth => GameLogic.InGame && GameLogic.Hold.BattleData.IsDefence ? 92 : 0;

    /// <summary>Moves a position in a window sideways, so that the player sees all of something of this width.</summary>
    public static Vector3 KeepOnScreen(Vector3 position, float width)
    {
        var visibleWidth = GaugeWidth > 0 ? GameLogic.DesignWidth : Singletons.Get<UiScreen>().WindowWidth;
        var leftmost = Math.Min(0, (width - visibleWidth) / 2);
        var rightmost = Math.Max(leftmost, -leftmost - GaugeWidth);
        return position with { X = Math.Clamp(position.X, leftmost, rightmost) };
    }
}
