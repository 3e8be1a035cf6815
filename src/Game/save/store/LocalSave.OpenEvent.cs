using Mvc.Interfaces;

namespace Game.Save;

/// <summary>Something that the next window is to deal with as soon as it opens.</summary>
public sealed partial class LocalSave
{
    private INotification? UICtrlOpenNotification;

    public void SetUICtrlOpenEvent(INotification notification) => UICtrlOpenNotification = notification;

    public bool GetUICtrlOpenEvent(out INotification? notification) => (notification = UICtrlOpenNotification) is not null;

    public void ClearUICtrlOpenEvent() => UICtrlOpenNotification = null;
}
