using Com.Base;

namespace Com.Core.UI;

/// <summary>How panels are hidden, kept and given up.</summary>
public sealed partial class PanelInstance
{
    /// <summary>How a hidden panel is hidden: this way it stands still, in any other it goes on.</summary>
    private const byte Deactivates = 1;

    private static readonly System.Numerics.Vector3 outOfSight = new(0, -10000, 0);

    private bool isAway;

    /// <summary>Shows or hides the only panel.</summary>
    public void SetShow(bool show)
    {
        if (show == IsShow)
            return;
        IsShow = show;
        if (!MainPanel.Exists())
            return;
        if (row.CloseType != Deactivates)
            Move(away: !show);
        else
            // A panel that hides itself at first is shown by whoever needs it.
            MainPanel.SceneObject.SetActive(show && MainPanel.isRender);
        if (show && row.AutoAni)
            MainPanel.PlayTween();
    }

    /// <summary>Out of sight its routines go on.</summary>
    private void Move(bool away)
    {
        if (away == isAway)
            return;
        isAway = away;
        MainPanel!.Transform.LocalPosition += away ? outOfSight : -outOfSight;
    }

    /// <summary>Makes closed panels in advance, as many as it keeps at most.</summary>
    public void Prewam(int amount)
    {
        for (var i = m_Pool.GetPoolNum; i < Math.Min(amount, row.PoolAmount) && m_Orign is not null; i++)
            m_Pool.Recycle(Dress(m_Orign.Make(Name, active: true)), RecycleParent);
    }

    public bool IsExist(int instanceID) => m_UsingPanel.ContainsKey(instanceID);

    public bool IsActive(int id) => m_UsingPanel.TryGetValue(id, out var panel) && panel.Exists() && panel.SceneObject.ActiveInHierarchy;

    public void SetActive(int id, bool active)
    {
        if (m_UsingPanel.TryGetValue(id, out var panel) && panel.Exists())
            panel.SceneObject.SetActive(active);
    }

    /// <summary>Takes a panel back.</summary>
    public void DestroyPanel(BaseUI? ui, bool checkDestroy = true)
    {
        if (!ui.Exists())
            return;
        m_UsingPanel.Remove(ui.id);
        if (hasOnePanel && ui == MainPanel)
        {
            isHandedOut = false;
            SetShow(false);
        }
        else if (hasOnePanel || State is STATE.DESTROYED or STATE.LOADING)
            DestroyUIGO(ui);
        else
            m_Pool.Recycle(ui, RecycleParent);
        if (checkDestroy)
            TryDestroy();
    }

    /// <summary>Takes back the panel of that number, or withdraws the one who still waits for it.</summary>
    public void DestroyPanel(int id)
    {
        if (m_UsingPanel.TryGetValue(id, out var panel))
        {
            DestroyPanel(panel);
            return;
        }

        if (m_RequestList.Find(r => r.ID == id) is { } request)
            Withdraw(request);
        TryDestroy();
    }

    public void DestroyMainPanel(bool checkDestroy)
    {
        if (!hasOnePanel)
            return;
        ClearRequest();
        if (MainPanel.Exists())
            DestroyPanel(MainPanel, checkDestroy);
        else
            TryDestroy();
    }

    /// <summary>Nobody waits for a panel any more.</summary>
    public void StopLoading()
    {
        ClearRequest();
        if (State == STATE.LOADING)
            State = STATE.IDLE;
    }

    /// <summary>Ends everything of this kind. It can be asked for again.</summary>
    public void Release()
    {
        ClearRequest();
        foreach (var panel in m_UsingPanel.Values.ToArray())
            DestroyUIGO(panel);
        m_UsingPanel.Clear();
        m_Pool.Clear();
        DestroyUIGO(MainPanel);
        isAway = false;
        (MainPanel, isHandedOut, IsShow, m_Orign, IsDestroyed, State) = (null, false, false, null, false, STATE.DESTROYED);
    }

    private static void DestroyUIGO(BaseUI? ui)
    {
        if (!ui.Exists())
            return;
        ui.Release();
        ui.SceneObject.Destroy();
    }

    /// <summary>Begins to count the time until the end, for a kind that ends when it is closed.</summary>
    private void TryDestroy()
    {
        if (CacheType != UI_CACHE_TYPE.CLOSE_DELETE || m_RequestList.Count > 0 || m_UsingPanel.Count > 0 || IsShow)
            return;
        (State, m_WaitTimeCount) = (STATE.WAIT_DESTROY, 0);
    }

    private void ClearRequest()
    {
        foreach (var request in m_RequestList.ToArray())
            Withdraw(request);
    }

    private void Withdraw(PanelRequestInstance request)
    {
        manager.StopCloneRequest(ref request.CloneRequestID);
        m_RequestList.Remove(request);
    }
}
