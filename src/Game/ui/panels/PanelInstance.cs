using System.Numerics;
using Com.Base;
using Com.Manager;
using Com.Res;
using Common;
using Engine.Ui;
using Game.App;

namespace Com.Core.UI;

/// <summary>When a kind of panel that nobody uses is given up.</summary>
public enum UI_CACHE_TYPE : byte
{
    DONT_DELETE = 1,
    SCENE_DELETE = 2,
    CLOSE_DELETE = 3,
}

/// <summary>Gets a panel that it asked for, once it is there; null when it cannot be had.</summary>
public interface IPanelRequestObject
{
    void OnGetPanel(int type, BaseUI? ui, object? par);
}

/// <summary>
/// One kind of panel. It loads the template when the first one is wanted, shows one panel or hands out many, keeps closed ones for
/// their next use, and ends when nobody has needed it for a while.
/// </summary>
public sealed partial class PanelInstance : LogicScriptBase, IResourceRequestEvent
{
    private readonly IDGenerator idCreator = new();
    private readonly List<PanelRequestInstance> requestList = [];
    private readonly Dictionary<int, BaseUI> usingPanel = [];
    private readonly UISceneObjectPool pool = new(1);
    private UIRes row = new();
    private string? localPath;
    private SingleAssetsLoader? loader;
    private ITemplate? origin;
    private int useID;
    private Transform? uiTopParent;
    private Transform? parent;
    private bool recycleSetParent = true;
    private bool recycledMainPanel = true;
    private float waitTimeCount;

    public PanelInstance(PanelManager manager)
    {
        Manager = manager;
        pool.OnNewBaseUI = DoNewBaseUI;
        pool.OnRelease = DoReleaseUI;
        pool.SetRecyclePos(recyclePosOffset);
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

    /// <summary>The kind of stage with which it ends; 0 for none.</summary>
    public int StageType => row.Stage;

    public STATE State { get; private set; }

    /// <summary>Set when the manager is to let go of it.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The only panel of its kind, where there is only one.</summary>
    public BaseUI? MainPanel { get; private set; }

    public bool IsShow { get; private set; }

    /// <summary>Whether all who ask share one panel.</summary>
    public bool IsMainPanel { get; private set; } = true;

    /// <summary>How many panels are handed out in one frame.</summary>
    public int MaxCloneNum { get; private set; } = 1;

    internal PanelManager Manager { get; }

    /// <summary>A kind of the table of panels.</summary>
    public void InitType(UIRes type)
    {
        row = type;
        IsMainPanel = type.InsAmount == 1;
        MaxCloneNum = type.OnceCreatNum;
        InitPoolAmount(type.PoolAmount);
        if (type.PoolAmount > 1)
            OnPrewarmLoaded(type.PoolAmount / 2);
        pool.SetMoveDeactive(type.CloseType == GoesOn);
    }

    /// <summary>A kind whose view ships with the game.</summary>
    public void InitLocalPath(string path, string name, UI_CACHE_TYPE cacheType)
    {
        InitType(new() { Name = name, SystemID = 0, SaveType = (byte)cacheType, CloseType = Deactivates });
        localPath = path + name;
    }

    public void InitUITopParent(Transform? parent)
    {
        uiTopParent = parent;
        InitDefaultParent();
    }

    /// <summary>Makes the place where closed panels wait.</summary>
    public void InitDefaultParent()
    {
        if (!parent.Exists())
            parent = GameConfig.IsPack ? uiTopParent : new SceneObject(Name, new RectTransform(), uiTopParent?.SceneObject).Transform;
    }

    public void InitPoolAmount(int amount) => pool.SetMaxAmount(amount);

    public void OnPrewarmLoaded(int amount) => pool.PreWarm(amount);

    /// <summary>Numbers and names over fighters stay where they are when they are closed: they come back too soon.</summary>
    public void SetRecycleSetParent(bool set) => recycleSetParent = set;

    public void SetRecyclePosOffset(Vector3 offset)
    {
        recyclePosOffset = offset;
        pool.SetRecyclePos(offset);
    }

    public void ScaleMaxCloneNum(float scale) => MaxCloneNum = (int)MathF.Ceiling(row.OnceCreatNum * scale);

    /// <summary>Whether the next ones who ask share one panel or get one each.</summary>
    public void SetMainPanel(bool main) => IsMainPanel = main;

    public override void Init()
    {
    }

    /// <summary>Asks for a panel. The answer comes now or later; the number serves to withdraw, and then to close the panel.</summary>
    public int CreatPanel(Action<BaseUI?>? requestFunc, IPanelRequestObject? requestObj = null,
        int requestType = 0, object? par = null, Transform? parent = null, bool resetPos = true)
    {
        var request = Manager.RequestPool.Create();
        var id = request.ID = idCreator.GeneratIntID();
        request.HandleFuc = requestFunc;
        request.HandleObj = requestObj;
        request.Type = requestType;
        request.Par = par;
        request.Controller = this;
        request.SetParent(parent);
        request.SetResetPos(resetPos);
        requestList.Add(request);
        IsDestroyed = false;
        State = STATE.LOADING;
        if (localPath is not null)
            origin ??= new PathTemplate(localPath);
        if (origin is not null)
            HandleRequest();
        else if (loader is not { IsLoading: true })
            Load();
        return id;
    }

    public int CreatPanel(IPanelRequestObject? requestObj, int requestType, object? par, Transform? parent, bool resetPos) =>
        CreatPanel(null, requestObj, requestType, par, parent, resetPos);

    /// <summary>Without a template everybody who waits gets nothing, and the next who asks has it loaded again.</summary>
    public void OnResourcePrepare(SingleAssetsLoader loader, int type, int resID, object? par)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref useID);
        useID = EngineObjectManager.Instance.GetEngineObject(resID, out origin);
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
        waitTimeCount += delta;
        IsDestroyed |= waitTimeCount >= row.AndroidDelayTime;
    }

    /// <summary>Called each second frame: lets go of panels that have waited long.</summary>
    public override void Tick(float delta) => pool.HeartBeat(TimeAPI.GetTick());

    /// <summary>A panel that was closed, or a new one.</summary>
    public BaseUI? GetUI(int id, ITemplate? origin, bool isLocal, bool addToUsing, Transform? parent)
    {
        if (origin is null || pool.Create<BaseUI>(origin, parent) is not { } ui)
            return null;
        if (addToUsing)
            usingPanel.TryAdd(id, ui);
        ui.id = id;
        ui.panelName = Name;
        ui.panleType = ID;
        return ui;
    }

    /// <summary>Takes in a panel that was copied elsewhere.</summary>
    public BaseUI OnCloneUI(BaseUI ui, int id)
    {
        usingPanel.TryAdd(id, ui);
        ui.id = id;
        ui.panelName = Name;
        ui.panleType = ID;
        ui.SceneObject.Name = Name;
        return ui;
    }

    public SceneObject? DoNewBaseUI(ITemplate? origin, Transform? parent) =>
        origin is null ? null : Dress(origin.MakeBelow(parent, Name)).SceneObject;

    /// <summary>Gives the object of a panel the class that goes by the panel's name, unless its view has done so.</summary>
    internal BaseUI Dress(SceneObject made) =>
        made.GetComponent<BaseUI>() ?? made.AddComponent(Component.Create(Name) as BaseUI ?? new BaseLuaBehaviour());

    private void Load()
    {
        loader ??= AssetsLoadManager.Instance.CreatSingleLoader();
        loader.SetMaxType(RES_MAX_LOAD_TYPE.UI);
        loader.Load(ResID, 0, null, this);
    }

    /// <summary>The template is there, or cannot be had. What is not answered here is answered in the next frames.</summary>
    private void HandleRequest()
    {
        State = STATE.LOADED;
        if (origin is null)
            Answer(null, [.. requestList]);
        else if (IsMainPanel && (localPath is not null || MainPanel.Exists()) && requestList is [.., var newest])
            ShowMainPanel(newest);
    }

    /// <summary>Shows the one panel to the newest of those who ask for it.</summary>
    private void ShowMainPanel(PanelRequestInstance newest)
    {
        if (!MainPanel.Exists())
            MainPanel = GetUI(newest.ID, origin, isLocal: true, addToUsing: false, newest.Parent);
        else if (newest.Parent.Exists())
            MainPanel.Transform.SetParent(newest.Parent);
        SetShow(true);
        if (recycledMainPanel && localPath is null && MainPanel.Exists())
            MainPanel.Transform.LocalPosition = lastMainPanelPos;
        recycledMainPanel = false;
        Answer(MainPanel, newest);
    }

    /// <summary>Making a panel takes long enough for a frame: it is made beside the screen and shown in the next one.</summary>
    private void PrepareMainPanel(PanelRequestInstance newest)
    {
        if (MainPanel.Exists())
        {
            ShowMainPanel(newest);
        }
        else if (State == STATE.LOADED && GetUI(newest.ID, origin, isLocal: false, addToUsing: false, newest.Parent) is { } made)
        {
            if (newest.ResetPos)
            {
                made.Transform.LocalScale = Vector3.One;
                made.Transform.LocalPosition = default;
            }

            MainPanel = made;
            lastMainPanelPos = made.Transform.LocalPosition;
            made.Transform.LocalPosition -= new Vector3(0, 1000, 0);
        }
    }

    /// <summary>The oldest first, and not too many at once: kept panels directly, new ones through the manager's queue.</summary>
    private void CloneHandleRequest()
    {
        var left = MaxCloneNum;
        for (var i = 0; i < requestList.Count; i++)
        {
            var request = requestList[i];
            if (request.IsCreated)
            {
                requestList.RemoveAt(i--);
                Manager.RequestPool.Release(ref request!);
            }
            else if (pool.GetPoolNum == 0)
            {
                request.StartWaitClone(origin);
            }
            else if (left-- > 0)
            {
                var panel = GetUI(request.ID, origin, isLocal: false, addToUsing: true, request.Parent);
                request.StopClone();
                request.HanldeRequest(panel);
            }
        }
    }

    /// <summary>Tells some of those who wait, and forgets them all. They may ask again at once.</summary>
    private void Answer(BaseUI? ui, params ReadOnlySpan<PanelRequestInstance> told)
    {
        var waiting = requestList.ToList();
        requestList.Clear();
        foreach (var request in told)
            request.HanldeRequest(ui);
        Manager.RequestPool.Release(waiting);
    }

    /// <summary>A view that ships with the game.</summary>
    private sealed class PathTemplate(string path) : ITemplate
    {
        public SceneObject Make(string name, bool active) => Singletons.Get<Templates>().Make(path);
    }
}
