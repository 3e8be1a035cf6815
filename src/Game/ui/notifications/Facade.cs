using Mvc.Core;
using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>
/// Where windows, their arguments and everything that has news find each other: <see cref="Instance"/> is the game's own.
/// Whoever listens when a notification is sent has heard of it when the call returns.
/// </summary>
public class Facade : Notifier, IFacade, IDisposable
{
    public const string DefaultKey = "Game";

    private IController? controller;
    private IModel? model;
    private IView? view;

    public Facade(string key = DefaultKey)
    {
        InitializeNotifier(key);
        Cores<Facade>.All.Put(key, this);
        InitializeFacade();
    }

    public static IFacade Instance => GetInstance();

    public static IReadOnlyCollection<string> ListCore => Cores<Facade>.All.Keys;

    public static IFacade GetInstance(string key = DefaultKey) => Cores<Facade>.All.Find(key) ?? new Facade(key);

    public static bool HasCore(string key) => Cores<Facade>.All.Find(key) is not null;

    public static void RemoveCore(string key)
    {
        if (Cores<Facade>.All.Remove(key) is not { } facade)
            return;
        facade.Dispose();
        Model.RemoveModel(key);
        Controller.RemoveController(key);
        View.RemoveView(key);
    }

    /// <summary>Tells the listeners of every core.</summary>
    public static void BroadcastNotification(INotification notification)
    {
        foreach (var facade in Cores<Facade>.All.Members.ToArray())
            facade.NotifyObservers(notification);
    }

    public static void BroadcastNotification(string notificationName, object? body = null, string? type = null) =>
        BroadcastNotification(new Notification(notificationName, body, type));

    public override void SendNotification(string notificationName, object? body = null, string? type = null) =>
        NotifyObservers(new Notification(notificationName, body, type));

    public override void SendNotification(string notificationName, object? body, int skill_level) =>
        NotifyObservers(new Notification(notificationName, body) { SkillLevel = skill_level });

    public override void SendNotification(string notificationName, object? body, int itemID, int itemNum) =>
        NotifyObservers(new Notification(notificationName, body) { ItemID = itemID, ItemNum = itemNum });

    public virtual void RegisterProxy(IProxy proxy) => model!.RegisterProxy(proxy);

    public virtual IProxy? RetrieveProxy(string proxyName) => model!.RetrieveProxy(proxyName);

    public virtual IProxy? RemoveProxy(string proxyName) => model!.RemoveProxy(proxyName);

    public virtual bool HasProxy(string proxyName) => model!.HasProxy(proxyName);

    public virtual void RegisterCommand(string notificationName, ICommand command) => controller!.RegisterCommand(notificationName, command);

    public virtual void RegisterCommand(string notificationName, Type commandType) => controller!.RegisterCommand(notificationName, commandType);

    public virtual object? RemoveCommand(string notificationName) => controller!.RemoveCommand(notificationName);

    public virtual bool HasCommand(string notificationName) => controller!.HasCommand(notificationName);

    public virtual void RegisterMediator(IMediator mediator) => view!.RegisterMediator(mediator);

    public virtual IMediator? RetrieveMediator(string mediatorName) => view!.RetrieveMediator(mediatorName);

    public virtual IMediator? RemoveMediator(string mediatorName) => view!.RemoveMediator(mediatorName);

    public virtual bool HasMediator(string mediatorName) => view!.HasMediator(mediatorName);

    public virtual void NotifyObservers(INotification notification) => view!.NotifyObservers(notification);

    public virtual void Dispose()
    {
        (controller, model, view) = (null, null, null);
        Cores<Facade>.All.Remove(MultitonKey);
        GC.SuppressFinalize(this);
    }

    protected virtual void InitializeFacade()
    {
        InitializeModel();
        InitializeController();
        InitializeView();
    }

    protected virtual void InitializeController() => controller ??= Controller.GetInstance(MultitonKey);

    protected virtual void InitializeModel() => model ??= Model.GetInstance(MultitonKey);

    protected virtual void InitializeView() => view ??= View.GetInstance(MultitonKey);
}
