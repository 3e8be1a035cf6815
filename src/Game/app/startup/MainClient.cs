using Com.Base;
using Com.Res;
using Game.App;
using Game.Ui;
using Sdk;

namespace Com.Main;

/// <summary>The first component on the root object: it prepares the process and starts the managers.</summary>
public sealed class MainClient : BaseComponent, IApplicationEvents
{
    private volatile bool isPause;

    /// <summary>Null until the code patch is in place.</summary>
    public static MainClient? Instance => Singletons.Find<MainClient>();

    /// <summary>Whether the application is in the background. Downloads wait meanwhile.</summary>
    public bool GetIsPause() => isPause;

    [ForScripts]
    public bool GetIsFocus() => !isPause;

    /// <summary>Called before the game starts anew. Nothing has to be cleared: the process stays as it was prepared.</summary>
    [ForScripts]
    public void Clear() => OnDestroy();

    public void OnApplicationPause(bool paused)
    {
        isPause = paused;
        Singletons.Get<SoundMixer>().Paused = paused;
        // The system may end a game in the background at any time.
        if (paused)
            Singletons.Get<SettingsStore>().Save();
    }

    public void OnApplicationFocus(bool focused)
    {
    }

    /// <summary>The host's answer to whether a camera reaches into the screen.</summary>
    public void OnNotchScreen(string content)
    {
        Debug.Log("OnNotchScreen:" + content);
        if (content != "true")
            return;
        WindowUI.HasNotchInScreen = true;
        Singletons.Get<SettingsStore>().Set("hasNotchInScreen", 1);
    }

    protected override void Awake()
    {
        base.Awake();
        Debug.Log("Application Init!");
        GameTime.Scale = 1;
        GameConfig.LoadGameAllDllPath(DoInit);
    }

    protected override void Start()
    {
        base.Start();
        HostBridge.Ask("HideSplash", static host => host.CallOnField("com.example.androidnative.KTSdk", "mActivity", "HideSplash"));
        var isAsked = HostBridge.Ask("hasNotchScreen",
            static host => host.CallOnNew("com.kadrin.notchlib.NotchScreenFit", "hasNotchScreen", nameof(MainClient)));
        Debug.Log(isAsked is true ? "call success" : "call failed");
    }

    private void DoInit()
    {
        Singletons.Set(this);
        Debug.logName = AssetsPath.GetDeviceUniqueID();
        Debug.RunVersion = "\n";
        Debug.Init(openDebug: true, openTrace: true, postServer: true, AssetsPath.PostServerLogUrl);
        ResPackPath.Instance.Init();
        AppFacade.getInstance().StartUp();
    }
}
