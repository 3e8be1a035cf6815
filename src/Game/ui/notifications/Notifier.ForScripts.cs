/*
 * Sends notifications through the facade of this notifier's key, which is looked up anew for every
 * call.
 */
using Mvc.Interfaces;

namespace Mvc.Patterns;

public abstract partial class Notifier
{
    public virtual void SendNotification(string notificationName, object? body = null, string? type = null) =>
        Facade.SendNotification(notificationName, body, type);

    public virtual void SendNotification(string notificationName, object? body, int skill_level) =>
        Facade.SendNotification(notificationName, body, skill_level);

    public virtual void SendNotification(string notificationName, object? body, int itemID, int itemNum) =>
        Facade.SendNotification(notificationName, body, itemID, itemNum);

    /// <summary>
    /// The key is empty until InitializeNotifier has run, and sending before that throws. This
    /// property hides the class of the same name, hence the longer Patterns.Facade.
    /// </summary>
    private IFacade Facade => MultitonKey.Length > 0
        ? Patterns.Facade.GetInstance(MultitonKey)
        : throw new InvalidOperationException("Multiton key for this Notifier not yet initialized!");
}
