using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Does something once, some seconds after its object is shown. The countdown starts anew whenever the object is shown again.
/// </summary>
public abstract class Countdown(float seconds) : Component, IUpdate
{
    protected bool bStart { get; set; }

    protected float SecondsLeft { get; set; }

    protected float Seconds { get; set; } = seconds;

    /// <summary>Seconds of battle since the last frame.</summary>
    protected virtual float Delta => Updater.delta;

    public void Update()
    {
        if (!bStart)
            return;
        SecondsLeft -= Delta;
        if (SecondsLeft > 0)
        {
            OnPassing();
            return;
        }

        bStart = false;
        OnOver();
    }

    protected override void OnEnable() => Restart();

    protected virtual void Restart()
    {
        SecondsLeft = Seconds;
        bStart = true;
    }

    protected void Restart(float seconds)
    {
        Seconds = seconds;
        Restart();
    }

    /// <summary>Called in each frame until the time is over.</summary>
    protected virtual void OnPassing()
    {
    }

    protected abstract void OnOver();
}

/// <summary>Lets an effect fade, and gives it back to its pool.</summary>
public sealed class AutoDespawn() : Countdown(2)
{
    private const float FadeSeconds = 0.15f;

    private Engine.Models.Figure? figure;
    private Action? onDespawn;
    private Action? insteadOfDespawn;
    private bool isGivenBack;

    [ForScripts]
    public float DespawnTime { get => Seconds; set => Seconds = value; }

    /// <summary>Sets how many seconds the countdown lasts. A running one begins anew with them.</summary>
    public void SetDespawnTime(float seconds) => Seconds = SecondsLeft = seconds;

    /// <summary>Changes only the running countdown. The next one lasts as long as before.</summary>
    public void SetSecondsLeft(float seconds) => SecondsLeft = seconds;

    /// <param name="action">Called each time when the time is over.</param>
    public void SetDespawnTime(float seconds, Action action)
    {
        SetDespawnTime(seconds);
        onDespawn = action;
    }

    /// <summary>Sets what is called in place of giving the effect back. When the effect is shown again, this is forgotten.</summary>
    public void SetDespawnFunc(Action action) => insteadOfDespawn = action;

    public float GetTime() => SecondsLeft;

    /// <summary>Whether the effect has been given back and not been shown since. It must not be given back twice.</summary>
    public bool IsDisable() => isGivenBack;

    public void OnDisabled()
    {
        SecondsLeft = 0;
        isGivenBack = true;
        bStart = false;
    }

    protected override void Restart()
    {
        base.Restart();
        insteadOfDespawn = null;
        isGivenBack = false;
        figure ??= SceneObject.GetComponent<Engine.Models.Figure>();
        figure?.Alpha = 1;
    }

    protected override void OnPassing()
    {
        if (SecondsLeft < FadeSeconds)
            figure?.Alpha = SecondsLeft / FadeSeconds;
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

    /// <summary>
    /// Whether the object goes back to its pool in place of being destroyed. Only for objects that nothing else refers to.
    /// </summary>
    public bool ReturnsToPool { get; set; }

    [ForScripts]
    public float DestroyTime { get => Seconds; set => Seconds = value; }

    public void SetDestroyTime(float seconds) => Restart(seconds);

    public void SetDestroyAction(Action? action) => onDestroy = action;

    public float GetLeftTime() => SecondsLeft;

    protected override void OnOver()
    {
        var destroyAction = onDestroy;
        onDestroy = null;
        destroyAction?.Invoke();
        if (ReturnsToPool)
            GameLogic.EffectCache(SceneObject);
        else
            SceneObject.Destroy();
    }
}

/// <summary>Gives the object of a sound back when the sound is over. The countdown runs in real time.</summary>
public sealed class AutoDespawnSound() : Countdown(1)
{
    /// <summary>The sound that the object plays.</summary>
    public SoundData? sounddata { get; set; }

    /// <summary>Called with the object's name when the sound is over. Without it the object is destroyed.</summary>
    public Action<string, SoundData?>? callback { get; set; }

    [ForScripts]
    public float DespawnTime { get => Seconds; set => Seconds = value; }

    protected override float Delta => GameTime.RealDelta;

    public void SetDespawnTime(float seconds) => Restart(seconds);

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

/// <summary>Binds a repeating sound to an object: it pauses while the object is hidden, and ends with the object.</summary>
public sealed class AutoDestroySound : Component
{
    private SoundData? soundData;

    /// <summary>Whether the sound still belongs to this object. When it has ended, the object of the sound may play another one.</summary>
    private bool IsSoundOwner => soundData?.OwnerWatcher == this && soundData.obj.Exists();

    /// <summary>Binds a new sound, and ends the one before.</summary>
    public void SetSoundData(SoundData data)
    {
        End();
        soundData = data;
        data.OwnerWatcher = this;
        if (!IsRunning)
            SetSoundActive(false);
    }

    public void SetSoundActive(bool active)
    {
        if (!IsSoundOwner)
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
        if (!IsSoundOwner)
            return;
        // A paused battle also pauses its sounds, but this one has to end now.
        soundData!.Hold(false);
        soundData.Timer.OnEndSound();
    }
}

/// <summary>Switches off the collider of an area after a while. Its picture stays.</summary>
public sealed class AutoDisable() : Countdown(1)
{
    private SphereCollider? sphere;

    [ForScripts]
    public float DisableTime { get => Seconds; set => Seconds = value; }

    [ForScripts]
    public void SetDisableTime(float seconds) => Restart(seconds);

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

    /// <summary>Whether the part is shown again together with the object.</summary>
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
