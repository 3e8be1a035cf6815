using Com.Core.UI;
using Com.Event;
using Common;

namespace Com.Manager;

/// <summary>The kinds of panels. Most come from a table, and a few belong to the start-up.</summary>
public sealed partial class PanelManager
{
    /// <summary>The panels of the start-up, which the table does not have.</summary>
    private static readonly string[] startUpNames = [nameof(WaitingPanel), nameof(LoadingPanel), nameof(UpdatePanel)];

    /// <summary>The panels that stay when all others are closed.</summary>
    private static readonly string[] lastingNames = [.. startUpNames, nameof(ControlPanel)];

    private readonly Dictionary<string, PanelInstance> instancesByName = [];
    private readonly List<PanelInstance> panelList = [];
    private readonly AbstractPool requestPool = new();
    private readonly PanelCopies copies = new();
    private SceneObject? poolParent;
    private UIEmptyObjectCreator? emptyCreator;
    private float cloneRate = 1;

    /// <summary>Keeps request objects of all kinds of panels for their next use.</summary>
    internal GeneralPool<PanelRequestInstance> RequestPool { get; } = new(30);

    /// <summary>The node that holds closed panels. Nothing on it can be seen.</summary>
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

    /// <summary>Finds a kind of panel; null when the table does not have it.</summary>
    /// <param name="isDefineCreate">Whether a kind that was not used before is created. If not, the answer for it is null.</param>
    public PanelInstance? GetPanelInstance(PanelKey panel, bool isDefineCreate)
    {
        var existing = panel.Name is null ? panelList.Find(kind => kind.ID == panel.Id) : instancesByName.GetValueOrDefault(panel.Name);
        if (existing is not null || panel.Name == "")
            return existing;
        if (panel.Name is { } name && startUpNames.Contains(name))
            return isDefineCreate ? instancesByName[name] = CreateLocalPanel(name) : null;
        if (FindRow(panel) is { } row)
            return isDefineCreate ? CreatPanelInstance(row) : null;
        Debug.LogWarning(panel.Name is null ? $"{SceneObject.Name} UIResConf {panel.Id} is null!" : $"{panel.Name} UIResConf is null!");
        return null;
    }

    public PanelInstance CreatPanelInstance(UIRes row)
    {
        var panel = new PanelInstance(this);
        panel.InitType(row);
        panel.ScaleMaxCloneNum(cloneRate);
        panel.SetRecycleSetParent(row.Name is not ("HitNum" or "RoleHeadPanel"));
        if (row.Name == "RoleHeadPanel")
            panel.SetRecyclePosOffset(new(0, -200, 0));
        panel.InitUITopParent(PoolParent);
        if (!instancesByName.TryAdd(panel.Name, panel))
            Debug.LogWarning($"Have same name {panel.Name} !");
        panelList.Add(panel);
        return panel;
    }

    /// <inheritdoc cref="PanelCopies.Ask"/>
    public int StartCloneRequest(ITemplate? template, IPanelCloneRequester? requester, Transform? parent = null) =>
        copies.Ask(template, requester, parent);

    public void StopCloneRequest(ref int id)
    {
        copies.Withdraw(id);
        id = 0;
    }

    /// <inheritdoc cref="PanelCopies.MakeNext"/>
    public void UpdateCloneRequest(float delta) => copies.MakeNext();

    /// <summary>Takes a request object for a kind of panel.</summary>
    public T CreatRequest<T>(PanelInstance panel) where T : BaseRequest, new()
    {
        var request = requestPool.Create<T>();
        request.PanelIns = panel;
        return request;
    }

    void IUpdate.Update()
    {
        UpdateCloneRequest(GameTime.RealDelta);
        var isEvenFrame = GameTime.FrameCount % 2 == 0; // this is often enough to destroy what was not used for long
        for (var i = panelList.Count - 1; i >= 0; i--)
        {
            var panel = panelList[i];
            panel.TickFram(GameTime.RealDelta);
            if (isEvenFrame)
                panel.Tick(GameTime.RealDelta);
            if (panel.IsDestroyed)
                Drop(panel);
        }

        if (isEvenFrame)
            emptyCreator?.Tick(GameTime.RealDelta);
    }

    private static UIRes? FindRow(PanelKey panel)
    {
        var table = LocalModelManager.Instance.UIRes;
        return panel.Name is null ? table.GetBeanById(panel.Id) : table.GetAllBeans().FindLast(row => row.Name == panel.Name);
    }

    private void HandleStageExit(object? sender, EventParam param) =>
        DropAll(panel => panel.StageType != 0 && panel.StageType == param.IntParam);

    private PanelInstance CreateLocalPanel(string name)
    {
        var panel = new PanelInstance(this);
        panel.InitLocalPath(DefaultPath, name, UI_CACHE_TYPE.DONT_DELETE);
        return panel;
    }

    private void DropAll(Predicate<PanelInstance> matches)
    {
        foreach (var panel in panelList.FindAll(matches))
            Drop(panel);
    }

    private void Drop(PanelInstance panel)
    {
        if (instancesByName.GetValueOrDefault(panel.Name) == panel)
            instancesByName.Remove(panel.Name);
        panelList.Remove(panel);
        panel.SendDestroyMessage();
        panel.Release();
    }
}
