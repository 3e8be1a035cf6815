using Engine.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The darkness of a room with the light around the hero, which shrinks when his light goes out.</summary>
public sealed partial class DarknessCtrl : Component, ILateUpdate
{
    /// <summary>Sizes of the light around the hero: when the room begins, with a light, and without one.</summary>
    private const float StartSize = 1.8f, BrightSize = 1, DimSize = 0.55f;

    private const float SizeChangePerSecond = 1.6f;

    [View] private Image Shade = null!;

    private float size = BrightSize;

    void ILateUpdate.LateUpdate()
    {
        if (GameLogic.Self is not { } hero || !hero.Exists())
            return;
        Shade.Transform.Position = Utils.WorldToUIPoint(hero.position);
        var wantedSize = hero.HaveBuff(GameLogic.Release.MapCreatorCtrl.GetLightBuffID()) ? BrightSize : DimSize;
        var step = GameTime.Delta * SizeChangePerSecond;
        size += Math.Clamp(wantedSize - size, -step, step);
        Shade.Transform.LocalScale = new(size, size, 1);
    }

    protected override void Awake() => Shade.SceneObject.AddComponent<Hanging>();

    protected override void OnEnable() => size = StartSize;
}
