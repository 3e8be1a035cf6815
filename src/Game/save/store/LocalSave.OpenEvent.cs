using Mvc.Interfaces;

namespace Game.Save;

/// <summary>A notification that waits for the next window, which handles it as soon as it opens.</summary>
public sealed partial class LocalSave
{
    private INotification? uiCtrlOpenNotification;

    public void SetUICtrlOpenEvent(INotification notification) => uiCtrlOpenNotification = notification;

    public bool GetUICtrlOpenEvent(out INotification? notification)
    {
        notification = uiCtrlOpenNotification;
        return notification is not null;
    }

    public void ClearUICtrlOpenEvent() => uiCtrlOpenNotification = null;
}
