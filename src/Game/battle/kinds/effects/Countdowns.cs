// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>Does something once, some seconds after its object was shown. It starts anew each time when the object is shown again.</summary>
public abstract class Countdown(float seconds) : Component, IUpdate
{
    protected bool bStart { get; set; } = default !;
    protected float Left { get; set; } = default !;
    /// <summary>Seconds of battle.</summary>
    protected float Seconds { get; set; } = default !;
    protected virtual float Delta => throw new System.NotImplementedException();

    public void Update() => throw new System.NotImplementedException();
    protected virtual void Restart() => throw new System.NotImplementedException();
    protected void Restart(float seconds) => throw new System.NotImplementedException();
    protected abstract void OnOver();
}

/// <summary>Gives an effect back to its pool.</summary>
public sealed class AutoDespawn() : Countdown(2)
{
    public float DespawnTime { get; set; } = default !;

    /// <summary>Sets what is left, too. One that is over does not begin again.</summary>
    public void SetDespawnTime(float value) => throw new System.NotImplementedException();
    /// <param name = "action">Called each time when the time is over.</param>
    public void SetDespawnTime(float value, Action action) => throw new System.NotImplementedException();
    /// <summary>Called instead of giving it back, until it is shown again.</summary>
    public void SetDespawnFunc(Action action) => throw new System.NotImplementedException();
    public float GetTime() => throw new System.NotImplementedException();
    /// <summary>Set from when it was given back until it is shown again: nobody gives it back twice.</summary>
    public bool IsDisable() => throw new System.NotImplementedException();
    public void OnDisabled() => throw new System.NotImplementedException();
    protected override void OnOver() => throw new System.NotImplementedException();
}

/// <summary>Destroys its object.</summary>
public sealed class AutoDestroy() : Countdown(1)
{
    public float DestroyTime { get; set; } = default !;

    public void SetDestroyTime(float time) => throw new System.NotImplementedException();
    public void SetDestroyAction(Action? action) => throw new System.NotImplementedException();
    public float GetLeftTime() => throw new System.NotImplementedException();
    protected override void OnOver() => throw new System.NotImplementedException();
}

/// <summary>An area hurts only for a while; its picture stays.</summary>
public sealed class AutoDisable() : Countdown(1)
{
    public float DisableTime { get; set; } = default !;

    public void SetDisableTime(float time) => throw new System.NotImplementedException();
    public void ColliderEnable(bool enable) => throw new System.NotImplementedException();
    protected override void OnOver() => throw new System.NotImplementedException();
}

/// <summary>Hides a part of its object.</summary>
public sealed class AutoHide() : Countdown(1)
{
    public float DelayTime { get; set; } = default !;
    /// <summary>Shows the part again with the object.</summary>
    public bool activeReset { get; set; } = default !;
    public SceneObject? hideGo { get; set; } = default !;

    protected override void OnOver() => throw new System.NotImplementedException();
}
