using Engine.Ui;
using Game.App;
using Game.Battle;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>
/// Drives a window while it is open: loads and shows its view, hides it again, and handles notifications. The view is kept when the window
/// closes, so that it can be shown at once the next time.
/// </summary>
public abstract class WindowMediator : Mediator
{
    /// <summary>The layers of windows, from the lowest to the highest.</summary>
    public enum LayerType
    {
        eRoot = 0,
        eInGame = 1,
        eFront = 2,
        eFrontEvent = 3,
        eFront2 = 4,
        eFront3 = 5,
        eFrontMask = 6,
        eFrontNet = 7,
        m_TipsUI = 8,
    }

    /// <summary>Added to the drawing order of windows that lie above all others. Short messages are drawn higher still.</summary>
    private const int OverAllOrder = 300;

    private static readonly string[] commonInterests =
    [
        NotifyConst.PUB_LANGUAGE_UPDATE, NotifyConst.PUB_UI_UPDATE_CURRENCY, NotifyConst.PUB_NETCONNECT_UPDATE,
        NotifyConst.BATTLE_ON_SERVER_PRE_GAMESTART, NotifyConst.PUB_UI_UPDATE_PING,
    ];

    private static readonly string[] layerPaths =
        [
            "Canvas/MainUI", "Canvas/GameUI", "Main/Front", "Main/FrontEvent", "Main/Front2", "Main/Front3", "Main/FrontMask",
            "Main/FrontNet", "Main/FrontTips",
        ];

    /// <param name="path">The name of the view.</param>
    /// <param name="parentPath">The folder of the view, with "/" at the end.</param>
    protected WindowMediator(string path, string parentPath = "")
    {
        Cache = WindowCacheData.Of(GetType().Name);
        MediatorName = Cache.name;
        UIPath = parentPath + path;
        Debug.Log("UIPath:" + UIPath);
    }

    /// <summary>The path of the view below "UIPanel/".</summary>
    public string UIPath { get; protected set; }

    /// <summary>The view; null while it is loading.</summary>
    public SceneObject? ComponentView
    {
        get => ViewComponent as SceneObject;
        private set => ViewComponent = value;
    }

    public override IReadOnlyList<string> ListNotificationInterests => [.. commonInterests, .. OnListNotificationInterests];

    /// <summary>What is kept of the window while it is closed.</summary>
    protected WindowCacheData Cache { get; }

    /// <summary>The notifications that this window listens to, besides those that all windows hear.</summary>
    protected virtual IReadOnlyList<string> OnListNotificationInterests => [];

    protected bool IsRegistered => Facade.Instance.RetrieveMediator(MediatorName) == this;

    /// <summary>
    /// Whether the back key does nothing when it cannot close this window. Otherwise it closes a window below, or pauses the battle.
    /// </summary>
    protected virtual bool BlocksBackKey => !GameLogic.InGame && Row.Place is WindowPlace.InTurn or WindowPlace.OverAll;

    private UIResourceDefine.WindowData Row => UIResourceDefine.GetWindowData(Cache.name);

    /// <summary>The node that holds the view of a window.</summary>
    public static Transform? GetParent(string name) => UiLayers.Get(layerPaths[(int)UIResourceDefine.GetWindowLayerType(name)])?.Transform;

    /// <summary>The frame of a pop-up; null for other windows, and until it is loaded.</summary>
    public SceneObject? GetPopupparent() => Cache.mFrontEventCtrl.Exists() ? Cache.mFrontEventCtrl.SceneObject : null;

    public override void HandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.PUB_LANGUAGE_UPDATE)
            OnLanguageChange();
        OnHandleNotification(notification);
    }

    /// <summary>Called when the window opens.</summary>
    public override void OnRegister()
    {
        Cache.ClearSeq();
        OnRegisterBefore();
        if (Cache.obj.Exists())
            Show();
        else
            Singletons.Get<Templates>().TryLoad("UIPanel/" + UIPath, OnLoaded);
    }

    /// <summary>Called when the window closes.</summary>
    public override void OnRemove()
    {
        Cache.Hide();
        BackKey.Instance.Remove(IgnoreBackKey);
        OnRemoveAfter();
    }

    /// <summary>Hides or shows the window without closing it.</summary>
    [ForScripts]
    public void WindowShowUI(bool show)
    {
        if (!ComponentView.Exists())
            return;
        ComponentView.SetActive(show);
        if (Cache.mFrontEventCtrl.Exists())
            Cache.PlayFrame(show);
    }

    protected virtual void OnRegisterBefore()
    {
    }

    /// <summary>Called once for each view, before it is first shown.</summary>
    protected virtual void OnRegisterOnce()
    {
    }

    /// <summary>Called each time the window opens.</summary>
    protected virtual void OnRegisterEvery()
    {
    }

    protected virtual void OnRemoveAfter()
    {
    }

    protected virtual void OnHandleNotification(INotification notification)
    {
    }

    /// <summary>Sets the texts. Called each time the window opens, and when the player changes the language.</summary>
    protected abstract void OnLanguageChange();

    private void OnLoaded(SceneObject? view)
    {
        if (view is null)
        {
            Debug.LogError($"{Cache.name} has no view 'UIPanel/{UIPath}'.");
            if (IsRegistered)
                WindowUI.CloseWindow(Cache.name);
            Cache.IsClosedWhileLoading = false;
            return;
        }

        if (Cache.obj.Exists())
        {
            view.Destroy();
        }
        else
        {
            Cache.Cache(view);
            if (UIResourceDefine.GetWindowPop(MediatorName))
                Singletons.Get<Templates>().Load("UIPanel/ACommon/PopUpParent", PutInFrame);
            else
                GameTools.SetParentNormal(view.Transform, GetParent(MediatorName));
        }

        if (IsRegistered)
            Show();
        // The window was closed while its view was loading. If it has been opened again since, its new mediator shows the view.
        else if (Facade.Instance.HasMediator(MediatorName))
            view.SetActive(false);
        else
            Cache.Hide();
    }

    private void PutInFrame(SceneObject frame)
    {
        if (!Cache.obj.Exists())
        {
            frame.Destroy();
            return;
        }

        frame.Name = MediatorName;
        GameTools.SetParentNormal(frame.Transform, GetParent(MediatorName));
        Cache.mFrontEventCtrl = frame.GetOrAddComponent<FrontEventCtrl>();
        GameTools.SetParentNormal(Cache.obj.Transform, frame.Transform);
        if (Facade.Instance.HasMediator(MediatorName))
            Cache.mFrontEventCtrl.Play(isOpening: true);
        else
            frame.SetActive(false);
    }

    private void Show()
    {
        ComponentView = Cache.obj;
        Cache.Show();
        if (!Cache.IsSetUp)
        {
            Cache.IsSetUp = true;
            OnRegisterOnce(); // it may move the window to another layer
        }

        BringToFront();
        if (BlocksBackKey)
            BackKey.Instance.Add(IgnoreBackKey, Canvas.TopOrderOf(Cache.obj!));
        OnRegisterEvery();
        // OnRegisterEvery may have closed the window again.
        if (IsRegistered)
            OnLanguageChange();
    }

    /// <summary>Draws the window in front of others, as its place says.</summary>
    private void BringToFront()
    {
        var layer = Cache.obj!.Transform.Parent!.SceneObject.GetComponentInParent<Canvas>()!.Order;
        MediatorCtrlBase.SetLayer(Cache.obj, Row.Place switch
        {
            WindowPlace.InTurn => OrderInFront(layer),
            WindowPlace.OverAll => layer + OverAllOrder,
            WindowPlace.Fixed => WindowUI.CurrencyBarOrder,
            _ => 0,
        });
    }

    /// <summary>The order above all other open windows; 0 when there is none yet, and the layer has no order of its own.</summary>
    private int OrderInFront(int layer)
    {
        var highest = Math.Max(layer, Cache.OrderOfOthers);
        return highest > 0 ? highest + 1 : 0;
    }

    /// <summary>Does nothing: the back key leaves this window open.</summary>
    private void IgnoreBackKey()
    {
    }
}
