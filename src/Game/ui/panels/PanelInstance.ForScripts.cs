using Com.Base;
using Com.Res;

namespace Com.Core.UI;

public sealed partial class PanelInstance
{
    public UI_CACHE_TYPE CacheType => (UI_CACHE_TYPE)row.SaveType;

    public bool IsWait => row.IsWait;

    public bool IsBreak => row.IsBreak;

    /// <summary>Set from the time when somebody got the only panel until it is closed, hidden or not.</summary>
    public bool IsMainPanelExist => IsMainPanel && !m_RecycledMainPanel && MainPanel.Exists();

    public void SetSpawnHandle(Action<BaseUI>? handle) => m_Pool.OnSpawn = handle;

    public SceneObject? CloneGO(ITemplate? orign, Transform? parent) => DoNewBaseUI(orign, parent);

    public ITemplate? GetResObj() => m_Orign;

    /// <summary>Makes closed panels in advance, as many as it keeps at most.</summary>
    public void Prewam(int amount)
    {
        for (var i = m_Pool.GetPoolNum; i < Math.Min(amount, row.PoolAmount) && m_Orign is not null; i++)
            m_Pool.Recycle(Dress(m_Orign.MakeBelow(m_Parent, Name)));
    }

    public bool IsExist(int instanceID) => m_UsingPanel.ContainsKey(instanceID);

    public bool IsActive(int id) => m_UsingPanel.TryGetValue(id, out var panel) && panel.Exists() && panel.SceneObject.ActiveInHierarchy;

    public void SetActive(int id, bool active)
    {
        if (m_UsingPanel.TryGetValue(id, out var panel) && panel.Exists())
            panel.SceneObject.SetActive(active);
    }

    /// <summary>Takes a panel back.</summary>
    public void DestroyPanel(BaseUI? ui, bool checkDestroy = true, bool resetParent = false)
    {
        if (!ui.Exists())
            return;
        m_UsingPanel.Remove(ui.id);
        if (State is STATE.DESTROYED or STATE.LOADING)
        {
            DestroyUIGO(ui);
            return;
        }

        if (IsMainPanel)
        {
            if (ui != MainPanel)
                DestroyUIGO(ui);
            m_RecycledMainPanel = true;
            SetShow(false);
        }

        if (IsMainPanel ? resetParent : m_RecycleSetParent)
            ui.Transform.SetParent(IsMainPanel ? m_UITopParent : m_Parent);
        if (!IsMainPanel)
            m_Pool.Recycle(ui);
        if (checkDestroy)
            TryDestroy();
    }

    /// <summary>Takes back the panel of that number, or withdraws the one who still waits for it.</summary>
    public void DestroyPanel(int id)
    {
        if (m_UsingPanel.TryGetValue(id, out var panel))
            DestroyPanel(panel);
        else if (m_RequestList.Find(request => request.ID == id) is { } waiting)
        {
            m_RequestList.Remove(waiting);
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
        if (CacheType == UI_CACHE_TYPE.CLOSE_DELETE && m_UsingPanel.Count == 0 && m_RequestList.TrueForAll(static request => request.IsCreated))
            StartWaitDestroy();
    }

    public void StartWaitDestroy()
    {
        StopLoading(is_force: false);
        (State, m_WaitTimeCount) = (STATE.WAIT_DESTROY, 0);
    }

    /// <summary>Nobody waits for a panel any more.</summary>
    /// <param name="is_force">Set: also when nothing is being loaded.</param>
    public void StopLoading(bool is_force)
    {
        if (!is_force && State != STATE.LOADING)
            return;
        AssetsLoadManager.Instance.Recycle(ref m_Loader);
        ClearRequest();
        State = STATE.IDLE;
    }
}
