/*
 * Lets a plain object share the frame loop: Creat makes a scene object under the common top
 * object, adds this component and hangs the given callbacks on it, and the component calls them
 * from its own turns. A callback left null is skipped.
 */
using Com.Delegate;

/// <summary>Gives objects that are no components their turn in each frame.</summary>
public sealed class ComponentUpdate : Component, IUpdate, ILateUpdate, IFixedUpdate
{
    private const string Collection = "Controller_Collection";

    public CallBack? OnUpdate;
    public CallBack? OnDraw;
    public CallBack? OnLateUpdate;
    public CallBack? OnFixedUpdate;
    public CallBack? OnRelease;

    /// <summary>The object below which all of them stand.</summary>
    public static SceneObject Top => Singletons.Get<Scene>().Find(Collection) ?? new SceneObject(Collection);

    public static ComponentUpdate Creat(CallBack? update, string name,
        CallBack? onLate = null, CallBack? onFixed = null, CallBack? onRelease = null)
    {
        var updater = new SceneObject(name, Top).AddComponent<ComponentUpdate>();
        // Set only after AddComponent, so anything that it runs at once finds no callbacks.
        updater.OnUpdate = update;
        updater.OnLateUpdate = onLate;
        updater.OnFixedUpdate = onFixed;
        updater.OnRelease = onRelease;
        return updater;
    }

    void IUpdate.Update() => OnUpdate?.Invoke();

    void ILateUpdate.LateUpdate() => OnLateUpdate?.Invoke();

    void IFixedUpdate.FixedUpdate() => OnFixedUpdate?.Invoke();

    /// <summary>
    /// Bound to disabling, so each OnDisable calls it.
    /// </summary>
    protected override void OnDisable() => OnRelease?.Invoke();
}
