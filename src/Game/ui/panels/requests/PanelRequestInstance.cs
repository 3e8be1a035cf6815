using Com.Base;
using Common;

namespace Com.Core.UI;

/// <summary>A request that waits for a panel.</summary>
public sealed class PanelRequestInstance : IPoolObject, IPanelCloneRequester
{
    private int cloneRequestID;

    public Action<BaseUI?>? HandleFuc { get; set; }

    public IPanelRequestObject? HandleObj { get; set; }

    /// <summary>An object that <see cref="HandleObj"/> gets back with the panel.</summary>
    public object? Par { get; set; }

    public int Type { get; set; }

    public int ID { get; set; }

    public PanelInstance? Controller { get; set; }

    public Transform? Parent { get; private set; }

    /// <summary>Whether a new panel begins in the middle, in its own size.</summary>
    public bool ResetPos { get; private set; } = true;

    /// <summary>Whether the request is over: it has been answered or withdrawn.</summary>
    public bool IsCreated { get; private set; }

    /// <summary>Whether the manager was asked for a new panel.</summary>
    public bool IsStartCreat { get; private set; }

    public void SetParent(Transform? parent) => Parent = parent;

    public void SetResetPos(bool reset) => ResetPos = reset;

    public void HanldeRequest(BaseUI? ui)
    {
        HandleFuc?.Invoke(ui);
        HandleObj?.OnGetPanel(Type, ui, Par);
    }

    /// <summary>Asks the manager for a new panel. Without a template the request ends here, and gets no answer.</summary>
    public void StartWaitClone(ITemplate? template)
    {
        if (IsStartCreat || Controller is null)
            return;
        cloneRequestID = Controller.Manager.StartCloneRequest(template, this, Parent);
        IsStartCreat = true;
        IsCreated = cloneRequestID == 0;
    }

    public void StopClone()
    {
        if (cloneRequestID != 0)
            Controller?.Manager.StopCloneRequest(ref cloneRequestID);
        IsCreated = true;
    }

    public void OnPanelCreated(SceneObject? sceneObject)
    {
        cloneRequestID = 0;
        IsCreated = true;
        if (sceneObject.Exists() && Controller is not null)
            HanldeRequest(Controller.OnCloneUI(Controller.AddPanelComponent(sceneObject), ID));
    }

    public void Clear()
    {
        StopClone();
        HandleFuc = null;
        HandleObj = null;
        Par = null;
        Controller = null;
        Parent = null;
    }

    public void Spwan()
    {
        Type = 0;
        ID = 0;
        IsStartCreat = false;
        IsCreated = false;
        ResetPos = true;
    }

    public void Recycle() => Clear();

    public void Release() => Clear();

    public void SetActive(bool isActive)
    {
    }
}
