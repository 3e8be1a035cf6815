/*
 * Routes a named message either to the one command bound to its name or, when there is none, to
 * the views that listed it. Both tables are shared and guarded by one lock, which covers lookups
 * and changes but not the running of commands or views.
 */
using Com.Interfaces;

namespace Com.Core;

/// <summary>Knows which command, or else which views, a named message is for.</summary>
public sealed class Controller : IController
{
    private readonly Lock registryLock = new();
    private readonly Dictionary<string, Func<ICommand>> commands = [];
    private readonly Dictionary<IView, List<string>> views = [];

    public static IController Instance => Singletons.Get<Controller>();

    public void RegisterCommand<T>(string name) where T : ICommand, new()
    {
        lock (registryLock)
            commands[name] = static () => new T();
    }

    public void RemoveCommand(string name)
    {
        lock (registryLock)
            commands.Remove(name);
    }

    public bool HasCommand(string name)
    {
        lock (registryLock)
            return commands.ContainsKey(name);
    }

    public void RegisterViewCommand(IView view, params string[] names)
    {
        lock (registryLock)
        {
            if (!views.TryGetValue(view, out var messageNames))
            {
                messageNames = [];
                views.Add(view, messageNames);
            }

            // Except drops names that the view has already and repeats within names: with B
            // listed, A, A, B adds A once.
            messageNames.AddRange(names.Except(messageNames));
        }
    }

    public void RemoveViewCommand(IView view, params string[] names)
    {
        lock (registryLock)
            if (views.TryGetValue(view, out var messageNames))
                messageNames.RemoveAll(names.Contains);
    }

    public void ExecuteCommand(IMessage message)
    {
        Func<ICommand>? make;
        List<IView> listeners = [];
        lock (registryLock)
            if (!commands.TryGetValue(message.Name, out make))
                listeners.AddRange(views.Where(entry => entry.Value.Contains(message.Name)).Select(entry => entry.Key));

        // The lock is free by now, so a command or view that takes long holds up no other thread's
        // registrations.
        make?.Invoke().Execute(message);
        foreach (var view in listeners)
            view.OnMessage(message);
    }
}
