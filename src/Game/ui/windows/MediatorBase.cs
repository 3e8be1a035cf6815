using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>
/// Drives a window by the controller on its view. A window without rules of its own only names its view, and the notifications that it
/// listens to.
/// </summary>
public abstract class MediatorBase(string path, string parentPath = "", params string[] interests) : WindowMediator(path, parentPath)
{
    /// <summary>The controller of the window; null while the view is loading. The first use initialises it.</summary>
    public MediatorCtrlBase? ctrl
    {
        get
        {
            if (Cache.ctrl.Exists() || !ComponentView.Exists())
                return Cache.ctrl;
            Cache.ctrl = ComponentView.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true);
            if (Cache.ctrl is null)
                Debug.LogErrorOnce($"{Cache.name}: its view 'UIPanel/{UIPath}' has no controller.");
            Cache.ctrl?.Init();
            return Cache.ctrl;
        }
    }

    protected override IReadOnlyList<string> OnListNotificationInterests => interests;

    public override object? GetEvent(string eventName) => ctrl?.OnGetEvent(eventName);

    protected override void OnRegisterEvery() => ctrl?.Open();

    protected override void OnRemoveAfter()
    {
        if (Cache.ctrl is { bOpened: true } opened && opened.Exists())
            opened.Close();
    }

    protected override void OnHandleNotification(INotification notification) => ctrl?.OnHandleNotification(notification);

    protected override void OnLanguageChange()
    {
        ctrl?.OnFontChange();
        ctrl?.OnLanguageChange();
    }
}
