using Mvc.Interfaces;

namespace Game.Save;

/// <summary>Something that the next window is to deal with as soon as it opens.</summary>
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
