namespace Engine;

/// <summary>
/// A part of a scene object that makes it do something. Its life: <see cref="Awake"/>, <see cref="OnEnable"/>, then
/// <see cref="Start"/> before its first frame, the frame callbacks it asks for (<see cref="IFixedUpdate"/>,
/// <see cref="IContacts"/>, <see cref="IUpdate"/>, <see cref="ILateUpdate"/>), <see cref="OnDisable"/> and <see cref="OnDestroy"/>.
/// </summary>
[Family]
public abstract partial class Component
{
    private bool enabled = true;
    private bool isAwake;

    /// <summary>The object it belongs to; set before any callback.</summary>
    public SceneObject SceneObject { get; private set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>False once the component or its object is destroyed.</summary>
    internal bool Alive { get; private set; } = true;

    /// <summary>Whether the component is enabled and its object is active: only then it is called in each frame.</summary>
    public bool IsRunning { get; private set; }

    internal bool HasStarted { get; private set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (SceneObject is not null)
                Refresh();
        }
    }

    /// <summary>Removes the component at the end of the frame; its object stays.</summary>
    public void Destroy() => SceneObject.Scene.DestroyLater(this);

    /// <summary>Removes the component at once, so that its object can be used for something else in the same frame.</summary>
    public void DestroyNow()
    {
        End();
        SceneObject.RemoveComponent(this);
    }

    internal void Attach(SceneObject owner)
    {
        SceneObject = owner;
        Refresh();
    }

    /// <summary>Starts or stops the component after its own switch or its object's has changed.</summary>
    internal void Refresh()
    {
        if (SceneObject.ActiveInHierarchy && !isAwake && Alive)
        {
            isAwake = true;
            Guard.Call(this, static c => c.Awake());
        }

        // Asked only now, since Awake may switch off the component or its object.
        var shouldRun = enabled && Alive && SceneObject.ActiveInHierarchy;
        if (shouldRun == IsRunning)
            return;
        IsRunning = shouldRun;
        if (shouldRun)
        {
            SceneObject.Scene.Enter(this);
            Guard.Call(this, static c => c.OnEnable());
        }
        else
        {
            SceneObject.Scene.Remove(this);
            Guard.Call(this, static c => c.OnDisable());
        }
    }

    internal void StartOnce()
    {
        if (HasStarted)
            return;
        HasStarted = true;
        Guard.Call(this, static c => c.Start());
    }

    internal void End()
    {
        if (!Alive)
            return;
        Alive = false;
        Refresh();
        if (isAwake)
            Guard.Call(this, static c => c.OnDestroy());
    }

    /// <summary>Fills the fields marked [View]; the compiler writes it.</summary>
    protected internal virtual void BindView(Ui.ViewScope view)
    {
    }

    protected virtual void Awake()
    {
    }

    protected virtual void OnEnable()
    {
    }

    protected virtual void Start()
    {
    }

    protected virtual void OnDisable()
    {
    }

    protected virtual void OnDestroy()
    {
    }
}

/// <summary>Called once a game frame.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Called once a game frame after all updates, tweens and clips.</summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called before the updates of a game frame, but not while time stands still.</summary>
public interface IFixedUpdate
{
    void FixedUpdate();
}

/// <summary>Called for the application as a whole: in the background, without focus, about to end.</summary>
public interface IApplicationEvents
{
    void OnApplicationPause(bool paused)
    {
    }

    void OnApplicationFocus(bool focused)
    {
    }

    void OnApplicationQuit()
    {
    }
}
