using Com.Main;
using Com.Manager;
using Game.Save;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>Fresh starts of the whole set of windows, and the end of views that nobody has used for long.</summary>
public static partial class WindowUI
{
    /// <summary>Seconds that the view of a closed window stays.</summary>
    public const float WindowCheckTime = 180;

    private const float CheckEvery = 34.5f;
    private const string FreeCamera = "CameraFreePerspective";
    private const string Notch = "hasNotchInScreen";

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    /// <summary>
    /// Set on devices whose camera reaches into the screen: windows keep their top free. A stored setting overrides the device.
    /// </summary>
    public static bool HasNotchInScreen
    {
        get => Settings.Has(Notch) ? Settings.GetInt(Notch) == 1 : State.HasNotch;
        set => State.HasNotch = value;
    }

    public static bool CameraFreePerspective { get => State.CameraFreePerspective; set => State.CameraFreePerspective = value; }

    /// <summary>Called once the tables and scripts are there.</summary>
    public static void Init()
    {
        CameraFreePerspective = Settings.GetInt(FreeCamera) == 1;
        Facade.Instance.RegisterMediator(new Usher());
        UpdateInit();
    }

    /// <summary>Goes back to the login.</summary>
    public static void ShowAccount()
    {
        Game?.SetGameState(GameManager.GameState.eMain);
        LocalSave.Instance.getFirstChargeTime = false;
        CloseEverything();
        AppFacade.getInstance().PanelMgr?.ShowGameLoading();
        ShowWindow(WindowID.WindowID_Account);
        AppFacade.getInstance().CacheMgr?.CacheResBack(1);
    }

    /// <summary>Back to the home screen, behind a curtain.</summary>
    /// <param name="prepare">What has to be done before it opens.</param>
    public static void ReOpenMain(Action? prepare = null) => ShowLoading(() =>
    {
        CloseEverything();
        prepare?.Invoke();
        ShowWindow(WindowID.WindowID_Main);
    });

    /// <summary>Destroys at most one view at a time: the first that has not been used for long.</summary>
    internal static void OnUpdate()
    {
        foreach (var window in WindowCacheData.mCacheUIPanel)
            if (window.obj.Exists() && !window.IsOpen && GameTime.Real - window.lasttime > WindowCheckTime)
            {
                window.RemoveCache();
                return;
            }
    }

    private static void UpdateInit() => State.CacheCheck ??= Tweens.New().RealTime().Wait(CheckEvery).Call(OnUpdate).Loop();

    /// <summary>Closes all windows but those that cover the change itself.</summary>
    internal static void CloseEverything()
    {
        foreach (var id in UIResourceDefine.Ids)
            if (id is not (WindowID.WindowID_Mask or WindowID.WindowID_BattleLoad or WindowID.WindowID_NetDoing))
                CloseWindow(id);
        foreach (var window in WindowCacheData.mCacheUIPanel)
            window.IsLeaving = false;
    }
}
