using System.Numerics;

namespace Game.Battle;

/// <summary>An effect in which something appears above its target and drops on it.</summary>
public abstract class FallingCtrl : Component, IUpdate
{
    private const float GrowSeconds = 0.3f;

    /// <summary>The thing appears with the size that it has after so many seconds of growing.</summary>
    private const float GrownSeconds = 0.1f;

    /// <summary>Seconds until the thing begins to fall.</summary>
    private const float FallStartSeconds = 1.2f;

    /// <summary>Seconds until the thing has landed.</summary>
    private const float LandSeconds = 1.4f;

    private float time;

    /// <summary>The thing that drops.</summary>
    public SceneObject? child { get; set; }

    /// <summary>Where the thing appears, from where it lands.</summary>
    protected abstract Vector3 StartOffset { get; }

    public void Update()
    {
        if (child is not { ActiveSelf: true })
            return;
        time = Math.Min(time + GameTime.Delta, LandSeconds);
        PlaceChild();
        if (time >= LandSeconds)
            child.SetActive(false);
    }

    protected override void OnEnable()
    {
        time = 0;
        child?.SetActive(true);
        if (child is not null)
            PlaceChild();
    }

    private void PlaceChild()
    {
        var remainingPart = 1 - Math.Clamp((time - FallStartSeconds) / (LandSeconds - FallStartSeconds), 0, 1);
        child!.Transform.LocalPosition = StartOffset * remainingPart;
        child.Transform.LocalScale = new(Math.Clamp(time, GrownSeconds, GrowSeconds) / GrowSeconds);
    }
}

public sealed class Bullet1021_01Ctrl : FallingCtrl
{
    protected override Vector3 StartOffset => new(0, 0, 15);
}

public sealed class Bullet6000Ctrl : FallingCtrl
{
    public float height { get; set; } = 30;

    protected override Vector3 StartOffset => new(0, height, 0);
}
