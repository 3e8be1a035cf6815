using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

/// <summary>The windows of a core by name, and who listens to which notification.</summary>
public partial class View : IView, IDisposable
{
    private readonly Dictionary<string, IMediator> mediators = [];

    /// <summary>The lists are replaced, never changed: a notification on its way goes to those who listened when it was sent.</summary>
    private readonly Dictionary<string, IObserver[]> observers = [];

    public View(string key = Facade.DefaultKey)
    {
        MultitonKey = key;
        Cores<View>.All.Add(key, this);
        InitializeView();
    }

    /// <summary>Called for every notification, before those who listen to its name.</summary>
    public event Action<INotification>? Notified;

    public static IView Instance => GetInstance();

    public IReadOnlyCollection<string> ListMediatorNames => mediators.Keys;

    public static IView GetInstance(string key = Facade.DefaultKey) => Cores<View>.All.Find(key) ?? new View(key);

    public void Dispose()
    {
        observers.Clear();
        mediators.Clear();
        GC.SuppressFinalize(this);
    }

    protected virtual void InitializeView()
    {
    }
}
