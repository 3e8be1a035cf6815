using System.Numerics;

namespace Game.Battle;

/// <summary>An effect in which something appears above its target and drops on it.</summary>
public abstract class FallingCtrl : Component, IUpdate
{
    private const float Grown = 0.3f, Smallest = 0.1f, DownTime = 1.2f, AllTime = 1.4f;

    private float time;

    /// <summary>What drops.</summary>
    public SceneObject? child { get; set; }

    /// <summary>Where it appears.</summary>
    protected abstract Vector3 Above { get; }

    public void Update()
    {
        if (child is not { ActiveSelf: true })
            return;
        time = Math.Min(time + GameTime.Delta, AllTime);
        Place();
        if (time >= AllTime)
            child.SetActive(false);
    }

    protected override void OnEnable()
    {
        time = 0;
        child?.SetActive(true);
        if (child is not null)
            Place();
    }

    private void Place()
    {
        var left = 1 - Math.Clamp((time - DownTime) / (AllTime - DownTime), 0, 1);
        child!.Transform.LocalPosition = Above * left;
        child.Transform.LocalScale = new(Math.Clamp(time, Smallest, Grown) / Grown);
    }
}

public sealed class Bullet1021_01Ctrl : FallingCtrl
{
    protected override Vector3 Above => new(0, 0, 15);
}

public sealed class Bullet6000Ctrl : FallingCtrl
{
    public float height { get; set; } = 30;

    protected override Vector3 Above => new(0, height, 0);
}
