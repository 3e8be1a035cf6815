using Com.Base;
using Com.Core.UI;
using Com.Delegate;
using Game.Ui;

namespace Com.Manager;

/// <summary>Manages the panels that exist besides the windows: those of the start-up, and those that scripts ask for.</summary>
public sealed partial class PanelManager : BaseManager, IUpdate, IPanelRequestObject
{
    public enum UI_LAYER
    {
        DEFAULT = 0,
        LOADING = 1,
        STORY = 2,
        TOP = 3,
        MIDDLE = 4,
        BOTTOM = 5,
        WORD = 6,
        DIALOG = 7,
        INVALID = 8,
    }

    /// <summary>The folder with the views of the start-up's panels.</summary>
    private const string DefaultPath = "UI/Default/Panel/";

    private readonly Dictionary<string, UIInfo> panels = [];

    /// <summary>Whether a panel is being loaded, shown or hidden.</summary>
    public enum UI_STATE
    {
        LOAD = 0,
        SHOW = 1,
        HIDE = 2,
    }

    private sealed record UIInfo(UI_LAYER uiLayer = UI_LAYER.MIDDLE, BaseUI? ui = null)
    {
        public UI_STATE uiState => ui switch
        {
            null => UI_STATE.LOAD,
            { isRender: true } => UI_STATE.SHOW,
            _ => UI_STATE.HIDE,
        };
    }

    public Transform? FirstParent => UiLayers.Get("Canvas")?.Transform;

    public Transform? LoadingParent => GetLayer(UI_LAYER.LOADING);

    public SplashPanel? Splash => GetDefaultUI<SplashPanel>();

    public LoadingPanel? Loading => GetDefaultUI<LoadingPanel>();

    public UpdatePanel? UpdateTips => GetCreateDefaultUI(typeof(UpdatePanel)) as UpdatePanel;

    public Transform? GetLayer(UI_LAYER uiLayer) => UiLayers.Get(uiLayer switch
    {
        UI_LAYER.LOADING => "Canvas/LoadingUI",
        UI_LAYER.STORY => "Canvas/StoryUI",
        UI_LAYER.TOP => "Canvas/TopUI",
        UI_LAYER.BOTTOM => "Canvas/BottomUI",
        UI_LAYER.WORD => "3DCanvas",
        UI_LAYER.DIALOG => "Canvas/DialogUI",
        _ => "Canvas/MiddleUI",
    })?.Transform;

    /// <summary>Creates the three panels of the start-up. The first one is shown at once.</summary>
    public void Init(CallBack<BaseUI?>? call = null)
    {
        CreateDefaultUI(typeof(SplashPanel), UI_LAYER.LOADING, call);
        CreateDefaultUI(typeof(LoadingPanel), UI_LAYER.LOADING, call);
        // In front already for the first picture, or the player would see the loading screen flash up.
        Splash?.Transform.SetAsLastSibling();
        LoadCreateDefaultUI(typeof(UpdatePanel), UI_LAYER.LOADING, call);
        const int maxIdleRequests = 20; // of each kind
        requestPool.SetDefaultSingleMax(maxIdleRequests);
    }

    /// <summary>Called before the scripts start.</summary>
    public void OnInitialize(CallBack<BaseUI?>? call = null)
    {
        Loading?.InitData();
        emptyCreator ??= new();
        Client.EventManager.Instance.Register(Client.GLOBAL_EVENT_TYPE.GAME_STAGE_EXIT, HandleStageExit);
    }

    public void ShowLoading() => Loading?.SetRender(true);

    public void CloseLoading(float delay = 0) => Loading?.CloseWait(delay);

    public void ShowGameLoading() => Loading?.ShowGameLoading();

    /// <summary>Shows or hides the panel which says that the game waits for an answer.</summary>
    /// <param name="isShow">Not used: the panel always looks the same.</param>
    public void ShowWaiting(bool isWait, bool isShow = false)
    {
        if (!isWait)
        {
            HidePanel(typeof(WaitingPanel));
            return;
        }

        var waiting = GetPanelInstance(typeof(WaitingPanel), isDefineCreate: true)!;
        waiting.CreatPanel(onLoaded: null, parent: UiLayers.Get("Main/FrontTips")?.Transform);
    }

    /// <summary>Shows the panel that lies on a layer, or creates it there.</summary>
    public void CreateDefaultUI(PanelKey uiType, UI_LAYER uiLayer, CallBack<BaseUI?>? call = null)
    {
        if (GetLayer(uiLayer)?.SceneObject.Find(uiType.ToString()) is not { } existing)
        {
            LoadDefaultUI(uiType, uiLayer, call);
            return;
        }

        Debug.Log("PanelCreated:" + uiType);
        existing.SetActive(true);
        Register(existing, uiType.ToString(), call);
    }

    /// <summary>Creates a panel of the start-up on a layer.</summary>
    public void LoadDefaultUI(PanelKey uiType, UI_LAYER uiLayer, CallBack<BaseUI?>? call = null)
    {
        var name = uiType.ToString();
        Singletons.Get<Templates>().TryLoad(DefaultPath + name, panelObject =>
        {
            if (panelObject is null)
            {
                Debug.LogWarning($"not find ui Type:{name}");
                return;
            }

            Game.Battle.GameTools.SetParentNormal(panelObject.Transform, GetLayer(uiLayer));
            Register(panelObject, name, call);
        });
    }

    public T? GetDefaultUI<T>() where T : BaseUI => GetDefaultUI(typeof(T).Name) as T;

    public BaseUI? GetDefaultUI(string name)
    {
        if (panels.TryGetValue(name, out var info))
            return info.ui;
        Debug.LogWarning($"GetDefaultUI is null {name}");
        return null;
    }

    /// <summary>Loads a panel for a script, and calls back with its object.</summary>
    public void LoadPanel(string name, UI_LAYER uiLayer, Action<SceneObject>? onLoaded)
    {
        AddPanel(name, uiLayer);
        Singletons.Get<Templates>().TryLoad(name, panelObject =>
        {
            if (panelObject is null)
            {
                Debug.LogWarning("Panel prefab is null:" + name);
                return;
            }

            Game.Battle.GameTools.SetParentNormal(panelObject.Transform, GetLayer(uiLayer));
            SetPanel(name, panelObject.GetComponent<BaseUI>() ?? panelObject.AddComponent<BaseLuaBehaviour>());
            onLoaded?.Invoke(panelObject);
        });
    }

    public void AddPanel(string name, UI_LAYER layer) => panels[name] = panels.GetValueOrDefault(name, new()) with { uiLayer = layer };

    public void SetPanel(string name, BaseUI? ui) => panels[name] = panels.GetValueOrDefault(name, new()) with { ui = ui };

    private void Register(SceneObject sceneObject, string name, CallBack<BaseUI?>? call)
    {
        var panel = sceneObject.GetComponent<BaseUI>() ?? sceneObject.AddComponent(name) as BaseUI;
        SetPanel(name, panel);
        call?.Invoke(panel);
    }
}
