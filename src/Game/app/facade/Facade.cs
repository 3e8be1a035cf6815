using Com.Interfaces;

namespace Com.Core;

/// <summary>Where the parts of the client find each other: managers on the root object by name, and named commands.</summary>
public partial class Facade
{
    private readonly Dictionary<string, object> managers = [];
    private readonly IController controller = Controller.Instance;
    private SceneObject? main;

    /// <summary>The root object "Main". It carries the managers and lives as long as the game.</summary>
    public SceneObject AppGameManager => main.Exists() ? main : main = Singletons.Get<Scene>().Find("Main") ?? new("Main");

    public void RegisterCommand<T>(string name) where T : ICommand, new() => controller.RegisterCommand<T>(name);

    public void RemoveCommand(string name) => controller.RemoveCommand(name);

    public void SendMessageCommand(string name, object? body = null) => controller.ExecuteCommand(new Message(name, body));

    /// <summary>Registers an object; the first one under a name stays.</summary>
    public void AddManager(string name, object manager) => managers.TryAdd(name, manager);

    /// <summary>Puts a manager on the root object, unless the name is taken: then it answers that one.</summary>
    public T? AddManager<T>(string name) where T : Component, new()
    {
        if (managers.TryGetValue(name, out var existing))
            return (T)existing;
        // Known by its name before it wakes: waking managers ask for each other.
        var made = new T();
        managers.Add(name, made);
        AppGameManager.AddComponent(made);
        return null;
    }

    public T? GetManager<T>(string name) where T : class => (T?)managers.GetValueOrDefault(name);
}
