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
