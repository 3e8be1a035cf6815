using System.Numerics;
using Com.Base;
using Com.Res;
using Game.App;

namespace Com.Core.UI;

/// <summary>Hides, keeps and destroys panels.</summary>
public sealed partial class PanelInstance
{
    /// <summary>
    /// Values of CloseType: a closed panel is deactivated, or it is moved out of sight, where it goes on. With any other value, the panel
    /// of a kind that has only one is moved, and all others are deactivated.
    /// </summary>
    private const byte CloseByDeactivating = 1, CloseByMoving = 2;

    private Vector3 recyclePositionOffset = new(0, -30000, 0);
    private Vector3 lastMainPanelPosition;

    /// <summary>Shows or hides the panel of a kind that has only one.</summary>
    public void SetShow(bool show)
    {
        if (show == IsShow)
            return;
        IsShow = show;
        if (!MainPanel.Exists())
            return;
        if (!show)
            lastMainPanelPosition = MainPanel.Transform.LocalPosition;
        if (row.CloseType == CloseByDeactivating)
        {
            // A panel that has hidden itself stays hidden until its own method shows it again.
            MainPanel.SceneObject.SetActive(show && MainPanel.isRender);
            if (show)
                MainPanel.RecoverSprit();
            return;
        }

        MainPanel.Transform.LocalPosition = show ? lastMainPanelPosition : recyclePositionOffset;
        if (show && row.AutoAni)
            MainPanel.PlayTween();
    }

    /// <summary>Called before the manager releases this kind.</summary>
    public void SendDestroyMessage() => isMainPanelRecycled = true;

    /// <summary>Destroys all panels of this kind. New ones can be asked for later.</summary>
    public override void Release()
    {
        State = STATE.DESTROYED;
        IsDestroyed = false;
        DoDestroy();
        if (!GameConfig.IsPack && closedPanelsNode.Exists())
            closedPanelsNode.SceneObject.Destroy();
    }

    public void DoDestroy()
    {
        ClearUI();
        template = null;
        EngineObjectManager.Instance.ReturnEngineObject(ref templateUseID, delayTime: 0);
    }

    /// <summary>Destroys all panels, including those in use, and forgets all requests.</summary>
    public void ClearUI()
    {
        AssetsLoadManager.Instance.Recycle(ref loader);
        foreach (var panel in usedPanels.Values.ToArray())
            DestroyUIGO(panel);
        usedPanels.Clear();
        pool.Clear();
        DestroyUIGO(MainPanel);
        ClearRequest();
        MainPanel = null;
        isMainPanelRecycled = true;
        IsShow = false;
        IsDestroyed = false;
        State = STATE.IDLE;
    }

    public void ClearRequest() => AnswerRequests(null);

    /// <summary>Destroys a panel. After the last one the manager releases this kind.</summary>
    public void DoReleaseUI(BaseUI ui)
    {
        DestroyUIGO(ui);
        IsDestroyed |= !IsShow && usedPanels.Count == 0 && pool.GetPoolNum == 0 && requestList.Count == 0;
    }

    public void DestroyUIGO(BaseUI? ui)
    {
        if (!ui.Exists())
            return;
        ui.Release();
        ui.SceneObject.Destroy();
    }
}
