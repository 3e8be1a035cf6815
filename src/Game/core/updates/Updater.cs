using Game.Battle;

namespace Qel.Util;

/// <summary>
/// Passes the frames of a battle on to weapons, skills, monsters and bullets. While the battle is paused only those go on
/// that asked for it. It lives as long as the battle, and so do their registrations.
/// </summary>
public sealed partial class Updater : Component, IUpdate, ILateUpdate, IFixedUpdate
{
    private readonly HubCallbacks<Action<float>> update = new(static (call, delta) => call(delta));
    private readonly HubCallbacks<Action<float>> updateIgnoreTime = new(static (call, delta) => call(delta));
    private readonly HubCallbacks<Action<float>> updateUI = new(static (call, delta) => call(delta));
    private readonly HubCallbacks<Action<float>> updateUIIgnoreTime = new(static (call, delta) => call(delta));
    private readonly HubCallbacks<Action> lateUpdate = new(static (call, _) => call());
    private readonly HubCallbacks<Action> fixedUpdate = new(static (call, _) => call());

    private static UpdaterState State => Singletons.Get<UpdaterState>();

    /// <summary>The length of a frame in seconds for everything in battle. Setting 0 brings back the real length.</summary>
    public static float delta
    {
        get => State.m_delta != 0 ? State.m_delta : GameTime.Delta;
        set => State.m_delta = value;
    }

    public static float deltaIgnoreTime => GameTime.RealDelta;

    public static float AliveTime => GameTime.Now;

    public static float unscaleAliveTime => (float)GameTime.RealNow;

    public event Action<float> onUpdate { add => update.Add(value); remove => update.Remove(value); }

    public event Action<float> onUpdateIgnoreTime { add => updateIgnoreTime.Add(value); remove => updateIgnoreTime.Remove(value); }

    public event Action<float> onUpdateUI { add => updateUI.Add(value); remove => updateUI.Remove(value); }

    public event Action<float> onUpdateUIIgnoreTime { add => updateUIIgnoreTime.Add(value); remove => updateUIIgnoreTime.Remove(value); }

    public event Action onLateUpdate { add => lateUpdate.Add(value); remove => lateUpdate.Remove(value); }

    public event Action onFixedUpdate { add => fixedUpdate.Add(value); remove => fixedUpdate.Remove(value); }

    /// <summary>The hub of this battle, made when there is none.</summary>
    public static Updater GetUpdater()
    {
        if (!State.updater.Exists())
            State.updater = new SceneObject("updater").AddComponent<Updater>();
        return State.updater;
    }

    public static void UpdaterDeinit()
    {
        if (State.updater.Exists())
        {
            // A destroyed object still takes part in this frame, but it must not call anybody back any more.
            State.updater.Enabled = false;
            State.updater.SceneObject.Destroy();
        }

        State.updater = null;
    }

    /// <summary>Calls back in each frame of the battle. The name only tells the reader of the code who asks.</summary>
    public static void AddUpdate(string name, Action<float> callback, bool ignoreTimeScale = false)
    {
        var updater = GetUpdater();
        var callbacks = ignoreTimeScale ? updater.updateIgnoreTime : updater.update;
        callbacks.Add(callback);
    }

    public static void RemoveUpdate(string name, Action<float> callback)
    {
        State.updater?.update.Remove(callback);
        State.updater?.updateIgnoreTime.Remove(callback);
    }

    void IUpdate.Update()
    {
        updateIgnoreTime.Run(deltaIgnoreTime);
        // A callback may pause the battle: the next list feels it in the same frame.
        if (!GameLogic.Paused)
            update.Run(delta);
        updateUIIgnoreTime.Run(deltaIgnoreTime);
        if (!GameLogic.Paused)
            updateUI.Run(delta);
    }

    void ILateUpdate.LateUpdate()
    {
        if (!GameLogic.Paused)
            lateUpdate.Run(delta);
    }

    void IFixedUpdate.FixedUpdate()
    {
        if (!GameLogic.Paused)
            fixedUpdate.Run(delta);
    }
}

/// <summary>The hub of the running battle, and the length of a frame that was set for it.</summary>
public sealed class UpdaterState
{
    public Updater? updater { get; set; }

    public float m_delta { get; set; }
}
