using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

/// <summary>
/// The commands of a core, by the notifications that run them. A command is given as an object, or as a class that is created anew for
/// each run.
/// </summary>
public partial class Controller : IController, IDisposable
{
    private readonly Dictionary<string, object> commands = [];
    private IView view = null!;

    public Controller(string key = Facade.DefaultKey)
    {
        MultitonKey = key;
        CoreMembers<Controller>.All.Add(key, this);
        InitializeController();
    }

    public string MultitonKey { get; }

    public IReadOnlyCollection<string> ListNotificationNames => commands.Keys;

    public static IController GetInstance(string key = Facade.DefaultKey) => CoreMembers<Controller>.All.Find(key) ?? new Controller(key);

    public void Dispose()
    {
        commands.Clear();
        GC.SuppressFinalize(this);
    }

    internal static void Run(object command, INotification notification, string key)
    {
#pragma warning disable RS0030 // The type comes from a caller in the code, not by a name from outside.
        var instance = command as ICommand ?? (ICommand)Activator.CreateInstance((Type)command)!;
#pragma warning restore RS0030
        instance.InitializeNotifier(key);
        instance.Execute(notification);
    }

    protected virtual void InitializeController() => view = View.GetInstance(MultitonKey);
}
