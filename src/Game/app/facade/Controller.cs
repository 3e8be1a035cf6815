using Com.Interfaces;

namespace Com.Core;

/// <summary>Knows which command, or else which views, a named message is for.</summary>
public sealed class Controller : IController
{
    private readonly Lock door = new();
    private readonly Dictionary<string, Func<ICommand>> commands = [];
    private readonly Dictionary<IView, List<string>> views = [];

    public static IController Instance => Singletons.Get<Controller>();

    public void RegisterCommand<T>(string name) where T : ICommand, new()
    {
        lock (door)
            commands[name] = static () => new T();
    }

    public void RemoveCommand(string name)
    {
        lock (door)
            commands.Remove(name);
    }

    public bool HasCommand(string name)
    {
        lock (door)
            return commands.ContainsKey(name);
    }

    public void RegisterViewCommand(IView view, params string[] names)
    {
        lock (door)
        {
            if (!views.TryGetValue(view, out var messageNames))
                views.Add(view, messageNames = []);
            messageNames.AddRange(names.Except(messageNames));
        }
    }

    public void RemoveViewCommand(IView view, params string[] names)
    {
        lock (door)
            if (views.TryGetValue(view, out var messageNames))
                messageNames.RemoveAll(names.Contains);
    }

    public void ExecuteCommand(IMessage message)
    {
        Func<ICommand>? make;
        List<IView> listeners = [];
        lock (door)
            if (!commands.TryGetValue(message.Name, out make))
                listeners.AddRange(views.Where(v => v.Value.Contains(message.Name)).Select(v => v.Key));

        make?.Invoke().Execute(message);
        foreach (var view in listeners)
            view.OnMessage(message);
    }
}
