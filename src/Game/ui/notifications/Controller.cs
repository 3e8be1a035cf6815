using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

/// <summary>The commands of a core by the notification that runs them: an object, or a class of which each run gets a new one.</summary>
public class Controller : IController, IDisposable
{
    private readonly Dictionary<string, object> commands = [];
    private IView view = null!;

    public Controller(string key = Facade.DefaultKey)
    {
        MultitonKey = key;
        Cores<Controller>.All.Add(key, this);
        InitializeController();
    }

    public static IController Instance => GetInstance();

    public string MultitonKey { get; }

    public IReadOnlyCollection<string> ListNotificationNames => commands.Keys;

    public static IController GetInstance(string key = Facade.DefaultKey) => Cores<Controller>.All.Find(key) ?? new Controller(key);

    public static void RemoveController(string key) => Cores<Controller>.All.Remove(key)?.Dispose();

    public virtual void RegisterCommand(string notificationName, Type commandType) => Register(notificationName, commandType);

    public virtual void RegisterCommand(string notificationName, ICommand command)
    {
        command.InitializeNotifier(MultitonKey);
        Register(notificationName, command);
    }

    public virtual void ExecuteCommand(INotification notification)
    {
        if (commands.TryGetValue(notification.Name, out var command))
            Run(command, notification, MultitonKey);
    }

    public virtual object? RemoveCommand(string notificationName)
    {
        if (commands.Remove(notificationName, out var command))
            view.RemoveObserver(notificationName, this);
        return command;
    }

    public virtual bool HasCommand(string notificationName) => commands.ContainsKey(notificationName);

    public void Dispose()
    {
        commands.Clear();
        GC.SuppressFinalize(this);
    }

    internal static void Run(object command, INotification notification, string key)
    {
#pragma warning disable RS0030 // The type comes from a caller in the code, not by a name from outside.
        var made = command as ICommand ?? (ICommand)Activator.CreateInstance((Type)command)!;
#pragma warning restore RS0030
        made.InitializeNotifier(key);
        made.Execute(notification);
    }

    protected virtual void InitializeController() => view = View.GetInstance(MultitonKey);

    private void Register(string name, object command)
    {
        if (!commands.ContainsKey(name))
            view.RegisterObserver(name, new Observer("executeCommand", this));
        commands[name] = command;
    }
}
