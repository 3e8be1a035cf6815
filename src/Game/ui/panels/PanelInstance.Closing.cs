using System.Numerics;
using Com.Base;
using Com.Res;
using Game.App;

namespace Com.Core.UI;

/// <summary>How panels are hidden, kept and given up.</summary>
public sealed partial class PanelInstance
{
    /// <summary>
    /// How a panel is hidden: it stands still, or it goes on out of sight. By any
    /// other number the only panel goes on, and closed ones of many stand still.
    /// </summary>
    private const byte Deactivates = 1, GoesOn = 2;

    private Vector3 recyclePosOffset = new(0, -30000, 0);
    private Vector3 lastMainPanelPos;

    /// <summary>Shows or hides the only panel.</summary>
    public void SetShow(bool show)
    {
        if (show == IsShow)
            return;
        IsShow = show;
        if (!MainPanel.Exists())
            return;
        if (!show)
            lastMainPanelPos = MainPanel.Transform.LocalPosition;
        if (row.CloseType == Deactivates)
        {
            // A panel that hides itself at first is shown by whoever needs it.
            MainPanel.SceneObject.SetActive(show && MainPanel.isRender);
            if (show)
                MainPanel.RecoverSprit();
            return;
        }

        MainPanel.Transform.LocalPosition = show ? lastMainPanelPos : recyclePosOffset;
        if (show && row.AutoAni)
            MainPanel.PlayTween();
    }

    /// <summary>The manager lets go of it.</summary>
    public void SendDestroyMessage() => recycledMainPanel = true;

    /// <summary>Ends everything of this kind. It can be asked for again.</summary>
    public override void Release()
    {
        State = STATE.DESTROYED;
        IsDestroyed = false;
        DoDestroy();
        if (!GameConfig.IsPack && parent.Exists())
            parent.SceneObject.Destroy();
    }

    public void DoDestroy()
    {
        ClearUI();
        origin = null;
        EngineObjectManager.Instance.ReturnEngineObject(ref useID, 0);
    }

    /// <summary>Ends all panels, those in use too.</summary>
    public void ClearUI()
    {
        AssetsLoadManager.Instance.Recycle(ref loader);
        foreach (var panel in usingPanel.Values.ToArray())
            DestroyUIGO(panel);
        usingPanel.Clear();
        pool.Clear();
        DestroyUIGO(MainPanel);
        ClearRequest();
        MainPanel = null;
        recycledMainPanel = true;
        IsShow = false;
        IsDestroyed = false;
        State = STATE.IDLE;
    }

    public void ClearRequest() => Answer(null);

    /// <summary>With the last panel the kind ends.</summary>
    public void DoReleaseUI(BaseUI ui)
    {
        DestroyUIGO(ui);
        IsDestroyed |= !IsShow && usingPanel.Count == 0 && pool.GetPoolNum == 0 && requestList.Count == 0;
    }

    public void DestroyUIGO(BaseUI? ui)
    {
        if (!ui.Exists())
            return;
        ui.Release();
        ui.SceneObject.Destroy();
    }
}
