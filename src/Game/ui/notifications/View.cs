using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

/// <summary>The windows of a core by their names, and the listeners of each notification.</summary>
public partial class View : IView, IDisposable
{
    private readonly Dictionary<string, IMediator> mediators = [];

    /// <summary>
    /// The listeners by the names of notifications. The arrays are replaced, never changed, so that a notification reaches exactly those
    /// who listened when it was sent.
    /// </summary>
    private readonly Dictionary<string, IObserver[]> observers = [];

    public View(string key = Facade.DefaultKey)
    {
        MultitonKey = key;
        CoreMembers<View>.All.Add(key, this);
        InitializeView();
    }

    /// <summary>Called for every notification, before its listeners.</summary>
    public event Action<INotification>? Notified;

    public static IView Instance => GetInstance();

    public IReadOnlyCollection<string> ListMediatorNames => mediators.Keys;

    public static IView GetInstance(string key = Facade.DefaultKey) => CoreMembers<View>.All.Find(key) ?? new View(key);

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
