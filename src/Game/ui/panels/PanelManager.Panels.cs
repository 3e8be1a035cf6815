using Com.Base;
using Com.Core.UI;
using Com.Delegate;

namespace Com.Manager;

/// <summary>
/// Panels by their kind: asking for them, showing and closing them. A kind is named by its name, its number or its class.
/// </summary>
public sealed partial class PanelManager
{
    /// <summary>
    /// Asks for the panel of a kind, or for one more of them, on a layer. The answer is its number; 0 when there is no such kind.
    /// </summary>
    public int LoadCreateDefaultUI(PanelKey panel, UI_LAYER uiLayer, CallBack<BaseUI?>? call = null,
        IPanelRequestObject? requestObj = null, bool clone = false, bool active = true)
    {
        if (GetPanelInstance(panel, isDefineCreate: true) is not { } ins)
            return 0;
        ins.SetMainPanel(!clone);
        var request = CreatRequest<CSRequest>(ins);
        request.UILayer = uiLayer;
        request.Handle = call;
        request.RequestObj = requestObj;
        request.Clone = clone;
        request.Active = active;
        return ins.CreatPanel(this, 0, request, null, resetPos: true);
    }

    /// <summary>A panel is there: it is put on its layer, and who asked for it is told.</summary>
    public void OnGetPanel(int type, BaseUI? ui, object? par)
    {
        if (par is not BaseRequest { PanelIns: { } ins } request)
            return;
        var layer = GetLayer(request.UILayer);
        if (ui.Exists() && request is CSRequest gameRequest)
        {
            Game.Battle.GameTools.SetParentNormal(ui.Transform, layer);
            SetUIActive(ui, ins, gameRequest.Active);
        }
        else if (ui.Exists())
        {
            if (ui.Transform.Parent is null)
                ui.Transform.SetParent(layer, keepWorldPlace: false);
            if (request.ResetPos)
                Game.Battle.GameTools.SetNormal(ui.Transform);
            SetUIActive(ui, ins, true);
        }

        (request as CSRequest)?.Handle?.Invoke(ui);
        request.HandleRequest(ui);
        requestPool.ReleaseT(ref request!);
    }

    public void ActivePanel(PanelKey panel, bool active = true)
    {
        if (Find(panel) is { } ins)
            SetUIActive(ins.MainPanel, ins, active);
    }

    public void HidePanel(PanelKey panel) => ActivePanel(panel, false);

    /// <summary>The panel of a kind as it is now; nothing is loaded.</summary>
    public BaseUI? GetCreateDefaultUI(PanelKey panel)
    {
        if (GetPanelInstance(panel, isDefineCreate: true) is { } ins)
            return ins.MainPanel;
        Debug.LogWarning($"{panel} instance is null!");
        return null;
    }

    /// <summary>Ends all panels but those of the start. They can be asked for again.</summary>
    public void CloseAllPanel()
    {
        foreach (var (name, ins) in instancesByName)
            if (!defaultNames.Contains(name))
                ins.Release();
    }

    private static void SetUIActive(BaseUI? ui, PanelInstance ins, bool active)
    {
        ins.SetShow(active);
        if (ui.Exists())
            ui.Transform.SetAsLastSibling();
    }

    private PanelInstance? Find(PanelKey panel) => GetPanelInstance(panel, isDefineCreate: false);
}
