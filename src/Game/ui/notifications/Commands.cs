/*
 * Implements commands for Controller.Run, which gives each one its core's key before Execute; a
 * macro sends its queued steps through the same Run, whether they are objects or classes to
 * create.
 */
using Mvc.Core;
using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>Base of commands that do one thing.</summary>
public class SimpleCommand : Notifier, ICommand
{
    [ForScripts]
    public virtual void Execute(INotification notification)
    {
    }
}

/// <summary>Runs other commands one after another, each of them once.</summary>
public class MacroCommand : Notifier, ICommand
{
    private readonly Queue<object> subCommands = [];

    public MacroCommand(IEnumerable<Type>? types = null, IEnumerable<ICommand>? commands = null)
    {
        foreach (var type in types ?? [])
            AddSubCommand(type);
        foreach (var command in commands ?? [])
            AddSubCommand(command);
        // Runs before the constructor body of a derived class, so an override cannot rely on
        // fields that are set there.
        InitializeMacroCommand();
    }

    public void AddSubCommand(Type commandType) => subCommands.Enqueue(commandType);

    public void AddSubCommand(ICommand command) => subCommands.Enqueue(command);

    [ForScripts]
    public virtual void Execute(INotification notification)
    {
        // A step leaves the queue only after it has run, so one that throws stays first for the
        // next Execute.
        while (subCommands.TryPeek(out var command))
        {
            Controller.Run(command, notification, MultitonKey);
            subCommands.Dequeue();
        }
    }

    protected virtual void InitializeMacroCommand()
    {
    }
}

/// <summary>A command that calls a method.</summary>
public class DelegateCommand(Action<INotification> action) : Notifier, ICommand
{
    [ForScripts]
    public virtual void Execute(INotification notification) => action(notification);
}
