namespace Game.Core;

/// <summary>Where the one component of a class is kept.</summary>
internal sealed class ComponentSlot<T> where T : Component, new()
{
    private readonly Lock gate = new();

    public static ComponentSlot<T> Current => Singletons.Get<ComponentSlot<T>>();

    public T? Instance { get; set; }

    /// <summary>Set when the component was destroyed: late callers get null, so that nothing comes back while the game ends.</summary>
    public bool IsClosed { get; private set; }

    public void Close()
    {
        Instance = null;
        IsClosed = true;
    }

    /// <param name="isLogged">Whether the log tells of an instance that is gone, or that was there already.</param>
    public T? FindOrMake(string name, bool isLogged = false)
    {
        if (IsClosed && isLogged)
            Debug.LogWarning($"[Singleton] Instance '{typeof(T)}' already destroyed on application quit. Won't create again - returning null.");
        if (IsClosed || Instance.Exists())
            return Instance;
        lock (gate)
        {
            if (Instance.Exists())
                return Instance;
            var found = Singletons.Get<Scene>().Objects.Select(sceneObject => sceneObject.GetComponent<T>()).OfType<T>().ToList();
            if (isLogged && found.Count > 1)
                Debug.LogWarning(
                    "[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopenning the scene might fix it.");
            else if (isLogged && found.Count == 1)
                Debug.Log("[Singleton] Using instance already created: " + found[0].SceneObject.Name);
            Instance = found.FirstOrDefault() ?? new SceneObject(name).AddComponent<T>();
            return Instance;
        }
    }
}
