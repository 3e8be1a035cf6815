using Com.Base;
using Com.Res;
using Game.App;

namespace Com.Manager;

/// <summary>Takes the client from an empty process to running scripts, and drives it once a frame from then on.</summary>
public sealed partial class GameManager : BaseManager, IUpdate, IFixedUpdate
{
    /// <summary>Whether the scripts run already.</summary>
    public bool initialize { get; private set; }

    /// <summary>Whether resources are being updated. The game server has to wait meanwhile.</summary>
    public bool startUpdate { get; private set; }

    /// <summary>What the web service switches for this group of players.</summary>
    public AppMask appMask { get; private set; }

    /// <summary>What the web service tells every player at the start.</summary>
    public HTTPJsonData? AllJsonData { get; set; }

    /// <summary>A newer application, if there is one: the launcher offers it.</summary>
    public NewerApp? updateTransfer { get; set; }

    public bool IsCheckUpdate() => appMask.HasFlag(AppMask.CheckUpdate);

    public void Update()
    {
        CheckMgr();
        if (startUpdate || !initialize)
            return;
        LogicClient.GetSingleton().HeartBeat();
    }

    public void FixedUpdate()
    {
        CountDownToTailUpdate();
        if (startUpdate || ResUpdateManager.IsInTailDownLoading)
            WatchNetwork();
        if (ResUpdateManager.TailPackUpdateComplete)
            EndTailUpdate();
        if (startUpdate)
            WatchUpdate();
    }

    protected override void Start()
    {
        base.Start();
        RunSteps(StartUp());
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        facade.LuaMgr?.Close();
        PackResourceManager.CloseStream();
    }
}
