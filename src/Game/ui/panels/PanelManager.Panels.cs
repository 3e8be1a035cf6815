using Com.Base;
using Com.Core.UI;
using Com.Delegate;

namespace Com.Manager;

/// <summary>Loads, shows and closes panels by their kind.</summary>
public sealed partial class PanelManager
{
    /// <summary>Asks for a panel on a layer. Returns the number of the request; 0 when there is no such kind.</summary>
    /// <param name="isClone">Whether the caller gets a panel of his own, not the one that all others share.</param>
    public int LoadCreateDefaultUI(PanelKey panel, UI_LAYER uiLayer, CallBack<BaseUI?>? call = null,
        IPanelRequestObject? requester = null, bool isClone = false, bool active = true)
    {
        if (GetPanelInstance(panel, isDefineCreate: true) is not { } kind)
            return 0;
        kind.SetMainPanel(!isClone);
        var request = CreatRequest<CSRequest>(kind);
        request.UILayer = uiLayer;
        request.Handle = call;
        request.RequestObj = requester;
        request.Clone = isClone;
        request.Active = active;
        return kind.CreatPanel(this, requestType: 0, request, parent: null, resetPosition: true);
    }

    /// <summary>Puts a loaded panel on its layer, and tells who has asked for it.</summary>
    public void OnGetPanel(int type, BaseUI? ui, object? state)
    {
        if (state is not BaseRequest { PanelIns: { } panel } request)
            return;
        var layer = GetLayer(request.UILayer);
        if (ui.Exists() && request is CSRequest gameRequest)
        {
            Game.Battle.GameTools.SetParentNormal(ui.Transform, layer);
            SetUIActive(ui, panel, gameRequest.Active);
        }
        else if (ui.Exists())
        {
            if (ui.Transform.Parent is null)
                ui.Transform.SetParent(layer, keepWorldPlace: false);
            if (request.ResetPos)
                Game.Battle.GameTools.ResetTransform(ui.Transform);
            SetUIActive(ui, panel, active: true);
        }

        (request as CSRequest)?.Handle?.Invoke(ui);
        request.HandleRequest(ui);
        requestPool.ReleaseT(ref request!);
    }

    public void ActivePanel(PanelKey panel, bool active = true)
    {
        if (Find(panel) is { } kind)
            SetUIActive(kind.MainPanel, kind, active);
    }

    public void HidePanel(PanelKey panel) => ActivePanel(panel, active: false);

    /// <summary>The panel of a kind, if it has been loaded.</summary>
    public BaseUI? GetCreateDefaultUI(PanelKey panel)
    {
        if (GetPanelInstance(panel, isDefineCreate: true) is { } kind)
            return kind.MainPanel;
        Debug.LogWarning($"{panel} instance is null!");
        return null;
    }

    /// <summary>Destroys all panels but those of the start-up. They can be asked for again.</summary>
    public void CloseAllPanel()
    {
        foreach (var (name, panel) in instancesByName)
            if (!lastingNames.Contains(name))
                panel.Release();
    }

    private static void SetUIActive(BaseUI? ui, PanelInstance panel, bool active)
    {
        panel.SetShow(active);
        if (ui.Exists())
            ui.Transform.SetAsLastSibling();
    }

    private PanelInstance? Find(PanelKey panel) => GetPanelInstance(panel, isDefineCreate: false);
}
