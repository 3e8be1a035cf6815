/*
 * Ties the model, the controller and the view of one key together behind a single object.
 * GetInstance finds the facade of a key or makes it on first use, and its constructor fetches the
 * three members under the same key. The SendNotification overloads only pack their arguments into
 * a Notification; NotifyObservers then hands it to the view.
 */
using Mvc.Core;
using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>
/// Connects windows, their arguments and all who send or hear notifications. The game uses <see cref="Instance"/>. When a call that sends
/// a notification returns, all listeners have handled it.
/// </summary>
public partial class Facade : Notifier, IFacade, IDisposable
{
    public const string DefaultKey = "Game";

    private IController? controller;
    private IModel? model;
    private IView? view;

    public Facade(string key = DefaultKey)
    {
        // The key comes first, since the Initialize methods pass it on. The facade is listed under
        // it before they run, so that code which asks for this key meanwhile finds this object and
        // does not create a second one.
        InitializeNotifier(key);
        CoreMembers<Facade>.All.Set(key, this);
        InitializeFacade();
    }

    public static IFacade Instance => GetInstance();

    public static IFacade GetInstance(string key = DefaultKey) => CoreMembers<Facade>.All.Find(key) ?? new Facade(key);

    /// <summary>
    /// Overridden because the inherited version looks up the facade of this key and calls it, which
    /// here would be a call to itself without end.
    /// </summary>
    public override void SendNotification(string notificationName, object? body = null, string? type = null) =>
        NotifyObservers(new Notification(notificationName, body, type));

    public override void SendNotification(string notificationName, object? body, int skillLevel) =>
        NotifyObservers(new Notification(notificationName, body) { SkillLevel = skillLevel });

    public override void SendNotification(string notificationName, object? body, int itemID, int itemNum) =>
        NotifyObservers(new Notification(notificationName, body) { ItemID = itemID, ItemNum = itemNum });

    public virtual void NotifyObservers(INotification notification) => view!.NotifyObservers(notification);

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
