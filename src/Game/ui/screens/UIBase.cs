using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>
/// A page of the home screen. The screen creates it and has it load its view. It also tells the page when it is opened and closed, and
/// passes on notifications.
/// </summary>
public abstract class UIBase(Transform parent)
{
    /// <summary>The view of the page; null until it is loaded.</summary>
    protected SceneObject? mView { get; set; }

    protected Transform mParent => parent;

    public void InitBefore() => OnInitBefore();

    public void Init() => OnInit();

    public void DeInit() => OnDeInit();

    public void Open() => OnOpen();

    public void Close() => OnClose();

    public void HandleNotification(INotification notification) => OnHandleNotification(notification);

    public abstract void OnLanguageChange();

    /// <summary>Answers a question of another screen; null when this page has no answer.</summary>
    public virtual object? OnGetEvent(string eventName) => null;

    protected virtual void OnInitBefore()
    {
    }

    protected abstract void OnInit();

    protected abstract void OnDeInit();

    protected abstract void OnOpen();

    protected abstract void OnClose();

    protected abstract void OnHandleNotification(INotification notification);
}
