namespace Engine;

/// <summary>All objects that exist, and the callbacks that reach their components in each game frame.</summary>
public sealed class Scene
{
    private readonly HashSet<SceneObject> objects = [];
    private readonly CallbackList<Component> starts = new(static c => c.StartOnce());
    private readonly CallbackList<IFixedUpdate> fixedUpdates = new(static c => c.FixedUpdate());
    private readonly CallbackList<IUpdate> updates = new(static c => c.Update());
    private readonly CallbackList<ILateUpdate> lateUpdates = new(static c => c.LateUpdate());
    private readonly List<(SceneObject Object, float At)> objectsToDestroy = [];
    private readonly List<Component> componentsToDestroy = [];
    private int lastInstanceID;

    /// <summary>How many objects exist. After a battle there are as many as before, unless something was left behind.</summary>
    public int Count => objects.Count;

    public IEnumerable<SceneObject> Objects => objects;

    /// <summary>The object at a path that begins at the top ("Canvas/HPParent"), active or not.</summary>
    public SceneObject? Find(ReadOnlySpan<char> path)
    {
        var cut = path.IndexOf('/');
        var firstName = cut < 0 ? path : path[..cut];
        foreach (var sceneObject in objects)
        {
            if (sceneObject.Transform.Parent is not null || !firstName.SequenceEqual(sceneObject.Name))
                continue;
            var found = cut < 0 ? sceneObject : sceneObject.Find(path[(cut + 1)..]);
            if (found is not null)
                return found;
        }

        return null;
    }

    /// <summary>Tells every running component that listens for the application's own events.</summary>
    public void CallListeners(Action<IApplicationEvents> call)
    {
        var listeners = objects.SelectMany(o => o.Components).Where(c => c.IsRunning).OfType<IApplicationEvents>().ToList();
        foreach (var listener in listeners)
            Guard.Call(listener, call);
    }

    internal int NextInstanceID() => ++lastInstanceID;

    internal void Add(SceneObject sceneObject) => objects.Add(sceneObject);

    internal void Remove(SceneObject sceneObject) => objects.Remove(sceneObject);

    internal void Enter(Component component)
    {
        if (!component.HasStarted)
            starts.Add(component);
        if (component is IFixedUpdate fixedUpdate)
            fixedUpdates.Add(fixedUpdate);
        if (component is IUpdate update)
            updates.Add(update);
        if (component is ILateUpdate lateUpdate)
            lateUpdates.Add(lateUpdate);
    }

    internal void Remove(Component component)
    {
        if (!component.HasStarted)
            starts.Remove(component);
        if (component is IFixedUpdate fixedUpdate)
            fixedUpdates.Remove(fixedUpdate);
        if (component is IUpdate update)
            updates.Remove(update);
        if (component is ILateUpdate lateUpdate)
            lateUpdates.Remove(lateUpdate);
    }

    internal void DestroyLater(SceneObject sceneObject, float delaySeconds) =>
        objectsToDestroy.Add((sceneObject, GameTime.Now + delaySeconds));

    internal void DestroyLater(Component component) => componentsToDestroy.Add(component);

    internal void FixedUpdate()
    {
        Start();
        fixedUpdates.Call();
    }

    internal void Update()
    {
        Start();
        updates.Call();
    }

    internal void LateUpdate() => lateUpdates.Call();

    internal void RemoveDestroyed()
    {
        // A component that ends may destroy others: they go in the same frame.
        for (var i = 0; i < componentsToDestroy.Count; i++)
        {
            componentsToDestroy[i].End();
            componentsToDestroy[i].SceneObject.RemoveComponent(componentsToDestroy[i]);
        }

        componentsToDestroy.Clear();
        var keptCount = 0;
        for (var i = 0; i < objectsToDestroy.Count; i++)
        {
            if (objectsToDestroy[i].At <= GameTime.Now)
                objectsToDestroy[i].Object.End();
            else
                objectsToDestroy[keptCount++] = objectsToDestroy[i];
        }

        objectsToDestroy.RemoveRange(keptCount, objectsToDestroy.Count - keptCount);
    }

    private void Start() => starts.CallOnce();
}
