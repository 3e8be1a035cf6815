using Com.Base;
using Com.Res;

namespace Com.Core.UI;

public sealed partial class PanelInstance
{
    public UI_CACHE_TYPE CacheType => (UI_CACHE_TYPE)row.SaveType;

    public bool IsWait => row.IsWait;

    public bool IsBreak => row.IsBreak;

    /// <summary>Set from the time when somebody got the only panel until it is closed, hidden or not.</summary>
    public bool IsMainPanelExist => IsMainPanel && !isMainPanelRecycled && MainPanel.Exists();

    public void SetSpawnHandle(Action<BaseUI>? handle) => pool.OnSpawn = handle;

    public SceneObject? CloneGO(ITemplate? orign, Transform? parent) => DoNewBaseUI(orign, parent);

    public ITemplate? GetResObj() => template;

    /// <summary>Makes closed panels in advance, as many as it keeps at most.</summary>
    public void Prewam(int amount)
    {
        for (var i = pool.GetPoolNum; i < Math.Min(amount, row.PoolAmount) && template is not null; i++)
            pool.Recycle(AddPanelComponent(template.MakeBelow(closedPanelsNode, Name)));
    }

    public bool IsExist(int instanceID) => usedPanels.ContainsKey(instanceID);

    public bool IsActive(int id) => usedPanels.TryGetValue(id, out var panel) && panel.Exists() && panel.SceneObject.ActiveInHierarchy;

    public void SetActive(int id, bool active)
    {
        if (usedPanels.TryGetValue(id, out var panel) && panel.Exists())
            panel.SceneObject.SetActive(active);
    }

    /// <summary>Takes a panel back.</summary>
    public void DestroyPanel(BaseUI? ui, bool checkDestroy = true, bool resetParent = false)
    {
        if (!ui.Exists())
            return;
        usedPanels.Remove(ui.id);
        if (State is STATE.DESTROYED or STATE.LOADING)
        {
            DestroyUIGO(ui);
            return;
        }

        if (IsMainPanel)
        {
            if (ui != MainPanel)
                DestroyUIGO(ui);
            isMainPanelRecycled = true;
            SetShow(false);
            if (resetParent)
                ui.Transform.SetParent(uiTopParent);
        }
        else
        {
            if (movesClosedPanelsToNode && closedPanelsNode.Exists())
                ui.Transform.SetParent(closedPanelsNode);
            pool.Recycle(ui);
        }

        if (checkDestroy)
            TryDestroy();
    }

    /// <summary>Takes back the panel of that number, or withdraws the one who still waits for it.</summary>
    public void DestroyPanel(int id)
    {
        if (usedPanels.TryGetValue(id, out var panel))
            DestroyPanel(panel);
        else if (requestList.Find(request => request.ID == id) is { } waiting)
        {
            requestList.Remove(waiting);
            Manager.RequestPool.Release(ref waiting!);
        }

        TryDestroy();
    }

    public void DestroyMainPanel(bool checkDestroy)
    {
        if (!IsMainPanel)
            return;
        ClearRequest();
        if (MainPanel.Exists())
        {
            DestroyPanel(MainPanel, checkDestroy);
            return;
        }

        StopLoading(is_force: false);
        TryDestroy();
    }

    /// <summary>Begins to count the time until the end, for a kind that ends when it is closed.</summary>
    public void TryDestroy()
    {
        if (CacheType == UI_CACHE_TYPE.CLOSE_DELETE && usedPanels.Count == 0 && requestList.TrueForAll(static request => request.IsCreated))
            StartWaitDestroy();
    }

    public void StartWaitDestroy()
    {
        StopLoading(is_force: false);
        State = STATE.WAIT_DESTROY;
        waitedSeconds = 0;
    }

    /// <summary>Nobody waits for a panel any more.</summary>
    /// <param name="is_force">Set: also when nothing is being loaded.</param>
    public void StopLoading(bool is_force)
    {
        if (!is_force && State != STATE.LOADING)
            return;
        AssetsLoadManager.Instance.Recycle(ref loader);
        ClearRequest();
        State = STATE.IDLE;
    }
}
