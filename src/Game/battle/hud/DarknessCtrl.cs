using Engine.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The dark of a room, and in it the light around the hero. It closes in when his light goes out.</summary>
public sealed partial class DarknessCtrl : Component, ILateUpdate
{
    /// <summary>Sizes of the light around the hero.</summary>
    private const float Wide = 1.8f, Bright = 1, Dim = 0.55f;

    private const float ChangePerSecond = 1.6f;

    [View] private Image Shade = null!;

    private float size = Bright;

    void ILateUpdate.LateUpdate()
    {
        if (GameLogic.Self is not { } hero || !hero.Exists())
            return;
        Shade.Transform.Position = Utils.WorldToUIPoint(hero.position);
        var wanted = hero.HaveBuff(GameLogic.Release.MapCreatorCtrl.GetLightBuffID()) ? Bright : Dim;
        var step = GameTime.Delta * ChangePerSecond;
        size += Math.Clamp(wanted - size, -step, step);
        Shade.Transform.LocalScale = new(size, size, 1);
    }

    protected override void OnEnable() => size = Wide;
}
