using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>Listens to notifications under a name of its own.</summary>
public partial class Mediator(string? mediatorName = null, object? viewComponent = null) : Notifier, IMediator
{
    public virtual object? ViewComponent { get; set; } = viewComponent;

    public virtual string MediatorName { get; protected set; } = mediatorName ?? nameof(Mediator);

    public virtual object? GetEvent(string eventName) => null;
}

/// <summary>Keeps the arguments of a window, until the window asks for them by name.</summary>
public class Proxy : Notifier, IProxy
{
    public Proxy(string? proxyName = null, object? data = null)
    {
        ProxyName = proxyName ?? nameof(Proxy);
        if (data is not null)
            Data = data;
    }

    /// <summary>The name under which the proxy is registered. It is not always that of its class.</summary>
    public virtual string ProxyName { get; set; }

    public virtual object? Data { get; set; }

    public virtual Action? Event_Para0 { get; set; }

    public virtual Action<object?>? Event_Para1 { get; set; }

    [ForScripts]
    public virtual void OnRegister()
    {
    }

    [ForScripts]
    public virtual void OnRemove()
    {
    }
}
