using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>
/// One page of the home screen. The screen makes it, has it load its view, and tells it when the player comes and goes and
/// whatever happens meanwhile.
/// </summary>
public abstract class UIBase(Transform parent)
{
    /// <summary>Null until the page has loaded it.</summary>
    protected SceneObject? mView { get; set; }

    protected Transform mParent => parent;

    public void InitBefore() => OnInitBefore();

    public void Init() => OnInit();

    public void DeInit() => OnDeInit();

    public void Open() => OnOpen();

    public void Close() => OnClose();

    public void HandleNotification(INotification notification) => OnHandleNotification(notification);

    public abstract void OnLanguageChange();

    /// <summary>Answers other screens; null when another page has to.</summary>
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
