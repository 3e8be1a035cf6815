using Com.Base;
using Com.Manager;
using Common;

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
public sealed partial class PanelInstance
{
    private readonly PanelManager manager;
    private readonly IDGenerator m_IDCreator = new();
    private readonly List<PanelRequestInstance> m_RequestList = [];
    private readonly Dictionary<int, BaseUI> m_UsingPanel = [];
    private readonly UISceneObjectPool m_Pool;
    private readonly UIRes row;
    private readonly string? m_LocalPath;
    private ITemplate? m_Orign;
    private bool hasOnePanel;
    private bool isHandedOut;
    private float m_WaitTimeCount;

    /// <summary>A kind of the table of panels.</summary>
    public PanelInstance(PanelManager manager, UIRes row)
    {
        (this.manager, this.row) = (manager, row);
        hasOnePanel = row.InsAmount == 1;
        MaxCloneNum = row.OnceCreatNum;
        m_Pool = new(row.PoolAmount, kept: row.PoolAmount > 1 ? row.PoolAmount / 2 : 0, DestroyUIGO);
    }

    /// <summary>A kind whose view ships with the game.</summary>
    public PanelInstance(PanelManager manager, string path, string name)
        : this(manager, new() { Name = name, SystemID = 0, SaveType = (byte)UI_CACHE_TYPE.DONT_DELETE, CloseType = Deactivates }) => m_LocalPath = path + name;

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

    public UI_CACHE_TYPE CacheType => (UI_CACHE_TYPE)row.SaveType;

    /// <summary>The kind of stage with which it ends; 0 for none.</summary>
    public int StageType => row.Stage;

    public bool IsWait => row.IsWait;

    public bool IsBreak => row.IsBreak;

    public STATE State { get; private set; }

    /// <summary>Set when the manager is to let go of it.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The only panel of its kind, where there is only one.</summary>
    public BaseUI? MainPanel { get; private set; }

    public bool IsShow { get; private set; }

    public bool IsMainPanel => hasOnePanel;

    /// <summary>Set from the time when somebody got the only panel until it is closed, hidden or not.</summary>
    public bool IsMainPanelExist => hasOnePanel && isHandedOut && MainPanel.Exists();

    /// <summary>Where closed panels wait. Numbers and names over fighters stay where they are: they come back too soon.</summary>
    private Transform? RecycleParent => Name is "HitNum" or "RoleHeadPanel" ? null : manager.PoolParent;

    /// <summary>How many panels are handed out in one frame.</summary>
    public int MaxCloneNum { get; private set; }

    public void ClearPool() => m_Pool.Clear();

    public void ScaleMaxCloneNum(float scale) => MaxCloneNum = (int)MathF.Ceiling(row.OnceCreatNum * scale);

    /// <summary>Whether the next ones who ask share one panel or get one each.</summary>
    public void SetMainPanel(bool main) => hasOnePanel = main;

    /// <summary>Asks for a panel. The answer comes now or later; the number serves to withdraw, and then to close the panel.</summary>
    public int CreatPanel(Action<BaseUI?>? requestFunc, IPanelRequestObject? requestObj = null, int requestType = 0, object? par = null, Transform? parent = null, bool resetPos = true)
    {
        IsDestroyed = false;
        var request = new PanelRequestInstance(m_IDCreator.GeneratIntID(), requestFunc, requestObj, requestType, par, parent, resetPos);
        m_RequestList.Add(request);
        if (m_Orign is not null)
            OnResourcePrepare(m_Orign);
        else if (State != STATE.LOADING)
            Load();
        return request.ID;
    }

    /// <summary>Called each frame.</summary>
    public void TickFram(float delta)
    {
        if (State == STATE.LOADED && !hasOnePanel)
            HandOut();
        if (State != STATE.WAIT_DESTROY)
            return;
        m_WaitTimeCount += delta;
        IsDestroyed |= m_WaitTimeCount >= row.AndroidDelayTime;
    }

    /// <summary>Called each second frame: lets go of panels that have waited long.</summary>
    public void Tick(float delta) => m_Pool.HeartBeat(TimeAPI.GetTick());

    private void Load()
    {
        State = STATE.LOADING;
        if (m_LocalPath is not null)
            OnResourcePrepare(new PathTemplate(m_LocalPath));
        else
            manager.facade.ResMgr!.StartLoad(row.ResId.ToString(), (info, _) =>
            {
                if (State == STATE.LOADING)
                    OnResourcePrepare(info.Obj is null ? null : new BundleTemplate(manager, info));
            }, resType: typeof(SceneObject));
    }

    /// <summary>Without a template everybody who waits gets nothing, and the next who asks has it loaded again.</summary>
    private void OnResourcePrepare(ITemplate? template)
    {
        (m_Orign, State) = (template, STATE.LOADED);
        if (template is null)
            AnswerAll(null);
        else if (hasOnePanel)
            ShowMainPanel();
    }

    /// <summary>There is one panel, so only the newest of those who ask gets it.</summary>
    private void ShowMainPanel()
    {
        if (m_RequestList is not [.., var newest])
            return;
        m_RequestList.Clear();
        if (!MainPanel.Exists())
            MainPanel = Make(newest);
        else if (newest.Parent.Exists())
            MainPanel.Transform.SetParent(newest.Parent);
        if (MainPanel is not null)
            MainPanel.id = newest.ID;
        SetShow(true);
        isHandedOut = true;
        newest.HanldeRequest(MainPanel);
    }

    /// <summary>The oldest first, and not too many at once: kept panels directly, new ones through the manager's queue.</summary>
    private void HandOut()
    {
        var left = MaxCloneNum;
        for (var i = 0; i < m_RequestList.Count && left > 0; i++)
        {
            var request = m_RequestList[i];
            if (m_Pool.Take(request.Parent) is { } kept)
            {
                m_RequestList.RemoveAt(i--);
                manager.StopCloneRequest(ref request.CloneRequestID);
                left--;
                Give(request, kept);
            }
            else if (request.CloneRequestID == 0)
            {
                request.CloneRequestID = manager.StartCloneRequest(m_Orign, made =>
                {
                    if (m_RequestList.Remove(request))
                        Give(request, Dress(made));
                    else
                        made.Destroy();
                }, request.Parent);
            }
        }
    }

    private void Give(PanelRequestInstance request, BaseUI panel)
    {
        panel.id = request.ID;
        m_UsingPanel[request.ID] = panel;
        request.HanldeRequest(panel);
    }

    private BaseUI? Make(PanelRequestInstance request)
    {
        if (m_Orign!.Make(Name, active: true) is not { } made)
            return null;
        if (request.Parent.Exists())
            made.Transform.SetParent(request.Parent, keepWorldPlace: false);
        return Dress(made);
    }

    private BaseUI Dress(SceneObject made)
    {
        var panel = made.GetComponent<BaseUI>() ?? made.AddComponent(Component.Create(Name) as BaseUI ?? new BaseLuaBehaviour());
        (panel.panelName, panel.panleType) = (Name, ID);
        return panel;
    }

    private void AnswerAll(BaseUI? ui)
    {
        var waiting = m_RequestList.ToArray();
        m_RequestList.Clear();
        foreach (var request in waiting)
            request.HanldeRequest(ui);
    }

    /// <summary>A view that ships with the game.</summary>
    private sealed class PathTemplate(string path) : ITemplate
    {
        public SceneObject Make(string name, bool active) => Singletons.Get<Templates>().Make(path);
    }

    /// <summary>The object of a bundle.</summary>
    private sealed class BundleTemplate(PanelManager manager, Res.ResPackInfo info) : ITemplate
    {
        public SceneObject Make(string name, bool active) => manager.facade.ResMgr!.CreateInstantiateObj(info) ?? new(name);
    }
}
