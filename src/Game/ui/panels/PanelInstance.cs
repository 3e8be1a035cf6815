using System.Numerics;
using Com.Base;
using Com.Manager;
using Com.Res;
using Common;
using Engine.Ui;
using Game.App;

namespace Com.Core.UI;

/// <summary>When a kind of panel that nobody uses is destroyed.</summary>
public enum UI_CACHE_TYPE : byte
{
    DONT_DELETE = 1,
    SCENE_DELETE = 2,
    CLOSE_DELETE = 3,
}

/// <summary>Receives a panel that it has asked for; null when the panel cannot be loaded.</summary>
public interface IPanelRequestObject
{
    void OnGetPanel(int type, BaseUI? ui, object? state);
}

/// <summary>
/// One kind of panel. It loads the template for the first request, shows a single panel or hands out many, and keeps closed ones for
/// their next use. When nobody has needed it for a while it is released.
/// </summary>
public sealed partial class PanelInstance : LogicScriptBase, IResourceRequestEvent
{
    private readonly IDGenerator idCreator = new();
    private readonly List<PanelRequestInstance> requestList = [];
    private readonly Dictionary<int, BaseUI> usedPanels = [];
    private readonly UISceneObjectPool pool = new(1);
    private UIRes row = new();
    private string? localPath;
    private SingleAssetsLoader? loader;
    private ITemplate? template;
    private int templateUseID;
    private Transform? uiTopParent;
    private Transform? closedPanelsNode;
    private bool movesClosedPanelsToNode = true;
    private bool isMainPanelRecycled = true;
    private float waitedSeconds;

    public PanelInstance(PanelManager manager)
    {
        Manager = manager;
        pool.OnNewBaseUI = DoNewBaseUI;
        pool.OnRelease = DoReleaseUI;
        pool.SetRecyclePos(recyclePositionOffset);
    }

    public enum STATE
    {
        IDLE = 0,
        LOADING = 1,
        LOADED = 2,
        WAIT_DESTROY = 3,
        DESTROYED = 4,
    }

    public int ID => row.SystemID;

    public string Name => row.Name ?? "";

    public int ResID => row.ResId;

    /// <summary>The kind of stage at whose end this kind is released; 0 for none.</summary>
    public int StageType => row.Stage;

    public STATE State { get; private set; }

    /// <summary>Whether the manager has to release this kind.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The panel of a kind that has only one.</summary>
    public BaseUI? MainPanel { get; private set; }

    public bool IsShow { get; private set; }

    /// <summary>Whether all requests share a single panel.</summary>
    public bool IsMainPanel { get; private set; } = true;

    /// <summary>How many panels are handed out in one frame.</summary>
    public int MaxCloneNum { get; private set; } = 1;

    internal PanelManager Manager { get; }

    /// <summary>Sets this kind up by its row in the table of panels.</summary>
    public void InitType(UIRes type)
    {
        row = type;
        IsMainPanel = type.InsAmount == 1;
        MaxCloneNum = type.OnceCreatNum;
        InitPoolAmount(type.PoolAmount);
        if (type.PoolAmount > 1)
            OnPrewarmLoaded(type.PoolAmount / 2);
        pool.SetMoveDeactive(type.CloseType == CloseByMoving);
    }

    /// <summary>Sets this kind up with a view that ships with the game.</summary>
    public void InitLocalPath(string path, string name, UI_CACHE_TYPE cacheType)
    {
        InitType(new() { Name = name, SystemID = 0, SaveType = (byte)cacheType, CloseType = CloseByDeactivating });
        localPath = path + name;
    }

    public void InitUITopParent(Transform? parent)
    {
        uiTopParent = parent;
        InitDefaultParent();
    }

    /// <summary>Creates the node that holds closed panels.</summary>
    public void InitDefaultParent()
    {
        if (!closedPanelsNode.Exists())
            closedPanelsNode = GameConfig.IsPack
                ? uiTopParent
                : new SceneObject(Name, new RectTransform(), uiTopParent?.SceneObject).Transform;
    }

    public void InitPoolAmount(int amount) => pool.SetMaxAmount(amount);

    public void OnPrewarmLoaded(int amount) => pool.PreWarm(amount);

    /// <summary>
    /// Sets whether closed panels move to the node for them. Numbers and names over fighters do not, since they are shown again too soon.
    /// </summary>
    public void SetRecycleSetParent(bool movesToNode) => movesClosedPanelsToNode = movesToNode;

    public void SetRecyclePosOffset(Vector3 offset)
    {
        recyclePositionOffset = offset;
        pool.SetRecyclePos(offset);
    }

    public void ScaleMaxCloneNum(float scale) => MaxCloneNum = (int)MathF.Ceiling(row.OnceCreatNum * scale);

    /// <summary>Sets whether the next requests share a single panel, or get one each.</summary>
    public void SetMainPanel(bool isMain) => IsMainPanel = isMain;

    public override void Init()
    {
    }

    /// <summary>Asks for a panel, which is handed over now or later.</summary>
    /// <returns>The number of the request. It withdraws the request, and later it closes the panel.</returns>
    public int CreatPanel(Action<BaseUI?>? onLoaded, IPanelRequestObject? requester = null,
        int requestType = 0, object? state = null, Transform? parent = null, bool resetPosition = true)
    {
        var request = Manager.RequestPool.Create();
        var id = idCreator.GeneratIntID();
        request.ID = id;
        request.HandleFuc = onLoaded;
        request.HandleObj = requester;
        request.Type = requestType;
        request.Par = state;
        request.Controller = this;
        request.SetParent(parent);
        request.SetResetPos(resetPosition);
        requestList.Add(request);
        IsDestroyed = false;
        State = STATE.LOADING;
        if (localPath is not null)
            template ??= new BuiltInTemplate(localPath);
        if (template is not null)
            HandleRequest();
        else if (loader is not { IsLoading: true })
            Load();
        return id;
    }

    public int CreatPanel(IPanelRequestObject? requester, int requestType, object? state, Transform? parent, bool resetPosition) =>
        CreatPanel(onLoaded: null, requester, requestType, state, parent, resetPosition);

    /// <summary>
    /// Takes over the template when it is loaded. If it is missing all waiting requests get null, and the next one loads it again.
    /// </summary>
    public void OnResourcePrepare(SingleAssetsLoader loader, int type, int resourceID, object? state)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref templateUseID);
        templateUseID = EngineObjectManager.Instance.GetEngineObject(resourceID, out template);
        HandleRequest();
    }

    /// <summary>Called each frame.</summary>
    public void TickFram(float delta)
    {
        if (!IsMainPanel && State == STATE.LOADED)
            CloneHandleRequest();
        else if (IsMainPanel && localPath is null && requestList is [.., var newest])
            PrepareMainPanel(newest);
        if (State != STATE.WAIT_DESTROY)
            return;
        waitedSeconds += delta;
        IsDestroyed |= waitedSeconds >= row.AndroidDelayTime;
    }

    /// <summary>Destroys closed panels that have not been used for long. Called in every other frame.</summary>
    public override void Tick(float delta) => pool.HeartBeat(TimeAPI.GetTick());

    /// <summary>Gives a closed panel again, or creates a new one.</summary>
    public BaseUI? GetUI(int id, ITemplate? panelTemplate, bool isLocal, bool addToUsing, Transform? parent)
    {
        if (panelTemplate is null || pool.Create<BaseUI>(panelTemplate, parent) is not { } ui)
            return null;
        if (addToUsing)
            usedPanels.TryAdd(id, ui);
        Identify(ui, id);
        return ui;
    }

    /// <summary>Adds a panel that the manager has copied from the template.</summary>
    public BaseUI OnCloneUI(BaseUI ui, int id)
    {
        usedPanels.TryAdd(id, ui);
        Identify(ui, id);
        ui.SceneObject.Name = Name;
        return ui;
    }

    public SceneObject? DoNewBaseUI(ITemplate? panelTemplate, Transform? parent) =>
        panelTemplate is null ? null : AddPanelComponent(panelTemplate.MakeBelow(parent, Name)).SceneObject;

    /// <summary>Adds the component with the panel's name to its object, unless the view has brought one.</summary>
    internal BaseUI AddPanelComponent(SceneObject panelObject) =>
        panelObject.GetComponent<BaseUI>() ?? panelObject.AddComponent(Component.Create(Name) as BaseUI ?? new BaseLuaBehaviour());

    /// <summary>Tells a panel its own number and its kind.</summary>
    private void Identify(BaseUI ui, int id)
    {
        ui.id = id;
        ui.panelName = Name;
        ui.panleType = ID;
    }

    private void Load()
    {
        loader ??= AssetsLoadManager.Instance.CreatSingleLoader();
        loader.SetMaxType(RES_MAX_LOAD_TYPE.UI);
        loader.Load(ResID, eventType: 0, state: null, this);
    }

    /// <summary>Answers requests when loading has ended. Those that are not answered here are answered in the next frames.</summary>
    private void HandleRequest()
    {
        State = STATE.LOADED;
        if (template is null)
            AnswerRequests(ui: null, [.. requestList]);
        else if (IsMainPanel && (localPath is not null || MainPanel.Exists()) && requestList is [.., var newest])
            ShowMainPanel(newest);
    }

    /// <summary>Shows the single panel, for the newest request. All older ones are forgotten.</summary>
    private void ShowMainPanel(PanelRequestInstance newest)
    {
        if (!MainPanel.Exists())
            MainPanel = GetUI(newest.ID, template, isLocal: true, addToUsing: false, newest.Parent);
        else if (newest.Parent.Exists())
            MainPanel.Transform.SetParent(newest.Parent);
        SetShow(true);
        if (isMainPanelRecycled && localPath is null && MainPanel.Exists())
            MainPanel.Transform.LocalPosition = lastMainPanelPosition;
        isMainPanelRecycled = false;
        AnswerRequests(MainPanel, newest);
    }

    /// <summary>
    /// Creates the single panel outside of the screen, and shows it in the next frame. Both in one frame would take too long.
    /// </summary>
    private void PrepareMainPanel(PanelRequestInstance newest)
    {
        if (MainPanel.Exists())
        {
            ShowMainPanel(newest);
        }
        else if (State == STATE.LOADED && GetUI(newest.ID, template, isLocal: false, addToUsing: false, newest.Parent) is { } panel)
        {
            if (newest.ResetPos)
            {
                panel.Transform.LocalScale = Vector3.One;
                panel.Transform.LocalPosition = default;
            }

            MainPanel = panel;
            lastMainPanelPosition = panel.Transform.LocalPosition;
            panel.Transform.LocalPosition -= new Vector3(0, 1000, 0);
        }
    }

    /// <summary>
    /// Answers the oldest requests, a few in each frame. Closed panels are handed out directly, and new ones come through the manager's
    /// queue.
    /// </summary>
    private void CloneHandleRequest()
    {
        var remaining = MaxCloneNum;
        for (var i = 0; i < requestList.Count; i++)
        {
            var request = requestList[i];
            if (request.IsCreated)
            {
                requestList.RemoveAt(i);
                i--;
                Manager.RequestPool.Release(ref request!);
            }
            else if (pool.GetPoolNum == 0)
            {
                request.StartWaitClone(template);
            }
            else if (remaining > 0)
            {
                remaining--;
                var panel = GetUI(request.ID, template, isLocal: false, addToUsing: true, request.Parent);
                request.StopClone();
                request.HanldeRequest(panel);
            }
        }
    }

    /// <summary>Answers some requests and forgets all. The list is emptied first, since an answer may lead to a new request.</summary>
    private void AnswerRequests(BaseUI? ui, params ReadOnlySpan<PanelRequestInstance> answered)
    {
        var waiting = requestList.ToList();
        requestList.Clear();
        foreach (var request in answered)
            request.HanldeRequest(ui);
        Manager.RequestPool.Release(waiting);
    }

    /// <summary>A template that ships with the game.</summary>
    private sealed class BuiltInTemplate(string path) : ITemplate
    {
        public SceneObject Make(string name, bool active) => Singletons.Get<Templates>().Make(path);
    }
}
