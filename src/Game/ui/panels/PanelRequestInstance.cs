using Com.Base;

namespace Com.Core.UI;

/// <summary>Somebody who waits for a panel.</summary>
internal sealed class PanelRequestInstance(int id, Action<BaseUI?>? handleFuc, IPanelRequestObject? handleObj, int type, object? par, Transform? parent, bool resetPos)
{
    /// <summary>The number of the copy that is being made for it; 0 for none.</summary>
    public int CloneRequestID;

    public int ID => id;

    public Transform? Parent => parent;

    public void HanldeRequest(BaseUI? ui)
    {
        if (resetPos && ui.Exists())
            (ui.Transform.LocalScale, ui.Transform.LocalPosition) = (System.Numerics.Vector3.One, default);
        handleFuc?.Invoke(ui);
        handleObj?.OnGetPanel(type, ui, par);
    }
}
