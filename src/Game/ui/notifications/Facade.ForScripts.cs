/*
 * Passes calls on to the model, view and controller of one core, and finds or removes whole cores
 * by key. The forwarding methods need these three references, which Dispose sets to null, so they
 * throw on a disposed facade. A broadcast goes through the registered facades, so a core without
 * one is not told.
 */
using Mvc.Core;
using Mvc.Interfaces;

namespace Mvc.Patterns;

public partial class Facade
{
    public static IReadOnlyCollection<string> ListCore => CoreMembers<Facade>.All.Keys;

    public static bool HasCore(string key) => CoreMembers<Facade>.All.Find(key) is not null;

    public static void RemoveCore(string key)
    {
        // Without a registered facade nothing else is removed, so a second call for the same key
        // ends here.
        if (CoreMembers<Facade>.All.Remove(key) is not { } facade)
            return;
        facade.Dispose();
        Model.RemoveModel(key);
        Controller.RemoveController(key);
        View.RemoveView(key);
    }

    /// <summary>Tells the listeners of every core.</summary>
    public static void BroadcastNotification(INotification notification)
    {
        // The copy lets a listener create a core, which would otherwise change the dictionary
        // during the loop and make it throw; the new core misses this notification.
        foreach (var facade in CoreMembers<Facade>.All.Members.ToArray())
            facade.NotifyObservers(notification);
    }

    public static void BroadcastNotification(string notificationName, object? body = null, string? type = null) =>
        BroadcastNotification(new Notification(notificationName, body, type));

    public virtual void RegisterProxy(IProxy proxy) => model!.RegisterProxy(proxy);

    public virtual IProxy? RetrieveProxy(string proxyName) => model!.RetrieveProxy(proxyName);

    public virtual IProxy? RemoveProxy(string proxyName) => model!.RemoveProxy(proxyName);

    public virtual bool HasProxy(string proxyName) => model!.HasProxy(proxyName);

    public virtual void RegisterCommand(string notificationName, ICommand command) =>
        controller!.RegisterCommand(notificationName, command);

    public virtual void RegisterCommand(string notificationName, Type commandType) =>
        controller!.RegisterCommand(notificationName, commandType);

    public virtual object? RemoveCommand(string notificationName) => controller!.RemoveCommand(notificationName);

    public virtual bool HasCommand(string notificationName) => controller!.HasCommand(notificationName);

    public virtual void RegisterMediator(IMediator mediator) => view!.RegisterMediator(mediator);

    public virtual IMediator? RetrieveMediator(string mediatorName) => view!.RetrieveMediator(mediatorName);

    public virtual IMediator? RemoveMediator(string mediatorName) => view!.RemoveMediator(mediatorName);

    public virtual bool HasMediator(string mediatorName) => view!.HasMediator(mediatorName);

    /// <summary>
    /// Gives up the references and the facade's own entry only; the controller stays registered
    /// under the key until RemoveController takes it out.
    /// </summary>
    public virtual void Dispose()
    {
        controller = null;
        model = null;
        view = null;
        CoreMembers<Facade>.All.Remove(MultitonKey);
        GC.SuppressFinalize(this);
    }
}
