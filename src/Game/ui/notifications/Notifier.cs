using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>Sends notifications through the facade of its core.</summary>
public abstract class Notifier : INotifier
{
    public virtual string MultitonKey { get; private set; } = "";

    private IFacade Facade => MultitonKey.Length > 0
        ? Patterns.Facade.GetInstance(MultitonKey)
        : throw new InvalidOperationException("Multiton key for this Notifier not yet initialized!");

    public virtual void InitializeNotifier(string key) => MultitonKey = key;

    public virtual void SendNotification(string notificationName, object? body = null, string? type = null) =>
        Facade.SendNotification(notificationName, body, type);

    public virtual void SendNotification(string notificationName, object? body, int skill_level) =>
        Facade.SendNotification(notificationName, body, skill_level);

    public virtual void SendNotification(string notificationName, object? body, int itemID, int itemNum) =>
        Facade.SendNotification(notificationName, body, itemID, itemNum);
}
