using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>
/// Drives a window through the controller on its view. A window without rules of its own is one line: its view and what it listens to.
/// </summary>
public abstract class MediatorBase(string path, string parentPath = "", params string[] interests) : WindowMediator(path, parentPath)
{
    /// <summary>The controller, prepared at the first use; null while the view is loading.</summary>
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
        // The window in which the player chooses the language shows each one in its own letters.
        if (Cache.name != "LanguageMediator")
            ctrl?.OnFontChange();
        ctrl?.OnLanguageChange();
    }
}
