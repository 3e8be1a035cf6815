using Com.Core.UI;
using Com.Event;
using Common;

namespace Com.Manager;

/// <summary>The kinds of panels, from the table of panels, and copies that are made a few at a time.</summary>
public sealed partial class PanelManager
{
    /// <summary>These outlast a fresh start.</summary>
    private static readonly string[] defaultNames = ["WaitingPanel", "LoadingPanel", "UpdatePanel", "ControlPanel"];

    private readonly Dictionary<string, PanelInstance> m_Panels = [];
    private readonly List<PanelInstance> m_PanelList = [];
    private readonly AbstractPool m_RequestPool = new();
    private readonly GeneralPool<PanleCloneRequest> m_CloneRequestPool = new(30);
    private readonly Queue<PanleCloneRequest> m_CloneRequestList = [];
    private readonly IDGenerator m_CloneReqIDCreator = new();
    private SceneObject? poolParent;
    private UIEmptyObjectCreator? m_EmptyCreator;
    private float m_CloneRate = 1;
    private int m_CurrentCloneNum = 1;

    /// <summary>Those who wait for a panel, of whatever kind.</summary>
    internal GeneralPool<PanelRequestInstance> RequestPool { get; } = new(30);

    /// <summary>Holds closed panels; nothing on it is seen.</summary>
    internal Transform PoolParent
    {
        get
        {
            if (!poolParent.Exists())
            {
                poolParent = new("Pool", new Engine.Ui.RectTransform(), FirstParent?.SceneObject);
                poolParent.SetActive(false);
            }

            return poolParent.Transform;
        }
    }

    /// <summary>One kind of panel, made when it is first wanted; null when no row names it.</summary>
    public PanelInstance? GetPanelInstance(PanelKey panel, bool is_define_create)
    {
        var known = panel.Name is null ? m_PanelList.Find(ins => ins.ID == panel.Id) : m_Panels.GetValueOrDefault(panel.Name);
        if (known is not null || panel.Name == "")
            return known;
        if (panel.Name is "WaitingPanel" or "LoadingPanel" or "UpdatePanel")
            return is_define_create ? m_Panels[panel.Name] = StartPanel(panel.Name) : null;
        var rows = LocalModelManager.Instance.UIRes;
        if ((panel.Name is null ? rows.GetBeanById(panel.Id) : rows.GetAllBeans().FindLast(row => row.Name == panel.Name)) is { } found)
            return is_define_create ? CreatPanelInstance(found) : null;
        Debug.LogWarning(panel.Name is null ? $"{SceneObject.Name} UIResConf {panel.Id} is null!" : $"{panel.Name} UIResConf is null!");
        return null;
    }

    public PanelInstance CreatPanelInstance(UIRes row)
    {
        var ins = new PanelInstance(this);
        ins.InitType(row);
        ins.ScaleMaxCloneNum(m_CloneRate);
        ins.SetRecycleSetParent(row.Name is not ("HitNum" or "RoleHeadPanel"));
        if (row.Name == "RoleHeadPanel")
            ins.SetRecyclePosOffset(new(0, -200, 0));
        ins.InitUITopParent(PoolParent);
        if (!m_Panels.TryAdd(ins.Name, ins))
            Debug.LogWarning($"Have same name {ins.Name} !");
        m_PanelList.Add(ins);
        return ins;
    }

    /// <summary>Has a copy made when its turn comes. The number serves to withdraw; 0 when there is nothing to copy.</summary>
    public int StartCloneRequest(ITemplate? res, IPanelCloneRequester? requester, Transform? parent = null)
    {
        if (res is null || requester is null)
            return 0;
        var request = m_CloneRequestPool.Create();
        request.SetID(m_CloneReqIDCreator.GeneratIntID());
        request.SetRequester(requester);
        request.SetParent(parent);
        request.SetOrignGO(res);
        m_CloneRequestList.Enqueue(request);
        return request.ID;
    }

    public void StopCloneRequest(ref int id)
    {
        foreach (var request in m_CloneRequestList)
            if (request.ID == id)
                request.StopCreat();
        id = 0;
    }

    /// <summary>Makes the copies whose turn it is.</summary>
    public void UpdateCloneRequest(float delta)
    {
        for (var left = m_CurrentCloneNum; left > 0 && m_CloneRequestList.TryDequeue(out var request);)
        {
            if (request.IsWaiting)
            {
                left--;
                request.CreatGO();
            }

            m_CloneRequestPool.Release(ref request!);
        }
    }

    /// <summary>A request of a class, for a panel of a kind.</summary>
    public T CreatRequest<T>(PanelInstance ins) where T : BaseRequest, new()
    {
        var request = m_RequestPool.Create<T>();
        request.PanelIns = ins;
        return request;
    }

    void IUpdate.Update()
    {
        UpdateCloneRequest(GameTime.RealDelta);
        for (var i = m_PanelList.Count - 1; i >= 0; i--)
        {
            var ins = m_PanelList[i];
            ins.TickFram(GameTime.RealDelta);
            if (GameTime.FrameCount % 2 == 0)
                ins.Tick(GameTime.RealDelta);
            if (ins.IsDestroyed)
                Drop(ins);
        }

        if (GameTime.FrameCount % 2 == 0)
            m_EmptyCreator?.Tick(GameTime.RealDelta);
    }

    private void HandleStageExit(object? sender, EventParam param) => DropAll(ins => ins.StageType != 0 && ins.StageType == param.IntParam);

    private PanelInstance StartPanel(string name)
    {
        var ins = new PanelInstance(this);
        ins.InitLocalPath(DefaultPath, name, UI_CACHE_TYPE.DONT_DELETE);
        return ins;
    }

    private void DropAll(Predicate<PanelInstance> which)
    {
        foreach (var ins in m_PanelList.FindAll(which))
            Drop(ins);
    }

    private void Drop(PanelInstance ins)
    {
        if (m_Panels.GetValueOrDefault(ins.Name) == ins)
            m_Panels.Remove(ins.Name);
        m_PanelList.Remove(ins);
        ins.SendDestroyMessage();
        ins.Release();
    }
}
