using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Does something once, some seconds after its object was shown. It starts anew each time when the object is shown again.
/// </summary>
public abstract class Countdown(float seconds) : Component, IUpdate
{
    protected bool bStart { get; set; }

    protected float Left { get; set; }

    protected float Seconds { get; set; } = seconds;

    /// <summary>Seconds of battle since the last frame.</summary>
    protected virtual float Delta => Updater.delta;

    public void Update()
    {
        if (!bStart)
            return;
        Left -= Delta;
        if (Left > 0)
            return;
        bStart = false;
        OnOver();
    }

    protected override void OnEnable() => Restart();

    protected virtual void Restart()
    {
        Left = Seconds;
        bStart = true;
    }

    protected void Restart(float seconds)
    {
        Seconds = seconds;
        Restart();
    }

    protected abstract void OnOver();
}

/// <summary>Gives an effect back to its pool.</summary>
public sealed class AutoDespawn() : Countdown(2)
{
    private Action? onDespawn;
    private Action? insteadOfDespawn;
    private bool isDisable;

    [ForScripts]
    public float DespawnTime { get => Seconds; set => Seconds = value; }

    /// <summary>Sets what is left, too. One that is over does not begin again.</summary>
    public void SetDespawnTime(float value) => Seconds = Left = value;

    /// <summary>It stays so long this time; the next one who shows it finds it as it was.</summary>
    public void LastFor(float seconds) => Left = seconds;

    /// <param name="action">Called each time when the time is over.</param>
    public void SetDespawnTime(float value, Action action)
    {
        SetDespawnTime(value);
        onDespawn = action;
    }

    /// <summary>Called instead of giving it back, until it is shown again.</summary>
    public void SetDespawnFunc(Action action) => insteadOfDespawn = action;

    [ForScripts]
    public float GetTime() => Left;

    /// <summary>Set from when it was given back until it is shown again: nobody gives it back twice.</summary>
    public bool IsDisable() => isDisable;

    public void OnDisabled()
    {
        Left = 0;
        isDisable = true;
        bStart = false;
    }

    protected override void Restart()
    {
        base.Restart();
        insteadOfDespawn = null;
        isDisable = false;
    }

    protected override void OnOver()
    {
        onDespawn?.Invoke();
        if (insteadOfDespawn is { } instead)
            instead();
        else
            GameLogic.EffectCache(SceneObject);
    }
}

/// <summary>Destroys its object.</summary>
public sealed class AutoDestroy() : Countdown(1)
{
    private Action? onDestroy;

    /// <summary>Whether nobody keeps the object in mind, so this time it goes back to its pool instead.</summary>
    public bool GoesBack { get; set; }

    [ForScripts]
    public float DestroyTime { get => Seconds; set => Seconds = value; }

    public void SetDestroyTime(float time) => Restart(time);

    public void SetDestroyAction(Action? action) => onDestroy = action;

    public float GetLeftTime() => Left;

    protected override void OnOver()
    {
        var call = onDestroy;
        onDestroy = null;
        call?.Invoke();
        if (GoesBack)
            GameLogic.EffectCache(SceneObject);
        else
            SceneObject.Destroy();
    }
}

/// <summary>Gives an object that sounds back when its sound is over, however slowly the battle goes.</summary>
public sealed class AutoDespawnSound() : Countdown(1)
{
    /// <summary>What it belongs to.</summary>
    public SoundData? sounddata { get; set; }

    /// <summary>Takes it back, by the name of its object; without it the object is destroyed.</summary>
    public Action<string, SoundData?>? callback { get; set; }

    [ForScripts]
    public float DespawnTime { get => Seconds; set => Seconds = value; }

    protected override float Delta => GameTime.RealDelta;

    public void SetDespawnTime(float time) => Restart(time);

    /// <summary>Goes on after <see cref="SetPause"/>.</summary>
    public void SetStart() => bStart = true;

    public void SetPause() => bStart = false;

    /// <summary>Ends the sound now.</summary>
    public void OnEndSound()
    {
        if (!bStart)
            return;
        bStart = false;
        OnOver();
    }

    protected override void OnOver()
    {
        if (callback is null)
            SceneObject.Destroy();
        else
            callback(SceneObject.Name, sounddata);
    }
}

/// <summary>Binds a sound that repeats to its object: silent while that is hidden, over when it is gone.</summary>
public sealed class AutoDestroySound : Component
{
    private SoundData? soundData;

    /// <summary>The sound may have ended, and its object sound for somebody else by now.</summary>
    private bool IsOurs => soundData?.Owner == this && soundData.obj.Exists();

    /// <summary>An object that was kept and shown again begins its sound anew, so the old one ends.</summary>
    public void SetSoundData(SoundData data)
    {
        End();
        soundData = data;
        data.Owner = this;
        if (!IsRunning)
            SetSoundActive(false);
    }

    public void SetSoundActive(bool active)
    {
        if (!IsOurs)
            return;
        soundData!.obj.SetActive(active);
        if (active)
            soundData.Play();
    }

    protected override void OnEnable() => SetSoundActive(true);

    protected override void OnDisable() => SetSoundActive(false);

    protected override void OnDestroy() => End();

    private void End()
    {
        if (!IsOurs)
            return;
        // Also while the battle stands still, when nothing else may end.
        soundData!.Hold(false);
        soundData.Timer.OnEndSound();
    }
}

/// <summary>An area hurts only for a while; its picture stays.</summary>
public sealed class AutoDisable() : Countdown(1)
{
    private SphereCollider? sphere;

    [ForScripts]
    public float DisableTime { get => Seconds; set => Seconds = value; }

    [ForScripts]
    public void SetDisableTime(float time) => Restart(time);

    public void ColliderEnable(bool enable)
    {
        sphere ??= SceneObject.GetComponent<SphereCollider>();
        if (sphere is not null)
            sphere.Enabled = enable;
    }

    protected override void Restart()
    {
        base.Restart();
        ColliderEnable(true);
    }

    protected override void OnOver() => ColliderEnable(false);
}

/// <summary>Hides a part of its object.</summary>
public sealed class AutoHide() : Countdown(1)
{
    [ForScripts]
    public float DelayTime { get => Seconds; set => Seconds = value; }

    /// <summary>Shows the part again with the object.</summary>
    public bool activeReset { get; set; }

    public SceneObject? hideGo { get; set; }

    protected override void Restart()
    {
        base.Restart();
        if (activeReset)
            hideGo?.SetActive(true);
    }

    protected override void OnOver() => hideGo?.SetActive(false);
}
