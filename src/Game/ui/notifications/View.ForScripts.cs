/*
 * Keeps mediators by name and passes each notification to the observers registered for its name,
 * in the order of their registration. RegisterMediator turns the interests of a mediator into
 * observers, and RemoveMediator takes these entries away again.
 */
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

public partial class View
{
    private const string PublicNotification = "PUB_NOTIFICATION";

    public string MultitonKey { get; }

    public static void RemoveView(string key) => CoreMembers<View>.All.Remove(key)?.Dispose();

    /// <summary>
    /// An observer that is added twice is called twice, and each RemoveObserver takes away only one
    /// entry.
    /// </summary>
    public virtual void RegisterObserver(string notificationName, IObserver observer) =>
        observers[notificationName] = [.. observers.GetValueOrDefault(notificationName, []), observer];

    /// <summary>Takes the first entry of a listener away.</summary>
    public virtual void RemoveObserver(string notificationName, object notifyContext)
    {
        lock (observers)
        {
            var list = observers.GetValueOrDefault(notificationName, []);
            var at = Array.FindIndex(list, o => o.CompareNotifyContext(notifyContext));
            if (at < 0)
                return;
            // With three listeners and at = 1, the new array joins [..1] and [2..], the first and
            // the third. The last listener takes the name with it, so no empty array stays.
            if (list.Length == 1)
                observers.Remove(notificationName);
            else
                observers[notificationName] = [.. list[..at], .. list[(at + 1)..]];
        }
    }

    public virtual void NotifyObservers(INotification notification)
    {
        // An exception from a handler or an observer ends the call, and the observers after it
        // miss the notification.
        Notified?.Invoke(notification);
        if (observers.TryGetValue(notification.Name, out var listeners))
            foreach (var observer in listeners)
                observer.NotifyObserver(notification);
    }

    public virtual void RegisterMediator(IMediator mediator)
    {
        lock (mediators)
        {
            // The first mediator with a name stays. A second one is ignored: it gets no key, no
            // observers and no OnRegister call.
            if (!mediators.TryAdd(mediator.MediatorName, mediator))
                return;
            mediator.InitializeNotifier(MultitonKey);
            var observer = new Observer(nameof(IMediator.HandleNotification), mediator);
            foreach (var name in mediator.ListNotificationInterests)
                RegisterObserver(name, observer);
            // The method name is only a description; Observer calls HandleNotification for this
            // name too.
            RegisterObserver(PublicNotification, new Observer(nameof(Mediator.PublicNotification), mediator));
        }

        mediator.OnRegister();
    }

    public virtual IMediator? RetrieveMediator(string mediatorName) => mediators.GetValueOrDefault(mediatorName);

    public virtual IMediator? RemoveMediator(string mediatorName)
    {
        lock (mediators)
        {
            if (!mediators.TryGetValue(mediatorName, out var mediator))
                return null;
            // The names must be the same as at registration. One that has dropped out would leave
            // its observer behind, and the removed mediator would still be called.
            foreach (var name in mediator.ListNotificationInterests)
                RemoveObserver(name, mediator);
            RemoveObserver(PublicNotification, mediator);
            mediators.Remove(mediatorName);
            mediator.OnRemove();
            return mediator;
        }
    }

    public virtual bool HasMediator(string mediatorName) => mediators.ContainsKey(mediatorName);
}
