/*
 * Ties each notification name to one command, an object or a class, and to one observer in the
 * view, which is added with the first command and removed with the command.
 */
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

public partial class Controller
{
    /// <summary>
    /// Creates the controller of the default key if there is none yet.
    /// </summary>
    public static IController Instance => GetInstance();

    public static void RemoveController(string key) => CoreMembers<Controller>.All.Remove(key)?.Dispose();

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

    private void Register(string name, object command)
    {
        // A name that has a command keeps its observer: registering A and then B leaves one
        // observer, which finds B.
        if (!commands.ContainsKey(name))
            view.RegisterObserver(name, new Observer("executeCommand", this));
        commands[name] = command;
    }
}
