using Com.Interfaces;

namespace Com.Core;

/// <summary>Where the parts of the client find each other: managers on the root object by name, and named commands.</summary>
public partial class Facade
{
    private readonly Dictionary<string, object> managers = [];
    private readonly IController controller = Controller.Instance;
    private SceneObject? main;

    /// <summary>The root object "Main". It carries the managers and lives as long as the game.</summary>
    public SceneObject AppGameManager
    {
        get
        {
            if (!main.Exists())
                main = Singletons.Get<Scene>().Find("Main") ?? new("Main");
            return main;
        }
    }

    public void RegisterCommand<T>(string name) where T : ICommand, new() => controller.RegisterCommand<T>(name);

    public void RemoveCommand(string name) => controller.RemoveCommand(name);

    public void SendMessageCommand(string name, object? body = null) => controller.ExecuteCommand(new Message(name, body));

    /// <summary>Registers an object; the first one under a name stays.</summary>
    public void AddManager(string name, object manager) => managers.TryAdd(name, manager);

    /// <summary>Makes a manager on the root object and returns null. If the name is taken, it returns the manager of that name.</summary>
    public T? AddManager<T>(string name) where T : Component, new()
    {
        if (managers.TryGetValue(name, out var existing))
            return (T)existing;
        // Managers ask for each other when they wake, so the new one is known by its name before that.
        var manager = new T();
        managers.Add(name, manager);
        AppGameManager.AddComponent(manager);
        return null;
    }

    public T? GetManager<T>(string name) where T : class => (T?)managers.GetValueOrDefault(name);
}
