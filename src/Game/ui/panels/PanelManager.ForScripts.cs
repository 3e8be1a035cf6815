/*
 * Gives scripts their way to panels: they name a kind by a PanelKey, ask for a panel, and later
 * close it by kind, by number or by the panel itself. A request gets its PanelInstance, tells it
 * whether the panel is shared, and then calls CreatPanel, whose number closes a clone again. Calls
 * that only look at or close panels do nothing, or give a plain default, when the kind is not
 * found. Older panels in the panels list are handled by name, apart from these kinds. The rest
 * sets how many copies are made in a frame, passes calls on to other managers, or accepts them
 * without effect.
 */
using System.Numerics;
using Com.Base;
using Com.Cameras;
using Com.Core.UI;
using Com.Res;
using Engine.Ui;
using Game.App;

namespace Com.Manager;

public sealed partial class PanelManager
{
    /// <summary>Stands for no avatar.</summary>
    private const uint None = uint.MaxValue;
    /// <summary>
    /// Multiplied with onceCloneRate in CalculateOnceCloneNum. Both are kept, so that either can
    /// change without losing the other.
    /// </summary>
    private int onceCloneNum = 1;
    private float onceCloneRate = 1;
    /// <summary>
    /// Set by the first PrewarmAll, which makes the later ones return at once.
    /// </summary>
    private bool isPrewarmed;

    /// <summary>
    /// This and the next five look the layer up at each call and may give null, so check before
    /// placing anything on it.
    /// </summary>
    public Transform? StoryParent => GetLayer(UI_LAYER.STORY);

    public Transform? TopParent => GetLayer(UI_LAYER.TOP);

    public Transform? MiddleParent => GetLayer(UI_LAYER.MIDDLE);

    public Transform? BottomParent => GetLayer(UI_LAYER.BOTTOM);

    public Transform? WordParent => GetLayer(UI_LAYER.WORD);

    public Transform? DialogParent => GetLayer(UI_LAYER.DIALOG);

    /// <summary>The stick of scripts; null until one of them has made it.</summary>
    public ControlPanel? Control => GetDefaultUI<ControlPanel>();

    public void ShowLevelLoading() => Loading?.ShowLevelLoading();

    /// <summary>
    /// Looks only in the panels list. The entry goes even if its object is gone already, so the
    /// name is free afterwards.
    /// </summary>
    public void DelPanel(string name)
    {
        if (panels.Remove(name, out var info) && info.ui.Exists())
            info.ui.SceneObject.Destroy();
    }

    /// <summary>
    /// A name that is not in the list counts as MIDDLE.
    /// </summary>
    public UI_LAYER GetPanelLayer(string name) => panels.GetValueOrDefault(name)?.uiLayer ?? UI_LAYER.MIDDLE;

    /// <summary>
    /// An unknown name gives null, which the pattern does not match, so the answer is false.
    /// </summary>
    public bool PanelIsLoading(string name) => panels.GetValueOrDefault(name) is { uiState: UI_STATE.LOAD };

    /// <summary>Shows or hides all panels of this list, each by itself.</summary>
    public void SeAllPanelActive(bool active)
    {
        // The object is searched by name below its layer, not taken from info.ui. A missing layer
        // or object is skipped.
        foreach (var (name, info) in panels)
            GetLayer(info.uiLayer)?.SceneObject.Find(name)?.SetActive(active);
    }

    /// <summary>Shows or hides four layers with all that is on them. What lies there goes on.</summary>
    public void SetAllPanelActive(bool active)
    {
        const float hiddenDepth = -10000;
        // The depth to which each layer returns when it is shown: the bottom one goes back to 1000
        // and the top one to -500. STORY and DIALOG are not in this list and stay as they are.
        foreach (var (layer, depth) in new[] { (BottomParent, 1000), (MiddleParent, 0), (TopParent, -500), (WordParent, 0) })
        {
            if (layer is null)
                continue;
            // Only Z changes. The objects stay active, so whatever runs on them is not
            // interrupted, as it would be by SetActive.
            layer.LocalPosition = layer.LocalPosition with { Z = active ? depth : hiddenDepth };
            // Depth alone does not stop touches, so the group also makes the layer transparent and
            // lets touches pass.
            var group = layer.SceneObject.GetOrAddComponent<CanvasGroup>();
            group.Alpha = active ? 1 : 0;
            group.BlocksTouches = active;
        }
    }

    public int CreateUIRole(int model_id, ScriptFunction? func) => CreateUIRole(model_id, None, func);

    public int CreateUIRole(int model_id, uint copy_unique_id, ScriptFunction? func) =>
        LinkUIRole(model_id, copy_unique_id, parent: null, func);

    public int LinkUIRole(int model_id, Transform? parent) => LinkUIRole(model_id, None, parent);

    public int LinkUIRole(int model_id, Transform? parent, int jobType) => LinkUIRole(model_id, None, parent, func: null, jobType);

    public int LinkUIRole(int model_id, Transform? parent, ScriptFunction? func) => LinkUIRole(model_id, None, parent, func);

    /// <summary>
    /// All overloads above end here. It gives 0 for any arguments and does not call func.
    /// </summary>
    public int LinkUIRole(int model_id, uint copy_unique_id, Transform? parent,
        ScriptFunction? func = null, int jobType = 0, bool useDefault = true) => 0;

    public void ActiveSoule(uint unique_id, bool active)
    {
    }

    public void ActiveWing(uint unique_id, bool active)
    {
    }

    public void UpdateFashionModelByItemID(uint unique_id, uint item_id)
    {
    }

    public void UpdateItemModelByItemID(uint unique_id, uint item_id, int branch)
    {
    }

    public void RemoveFashionEffect(uint unique_id)
    {
    }

    public void PlayUIAvatarAction(uint unique_id, int actionID)
    {
    }

    public void SetUIRoleParent(uint unique_id, Transform? trans)
    {
    }

    public void SetUIRoleLocalPos(uint unique_id, float x, float y, float z)
    {
    }

    public void SetUIRoleLocalRot(uint unique_id, float x, float y, float z)
    {
    }

    public void SetUIRoleScale(uint unique_id, float scale)
    {
    }

    public void SetRenderOrder(uint unique_id, int order)
    {
    }

    /// <inheritdoc cref="UICamera.GetScaleFactor"/>
    public float GetScaleFactor() => UICamera.GetScaleFactor();

    /// <summary>
    /// 0 when the table has no row for this panel.
    /// </summary>
    public int GetResIdByName(PanelKey panel) => FindRow(panel)?.ResId ?? 0;

    /// <summary>Lets all kinds hand out more or fewer panels in a frame.</summary>
    public void SetCloneRate(float rate)
    {
        cloneRate = rate;
        // Each kind scales the number in its row, not its current one, so repeated calls do not
        // add up: with 4 in the row, a rate of 0.5 gives 2, and a later rate of 1 gives 4 again.
        foreach (var ins in panelList)
            ins.ScaleMaxCloneNum(rate);
    }

    public void SetUICloneNum(int num)
    {
        onceCloneNum = num;
        CalculateOnceCloneNum();
    }

    public void SetDynamicUICloneRate(float rate)
    {
        onceCloneRate = rate;
        CalculateOnceCloneNum();
    }

    /// <summary>Forgets what waits for its next use.</summary>
    public void ClearPool()
    {
        requestPool.Clear();
        copies.ClearPool();
        emptyCreator?.Clear();
        // LoginPanel is taken back through its kind, while the next one is looked up in the panels
        // list.
        DestroyPanel("LoginPanel");
        DelPanel("UIPanel/GMPanel");
    }

    /// <summary>When a map is left, what belonged to it ends.</summary>
    public void OnMessageSceneLoad(object? sender, ArgsSceneLoad? args)
    {
        if (args is not { State: SCENE_LOAD_STATE.EXIT })
            return;
        emptyCreator?.Clear();
        // Picks only the kinds that end with a scene. Those of CLOSE_DELETE count their own time
        // in TickFram, and those of DONT_DELETE stay.
        DropAll(static ins => ins.CacheType == UI_CACHE_TYPE.SCENE_DELETE);
    }

    public void CalculateOnceCloneNum()
    {
        var number = MathF.Ceiling(onceCloneRate * onceCloneNum);
        // Rounded up and at least 1, so copying never stops: 1.5 times 3 gives 5, and 0.2 times 3
        // gives 1. A number too big for an int, or not a number at all, also becomes 1, which
        // keeps the cast in range.
        copies.PerFrame = number is > 1 and < int.MaxValue ? (int)number : 1;
    }

    public int CloneDefaultUI(PanelKey panel, UI_LAYER uiLayer, IPanelRequestObject? requestObj) =>
        LoadCreateDefaultUI(panel, uiLayer, call: null, requestObj, isClone: true);

    /// <summary>Asks for a panel on behalf of a script, which gets its object. -1 when there is no such kind.</summary>
    public int GetCreatePanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func,
        bool clone, bool resetPos = true, Transform? parent = null)
    {
        if (GetPanelInstance(panel, isDefineCreate: true) is not { } ins)
            return -1;
        // Has to come before CreatPanel, which reads it when it answers. It holds for the whole
        // kind, so it also decides how requests that still wait are answered.
        ins.SetMainPanel(!clone);
        // Filled completely before CreatPanel, because that may answer within the call when the
        // template and the single panel are there already.
        var request = CreatRequest<LuaRequest>(ins);
        request.UILayer = uiLayer;
        request.ResetPos = resetPos;
        request.LuaFunc = func;
        // The manager is the requester and the LuaRequest goes along as state, so the script's
        // function is at hand when the answer comes. Without a parent the panel goes to its layer.
        return ins.CreatPanel(this, requestType: 0, request, parent ?? GetLayer(uiLayer), resetPos);
    }

    /// <summary>
    /// The number is dropped, as a shared panel is closed by its kind.
    /// </summary>
    public void CreatePanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        GetCreatePanel(panel, uiLayer, func, clone: false, resetPos, parent);

    public void CreatePanel(PanelKey panel, ScriptFunction? func = null, bool resetPos = true, Transform? parent = null) =>
        CreatePanel(panel, UI_LAYER.MIDDLE, func, resetPos, parent);

    public void CreateUIPanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        CreatePanel(panel, uiLayer, func, resetPos, parent);

    public void CreateTopPanel(PanelKey panel, ScriptFunction? func) => CreatePanel(panel, UI_LAYER.TOP, func);

    public void CreateBottomPanel(PanelKey panel, ScriptFunction? func) => CreatePanel(panel, UI_LAYER.BOTTOM, func);

    /// <summary>
    /// Keep the returned number: it is what closes, finds or hides this one clone later.
    /// </summary>
    public int ClonePanel(PanelKey panel, UI_LAYER uiLayer, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        GetCreatePanel(panel, uiLayer, func, clone: true, resetPos, parent);

    public int ClonePanel(PanelKey panel, ScriptFunction? func, bool resetPos = true, Transform? parent = null) =>
        ClonePanel(panel, UI_LAYER.INVALID, func, resetPos, parent);

    /// <summary>Asks for a panel, or for one more, and leaves its place to the caller.</summary>
    public int GetCreatePanel(PanelKey panel, Action<BaseUI?>? func, bool clone) =>
        Ask(panel, ins => ins.CreatPanel(func), none: -1, clone);

    public int CloneDefaultPanel(PanelKey panel, Action<BaseUI?>? func) => GetCreatePanel(panel, func, clone: true);

    /// <summary>
    /// Gives 0 when there is no such kind, while the overload with a callback gives -1.
    /// </summary>
    public int CloneDefaultPanel(PanelKey panel, IPanelRequestObject? requestObj, int requestType) =>
        Ask(panel, ins => ins.CreatPanel(onLoaded: null, requestObj, requestType), none: 0);

    /// <summary>Closes the panel of a kind, or withdraws those who wait for it.</summary>
    public void RecyclePanel(PanelKey panel)
    {
        if (Find(panel) is not { } ins)
            return;
        // Comes first because it drops all waiting requests and sets the state to IDLE. While the
        // state is LOADING, DestroyPanel would destroy the panel instead of keeping it for its
        // next use.
        ins.StopLoading(is_force: true);
        ins.SetShow(false);
        // Does nothing if the single panel was never made.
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
        // PanelInstance wrote panelName when it handed the panel out, so the name leads back to
        // the kind that keeps it.
        if (instancesByName.GetValueOrDefault(ui.panelName) is { } ins)
            ins.DestroyPanel(ui);
        else
            ui.SceneObject.Destroy();
    }

    public void RecyclePanel(SceneObject? go)
    {
        // An object with a panel component goes back to its kind. One without is simply destroyed,
        // and null is ignored.
        if (go?.GetComponent<BaseUI>() is { } ui)
            RecyclePanel(ui);
        else if (go.Exists())
            go.Destroy();
    }

    public void ClosePanel(SceneObject? obj) => RecyclePanel(obj);

    public void DestroyUI(BaseUI? ui) => RecyclePanel(ui);

    public void DestroyPanel(BaseUI? obj) => DestroyUISceneObject(obj);

    /// <summary>
    /// Despite the name, the kind may keep the panel for its next use. Unlike in RecyclePanel, a
    /// panel whose kind is not found is left alone.
    /// </summary>
    public void DestroyUISceneObject(BaseUI? ui)
    {
        if (ui is not null)
            instancesByName.GetValueOrDefault(ui.panelName)?.DestroyPanel(ui);
    }

    /// <param name="panel">The kind whose only panel goes.</param>
    /// <param name="resetParent">Set: with it the kind may end too.</param>
    public void DestroyPanel(PanelKey panel, bool resetParent = false) => Find(panel)?.DestroyMainPanel(resetParent);

    public BaseUI? GetPanel(PanelKey panel) => Find(panel)?.MainPanel;

    /// <summary>
    /// False once the single panel is closed, even though its object is kept, but still true while
    /// it is only hidden.
    /// </summary>
    public bool IsCreated(PanelKey panel) => Find(panel) is { IsMainPanelExist: true };

    /// <summary>
    /// Knows only panels that were handed out. A number whose request still waits gives false.
    /// </summary>
    public bool IsCreated(PanelKey panel, int instance_id) => Find(panel)?.IsExist(instance_id) ?? false;

    public new bool IsActive(PanelKey panel) => Find(panel) is { IsShow: true } ins && ins.MainPanel.Exists();

    /// <summary>
    /// Also true for a panel that was never asked for.
    /// </summary>
    public bool IsHide(PanelKey panel) => !IsActive(panel);

    /// <summary>
    /// False as well when the clone itself is on but something above it is hidden.
    /// </summary>
    public bool IsCloneActive(PanelKey panel, int cloneID) => Find(panel)?.IsActive(cloneID) ?? false;

    public void SetCloneActive(PanelKey panel, int cloneID, bool active) => Find(panel)?.SetActive(cloneID, active);

    public string GetUINameByName(PanelKey panel) => Find(panel)?.Name ?? "";

    public bool IsShowBreakPanel() => panelList.Exists(static ins => ins is { IsBreak: true, IsShow: true });

    public void LoadSence(string mapID) => facade.ScenesMgr?.LoadScene(mapID);

    /// <summary>A number by which scripts tell objects apart; 0 for none.</summary>
    public int GetInputInstanceID(SceneObject? go) => go is null ? 0 : UIEmptyObjectCreator.IdOf(go);

    public void IsShowWait(PanelKey panel, bool IsWait)
    {
        // The row decides whether this kind may touch the waiting sign at all; the argument says
        // whether it is shown.
        if (Find(panel) is { IsWait: true })
            ShowWaiting(IsWait);
    }

    /// <summary>Keeps some closed panels of a kind ready, if there is such a kind already.</summary>
    public void Prewarm(PanelKey panel, int amount)
    {
        // A key made from a number has no name and is compared by ID; one made from a string or a
        // class is found by name.
        var ins = panel.Name is null ? panelList.Find(kind => kind.ID == panel.Id) : instancesByName.GetValueOrDefault(panel.Name);
        // Makes nothing until the template is loaded, and stops at the row's PoolAmount: asking
        // for 5 where 3 are allowed leaves 3.
        ins?.Prewam(amount);
    }

    /// <summary>Does that for all kinds whose row asks for it, once.</summary>
    public void PrewarmAll()
    {
        if (isPrewarmed)
            return;
        // The kinds have to exist before the first call, since Prewarm skips missing ones and
        // there is no second round.
        isPrewarmed = true;
        foreach (var row in LocalModelManager.Instance.UIRes.GetAllBeans())
            if (row.PrewarmAmount != 0)
                Prewarm(row.SystemID, row.PrewarmAmount);
    }

    /// <summary>Loads something by its number. The answer serves to give it back; -1 when there is nothing to ask for.</summary>
    public int GetRes(int res_id, Action<object?>? func) =>
        res_id is -1 or 0 ? ResManager.None : ResourceRequestManager.Instance.GetRequest(res_id, (_, found, _) => func?.Invoke(found));

    /// <summary>It is no longer needed.</summary>
    public void RecycleRes(int requestID) => ResourceRequestManager.Instance.ReturnRequest(requestID);

    /// <summary>
    /// Sprites have their own request manager. A number from GetRes belongs to RecycleRes instead.
    /// </summary>
    public void RecycleSprit(int requestID) => SpritRequestManager.Instance.ReturnRequest(requestID);

    /// <summary>Finds out what a bundle needs before anybody asks for it.</summary>
    public void FindRefrenceResID(int res_id) => facade.ResMgr?.GetAllDependencies?.Invoke(res_id.ToString());

    /// <summary>Reads a table before anybody asks for it.</summary>
    public void DeserializeTable(string name) => GameTable.Instance.DeserializeTable(name);

    public void DeserializeTable(int tableType) => GameTable.Instance.DeserializeTable(tableType);

    public void DeserializeOldConfid(string configName) => GameTable.Instance.DeserializeOldConfid(configName);

    public RectTransform? CreatEmpty() => emptyCreator?.Creat();

    /// <summary>
    /// The number is for GetEmptyRectTrans and DestroyEmpty. It is 0 while there is no creator.
    /// </summary>
    public int CreatEmptyReturnInt() => emptyCreator?.CreatReturnInt() ?? 0;

    public RectTransform? GetEmptyRectTrans(int id) => emptyCreator?.GetRectTrans(id);

    public void DestroyEmpty(int id) => emptyCreator?.Destroy(id);

    public void DestroyEmpty(RectTransform? tr) => emptyCreator?.Destroy(tr);

    /// <inheritdoc cref="UICamera.MatchScreen"/>
    public void MatchScreen(bool isMatch) => facade.CameraMgr?.uiCamera.MatchScreen(isMatch);

    public void ShowControl(bool isShow)
    {
        // The stick comes and goes with the battle.
    }

    public void ShowJoystick(bool isShow)
    {
    }

    public void InterruptTouch()
    {
    }

    public void ShowMainUI()
    {
        // The home screen is a window.
    }

    public void StopOpenMainUI()
    {
    }

    public void SendActiveUI(string name, bool active, float delay)
    {
    }

    public int CloneHealNum(string text, Color bottom, Color top, uint target, bool follow)
    {
        // Numbers over fighters belong to the battle.
        return 0;
    }

    public int CloneHurtNum(string text, Color bottom, Color top, Vector3 offset, Vector3 pos, bool crit) => 0;

    public void OnHitNumSpawn(BaseUI ui) => ui.PlayTween();

    public void OnHitUISpawn(BaseUI ui) => ui.PlayTween();

    /// <summary>
    /// Shared path of the simple requests: it gets the kind, sets whether its panel is shared, and
    /// only then runs ask, since CreatPanel may answer at once. If there is no kind, ask is not run
    /// and the caller's own value for none is returned.
    /// </summary>
    private int Ask(PanelKey panel, Func<PanelInstance, int> ask, int none, bool clone = true)
    {
        if (GetPanelInstance(panel, isDefineCreate: true) is not { } ins)
            return none;
        ins.SetMainPanel(!clone);
        return ask(ins);
    }
}
