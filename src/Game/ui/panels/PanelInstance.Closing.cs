using System.Numerics;
using Com.Base;
using Com.Res;
using Game.App;

namespace Com.Core.UI;

/// <summary>How panels are hidden, kept and given up.</summary>
public sealed partial class PanelInstance
{
    /// <summary>How a panel is hidden: it stands still, or it goes on out of sight. By any other number the only panel goes on, and closed ones of many stand still.</summary>
    private const byte Deactivates = 1, GoesOn = 2;

    private Vector3 m_RecyclePosOffset = new(0, -30000, 0);
    private Vector3 m_LastMainPanelPos;

    /// <summary>Shows or hides the only panel.</summary>
    public void SetShow(bool show)
    {
        if (show == IsShow)
            return;
        IsShow = show;
        if (!MainPanel.Exists())
            return;
        if (!show)
            m_LastMainPanelPos = MainPanel.Transform.LocalPosition;
        if (row.CloseType == Deactivates)
        {
            // A panel that hides itself at first is shown by whoever needs it.
            MainPanel.SceneObject.SetActive(show && MainPanel.isRender);
            if (show)
                MainPanel.RecoverSprit();
            return;
        }

        MainPanel.Transform.LocalPosition = show ? m_LastMainPanelPos : m_RecyclePosOffset;
        if (show && row.AutoAni)
            MainPanel.PlayTween();
    }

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

    /// <summary>The manager lets go of it.</summary>
    public void SendDestroyMessage() => m_RecycledMainPanel = true;

    /// <summary>Ends everything of this kind. It can be asked for again.</summary>
    public override void Release()
    {
        (State, IsDestroyed) = (STATE.DESTROYED, false);
        DoDestroy();
        if (!GameConfig.IsPack && m_Parent.Exists())
            m_Parent.SceneObject.Destroy();
    }

    public void DoDestroy()
    {
        ClearUI();
        m_Orign = null;
        EngineObjectManager.Instance.ReturnEngineObject(ref m_UseID, 0);
    }

    /// <summary>Ends all panels, those in use too.</summary>
    public void ClearUI()
    {
        AssetsLoadManager.Instance.Recycle(ref m_Loader);
        foreach (var panel in m_UsingPanel.Values.ToArray())
            DestroyUIGO(panel);
        m_UsingPanel.Clear();
        m_Pool.Clear();
        DestroyUIGO(MainPanel);
        ClearRequest();
        MainPanel = null;
        m_RecycledMainPanel = true;
        IsShow = false;
        IsDestroyed = false;
        State = STATE.IDLE;
    }

    public void ClearRequest() => Answer(null);

    /// <summary>With the last panel the kind ends.</summary>
    public void DoReleaseUI(BaseUI ui)
    {
        DestroyUIGO(ui);
        IsDestroyed |= !IsShow && m_UsingPanel.Count == 0 && m_Pool.GetPoolNum == 0 && m_RequestList.Count == 0;
    }

    public void DestroyUIGO(BaseUI? ui)
    {
        if (!ui.Exists())
            return;
        ui.Release();
        ui.SceneObject.Destroy();
    }
}
