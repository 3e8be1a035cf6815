namespace Mvc.Interfaces;

/// <summary>A message to all who listen to its name.</summary>
public interface INotification
{
    string Name { get; }

    object? Body { get; set; }

    string? Type { get; set; }

    /// <summary>A number that comes with the body, such as a level, a place or a count.</summary>
    int SkillLevel { get; }

    /// <summary>The item that the notification is about. Its count is <see cref="ItemNum"/>.</summary>
    int ItemID { get; }

    /// <inheritdoc cref="ItemID"/>
    int ItemNum { get; }
}

/// <summary>An object that can send notifications, once it belongs to a core.</summary>
public interface INotifier
{
    string MultitonKey { get; }

    void InitializeNotifier(string key);

    void SendNotification(string notificationName, object? body = null, string? type = null);

    void SendNotification(string notificationName, object? body, int skillLevel);

    void SendNotification(string notificationName, object? body, int itemID, int itemNum);
}

/// <summary>A window, as the notifications see it.</summary>
public interface IMediator : INotifier
{
    string MediatorName { get; }

    object? ViewComponent { get; set; }

    /// <summary>The names of the notifications that it handles.</summary>
    IReadOnlyList<string> ListNotificationInterests { get; }

    void HandleNotification(INotification notification);

    void OnRegister();

    void OnRemove();

    /// <summary>Answers a question of another screen; null when it has no answer.</summary>
    object? GetEvent(string eventName);
}

/// <summary>The arguments with which a window is opened.</summary>
public interface IProxy : INotifier
{
    string ProxyName { get; }

    object? Data { get; set; }

    Action? Event_Para0 { get; set; }

    Action<object?>? Event_Para1 { get; set; }

    void OnRegister();

    void OnRemove();
}

/// <summary>Runs when a notification with a certain name is sent.</summary>
public interface ICommand : INotifier
{
    void Execute(INotification notification);
}

/// <summary>Hears the notifications with one name.</summary>
public interface IObserver
{
    string NotifyMethod { set; }

    object NotifyContext { set; }

    void NotifyObserver(INotification notification);

    bool CompareNotifyContext(object context);
}

/// <summary>Keeps the arguments of windows by their names.</summary>
public interface IModel
{
    IReadOnlyCollection<string> ListProxyNames { get; }

    void RegisterProxy(IProxy proxy);

    IProxy? RetrieveProxy(string proxyName);

    IProxy? RemoveProxy(string proxyName);

    bool HasProxy(string proxyName);
}

/// <summary>Keeps the windows, and all who listen to notifications.</summary>
public interface IView
{
    IReadOnlyCollection<string> ListMediatorNames { get; }

    void RegisterObserver(string notificationName, IObserver observer);

    void RemoveObserver(string notificationName, object notifyContext);

    void NotifyObservers(INotification notification);

    void RegisterMediator(IMediator mediator);

    IMediator? RetrieveMediator(string mediatorName);

    IMediator? RemoveMediator(string mediatorName);

    bool HasMediator(string mediatorName);
}

/// <summary>Runs commands when notifications are sent.</summary>
public interface IController
{
    IReadOnlyCollection<string> ListNotificationNames { get; }

    void RegisterCommand(string notificationName, Type commandType);

    void RegisterCommand(string notificationName, ICommand command);

    void ExecuteCommand(INotification notification);

    /// <summary>The class or the object that was registered.</summary>
    object? RemoveCommand(string notificationName);

    bool HasCommand(string notificationName);
}

/// <summary>All that a core can do, in one place.</summary>
public interface IFacade : INotifier
{
    void RegisterProxy(IProxy proxy);

    IProxy? RetrieveProxy(string proxyName);

    IProxy? RemoveProxy(string proxyName);

    bool HasProxy(string proxyName);

    void RegisterCommand(string notificationName, ICommand command);

    void RegisterCommand(string notificationName, Type commandType);

    object? RemoveCommand(string notificationName);

    bool HasCommand(string notificationName);

    void RegisterMediator(IMediator mediator);

    IMediator? RetrieveMediator(string mediatorName);

    IMediator? RemoveMediator(string mediatorName);

    bool HasMediator(string mediatorName);

    void NotifyObservers(INotification notification);
}
