using Com.Base;
using Com.Core.UI;
using Com.Delegate;
using Game.App;

namespace Com.Manager;

/// <summary>Panels by their kind: asking for them, showing and closing them. A kind is named by its name, its number or its class.</summary>
public sealed partial class PanelManager
{
    /// <summary>Asks for the panel of a kind, or for one more of them, on a layer. The answer is its number; 0 when there is no such kind.</summary>
    public int LoadCreateDefaultUI(PanelKey panel, UI_LAYER uiLayer, CallBack<BaseUI?>? call = null, IPanelRequestObject? requestObj = null, bool clone = false, bool active = true)
    {
        if (GetPanelInstance(panel, is_define_create: true) is not { } ins)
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

    public int CloneDefaultUI(PanelKey panel, UI_LAYER uiLayer, IPanelRequestObject? requestObj) => LoadCreateDefaultUI(panel, uiLayer, null, requestObj, clone: true);

    /// <summary>Asks for a panel on behalf of a script, which gets its object. -1 when there is no such kind.</summary>
    public int GetCreatePanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool clone, bool resetPos = true, Transform? parent = null)
    {
        if (GetPanelInstance(panel, is_define_create: true) is not { } ins)
            return -1;
        ins.SetMainPanel(!clone);
        var request = CreatRequest<LuaRequest>(ins);
        (request.UILayer, request.ResetPos, request.LuaFunc) = (uiLayer, resetPos, func);
        return ins.CreatPanel(this, 0, request, parent ?? GetLayer(uiLayer), resetPos);
    }

    /// <summary>A panel is there: it is put on its layer, and who asked for it is told.</summary>
    public void OnGetPanel(int type, BaseUI? ui, object? par)
    {
        if (par is not BaseRequest { PanelIns: { } ins } request)
            return;
        var layer = GetLayer(request.UILayer);
        if (ui.Exists() && request is CSRequest known)
        {
            Game.Battle.GameTools.SetParentNormal(ui.Transform, layer);
            SetUIActive(ui, ins, known.Active);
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
        m_RequestPool.ReleaseT(ref request!);
    }

    public void CreatePanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        GetCreatePanel(panel, uiLayer, func, clone: false, resetPos, parent);

    public void CreatePanel(PanelKey panel, ScriptFunction? func = null, bool resetPos = true, Transform? parent = null) => CreatePanel(panel, UI_LAYER.MIDDLE, func, resetPos, parent);

    public void CreateUIPanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        CreatePanel(panel, uiLayer, func, resetPos, parent);

    public void CreateTopPanel(PanelKey panel, ScriptFunction? func) => CreatePanel(panel, UI_LAYER.TOP, func);

    public void CreateBottomPanel(PanelKey panel, ScriptFunction? func) => CreatePanel(panel, UI_LAYER.BOTTOM, func);

    public int ClonePanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        GetCreatePanel(panel, uiLayer, func, clone: true, resetPos, parent);

    public int ClonePanel(PanelKey panel, ScriptFunction? func, bool resetPos = true, Transform? parent = null) => ClonePanel(panel, UI_LAYER.INVALID, func, resetPos, parent);

    /// <summary>Asks for one more panel and leaves its place to the caller.</summary>
    public int CloneDefaultPanel(PanelKey panel, Action<BaseUI?>? func) => Ask(panel, ins => ins.CreatPanel(func), none: -1);

    public int CloneDefaultPanel(PanelKey panel, IPanelRequestObject? requestObj, int requestType) => Ask(panel, ins => ins.CreatPanel(null, requestObj, requestType), none: 0);

    public void ActivePanel(PanelKey panel, bool active = true)
    {
        if (Find(panel) is { } ins)
            SetUIActive(ins.MainPanel, ins, active);
    }

    public void HidePanel(PanelKey panel) => ActivePanel(panel, false);

    /// <summary>Closes the panel of a kind, or withdraws those who wait for it.</summary>
    public void RecyclePanel(PanelKey panel)
    {
        if (Find(panel) is not { } ins)
            return;
        ins.StopLoading(is_force: true);
        ins.SetShow(false);
        ins.DestroyPanel(ins.MainPanel);
    }

    public void ClosePanel(PanelKey panel) => RecyclePanel(panel);

    /// <summary>Closes one of many panels by its number.</summary>
    public void RecyclePanel(PanelKey panel, int id) => Find(panel)?.DestroyPanel(id);

    public void ClosePanel(PanelKey panel, int id) => RecyclePanel(panel, id);

    public void CloseDefaultPanel(PanelKey panel, int id) => RecyclePanel(panel, id);

    public void DestroyDefaultUI(PanelKey panel, int id) => RecyclePanel(panel, id);

    /// <summary>Gives a panel back to its kind; one without a kind is destroyed.</summary>
    public void RecyclePanel(BaseUI? ui)
    {
        if (!ui.Exists())
            return;
        if (m_Panels.GetValueOrDefault(ui.panelName) is { } ins)
            ins.DestroyPanel(ui);
        else
            ui.SceneObject.Destroy();
    }

    public void RecyclePanel(SceneObject? go)
    {
        if (go?.GetComponent<BaseUI>() is { } ui)
            RecyclePanel(ui);
        else if (go.Exists())
            go.Destroy();
    }

    public void ClosePanel(SceneObject? obj) => RecyclePanel(obj);

    public void DestroyUI(BaseUI? ui) => RecyclePanel(ui);

    public void DestroyPanel(BaseUI? obj) => DestroyUISceneObject(obj);

    public void DestroyUISceneObject(BaseUI? ui)
    {
        if (ui is not null)
            m_Panels.GetValueOrDefault(ui.panelName)?.DestroyPanel(ui);
    }

    /// <param name="panel">The kind whose only panel goes.</param>
    /// <param name="resetParent">Set: with it the kind may end too.</param>
    public void DestroyPanel(PanelKey panel, bool resetParent = false) => Find(panel)?.DestroyMainPanel(resetParent);

    public BaseUI? GetPanel(PanelKey panel) => Find(panel)?.MainPanel;

    /// <summary>The panel of a kind as it is now; nothing is loaded.</summary>
    public BaseUI? GetCreateDefaultUI(PanelKey panel)
    {
        if (GetPanelInstance(panel, is_define_create: true) is { } ins)
            return ins.MainPanel;
        Debug.LogWarning($"{panel} instance is null!");
        return null;
    }

    public bool IsCreated(PanelKey panel) => Find(panel) is { IsMainPanelExist: true };

    public bool IsCreated(PanelKey panel, int instance_id) => Find(panel)?.IsExist(instance_id) ?? false;

    public new bool IsActive(PanelKey panel) => Find(panel) is { IsShow: true } ins && ins.MainPanel.Exists();

    public bool IsHide(PanelKey panel) => !IsActive(panel);

    public bool IsCloneActive(PanelKey panel, int cloneID) => Find(panel)?.IsActive(cloneID) ?? false;

    public void SetCloneActive(PanelKey panel, int cloneID, bool active) => Find(panel)?.SetActive(cloneID, active);

    public string GetUINameByName(PanelKey panel) => Find(panel)?.Name ?? "";

    public bool IsShowBreakPanel() => m_PanelList.Exists(static ins => ins is { IsBreak: true, IsShow: true });

    /// <summary>Ends all panels but those of the start. They can be asked for again.</summary>
    public void CloseAllPanel()
    {
        foreach (var (name, ins) in m_Panels)
            if (!defaultNames.Contains(name))
                ins.Release();
    }

    public void LoadSence(string mapID) => facade.ScenesMgr?.LoadScene(mapID);

    private static void SetUIActive(BaseUI? ui, PanelInstance ins, bool active)
    {
        ins.SetShow(active);
        if (ui.Exists())
            ui.Transform.SetAsLastSibling();
    }

    private int Ask(PanelKey panel, Func<PanelInstance, int> ask, int none)
    {
        if (GetPanelInstance(panel, is_define_create: true) is not { } ins)
            return none;
        ins.SetMainPanel(false);
        return ask(ins);
    }

    private PanelInstance? Find(PanelKey panel) => GetPanelInstance(panel, is_define_create: false);
}
