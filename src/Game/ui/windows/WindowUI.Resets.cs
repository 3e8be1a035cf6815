using Com.Main;
using Com.Manager;
using Game.Battle;
using Game.Save;
using Game.Services;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>Closes all windows at once, and destroys views that have not been used for long.</summary>
public static partial class WindowUI
{
    /// <summary>Seconds for which the view of a closed window is kept.</summary>
    public const float WindowCheckTime = 180;

    private const float CheckPauseSeconds = 34.5f;
    private const int LoginResources = 1; // a group of resources
    private const string FreeCameraSetting = "CameraFreePerspective";
    private const string NotchSetting = "hasNotchInScreen";
    private const float MaxNotchHeight = 50;

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    /// <summary>
    /// Whether the camera of the device reaches into the screen, so that windows keep their top free. The player's setting comes first.
    /// </summary>
    public static bool HasNotchInScreen
    {
        get => Settings.Has(NotchSetting) ? Settings.GetInt(NotchSetting) == 1 : State.HasNotch;
        set => State.HasNotch = value;
    }

    /// <summary>
    /// How much windows and the bar of currencies keep free at the top: only what the screen is taller than usual, so that nothing is cut.
    /// </summary>
    public static float NotchHeight =>
        HasNotchInScreen ? Math.Clamp((GameLogic.Height - GameLogic.DesignHeight) / 2f, 0, MaxNotchHeight) : 0;

    public static bool CameraFreePerspective { get => State.CameraFreePerspective; set => State.CameraFreePerspective = value; }

    /// <summary>Called when the tables and scripts have been loaded.</summary>
    public static void Init()
    {
        CameraFreePerspective = Settings.GetInt(FreeCameraSetting) == 1;
        Facade.Instance.RegisterMediator(new Usher());
        StartCacheCheck();
    }

    /// <summary>Closes everything and goes back to the login.</summary>
    public static void ShowAccount()
    {
        Game?.SetGameState(GameManager.GameState.eMain);
        LocalSave.Instance.getFirstChargeTime = false;
        LocalSave.Instance.ShowUpLevel = -1; // a new level would be celebrated over the login
        CloseEverything();
        TipsUIManager.Instance.ForgetNews();
        AppFacade.getInstance().PanelMgr?.ShowGameLoading();
        ShowWindow(WindowID.WindowID_Account);
        AppFacade.getInstance().CacheMgr?.CacheResBack(LoginResources);
    }

    /// <summary>Goes back to the home screen, behind a curtain.</summary>
    /// <param name="prepare">Called before the home screen opens.</param>
    public static void ReOpenMain(Action? prepare = null) => ShowLoading(() =>
    {
        CloseEverything();
        prepare?.Invoke();
        ShowWindow(WindowID.WindowID_Main);
    }, isHomeward: true);

    /// <summary>Destroys a view that has not been used for long. It destroys only one at a time.</summary>
    internal static void OnUpdate()
    {
        foreach (var window in WindowCacheData.mCacheUIPanel)
            if (window.obj.Exists() && !window.IsOpen && GameTime.RealNow - window.lasttime > WindowCheckTime)
            {
                window.RemoveCache();
                return;
            }
    }

    /// <summary>Closes all windows but those that hide the change from the player.</summary>
    internal static void CloseEverything()
    {
        foreach (var id in UIResourceDefine.Ids)
            if (id is not (WindowID.WindowID_Mask or WindowID.WindowID_BattleLoad or WindowID.WindowID_NetDoing))
                CloseWindow(id);
        foreach (var window in WindowCacheData.mCacheUIPanel)
            window.IsClosedWhileLoading = false;
    }

    private static void StartCacheCheck() => State.CacheCheck ??= Tweens.New().InRealTime().Wait(CheckPauseSeconds).Call(OnUpdate).Loop();
}
