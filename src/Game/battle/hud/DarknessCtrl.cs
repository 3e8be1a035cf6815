using Engine.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The dark of a room, and in it the light around the hero. It closes in when his light goes out.</summary>
public sealed partial class DarknessCtrl : Component, ILateUpdate
{
    private const float Bright = 1, Dim = 0.55f, Second = 1.6f;

    [View] private Image Shade = null!;

    private float size = Bright;

    void ILateUpdate.LateUpdate()
    {
        if (GameLogic.Self is not { } hero || !hero.Exists())
            return;
        Shade.Transform.Position = Utils.WorldToUIPoint(hero.position);
        var wanted = hero.HaveBuff(GameLogic.Release.MapCreatorCtrl.GetLightBuffID()) ? Bright : Dim;
        size += Math.Clamp(wanted - size, -GameTime.Delta * Second, GameTime.Delta * Second);
        Shade.Transform.LocalScale = new(size, size, 1);
    }

    /// <summary>It begins wide.</summary>
    protected override void OnEnable() => size = Bright * 1.8f;
}
