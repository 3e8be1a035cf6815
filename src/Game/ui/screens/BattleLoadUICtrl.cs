using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using Mvc.Interfaces;

namespace Game.Ui;

/// <summary>A curtain: it closes, something happens behind it, and it opens as soon as the new room is there, or after a while.</summary>
[Window(WindowID.WindowID_BattleLoad, "BattleLoadUIPanel", Layer = WindowMediator.LayerType.eFrontMask,
    IsPop = false, State = WindowState.Anywhere, Place = WindowPlace.OverAll)]
[Listens(NotifyConst.BATTLE_ON_MAPLOADED)]
public sealed partial class BattleLoadUICtrl : MediatorCtrlBase
{
    private const float CloseTime = 0.3f;
    private const float OpenTime = 0.4f;
    private const int Spinner = 10008309;

    [View] public CanvasGroup ani_canvasgroup = null!;
    [View] public Label Text_Content = null!;
    [View] public SceneObject loadingparent = null!;
    [View] public SceneObject Rotatingparent = null!;
    [View] public Image RotateImg = null!;

    private readonly EffectLoader effect = new();
    private BattleLoadProxy.BattleLoadData? loaddata;
    private bool firstEnter = true;
    private bool startClose;

    public override void OnLanguageChange()
    {
    }

    /// <summary>The new room is there. What was to happen behind the curtain still happens at its time.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.BATTLE_ON_MAPLOADED)
            OpenCurtain();
    }

    protected override void OnOpen()
    {
        // Two draws, so that the first hints are seen most often.
        var hint = GameLogic.Random(0, GameLogic.Random(0, 10000) / 1000);
        Text_Content.Text = LanguageManager.Instance.GetLanguageByTID("战斗地图加载描述" + hint);
        GameLogic.ResetPause();
        ani_canvasgroup.Alpha = 0;
        startClose = false;
        loaddata = BattleLoadProxy.Given;
        if (loaddata is null)
        {
            Debug.LogError("BattleLoadMediator.Proxy BattleLoadData is null");
            WindowUI.CloseWindow(WindowID.WindowID_BattleLoad);
            return;
        }

        loadingparent.SetActive(loaddata.showLoading);
        Rotatingparent.SetActive(loaddata.showLoading);
        if (loaddata.showLoading)
            effect.PlayUIEffect(Spinner, RotateImg.Transform);
        LocalSave.Instance.base_lg.Game_GameChargeStage();
        CloseCurtain(loaddata, LongestStay(loaddata));
    }

    protected override void OnClose()
    {
        effect.StopLoad();
        GameLogic.UpdateResolution();
    }

    /// <summary>Seconds after which the curtain opens though no room has come.</summary>
    private float LongestStay(BattleLoadProxy.BattleLoadData data)
    {
        if (data.ShowType == 1)
            return 3;
        return firstEnter ? 2 : 0.5f;
    }

    private void CloseCurtain(BattleLoadProxy.BattleLoadData data, float stay) => Tweens.New().RealTime()
        .Wait(0.01f)
        .Change(CloseTime, part => ani_canvasgroup.Alpha = part)
        .Call(() => Run(data.LoadingDo))
        .Wait(stay)
        .Call(() =>
        {
            // Opened anew since, it belongs to somebody else.
            if (data == loaddata)
                OpenCurtain();
        });

    private void OpenCurtain()
    {
        if (startClose || loaddata is not { } data)
            return;
        startClose = true;
        firstEnter = false;
        var from = ani_canvasgroup.Alpha;
        Tweens.New().RealTime()
            .Call(() => Run(data.LoadEnd1Do))
            .Change(OpenTime, part => ani_canvasgroup.Alpha = from * (1 - part))
            .Call(() =>
            {
                if (GameLogic.InGame)
                    CameraControlM.Instance.SetCameraEndSize(0);
                WindowUI.CloseWindow(WindowID.WindowID_BattleLoad);
                Run(data.LoadEnd2Do);
            });
    }

    /// <summary>Whatever goes wrong behind it, the curtain opens again.</summary>
    private static void Run(Action? action)
    {
        if (action is not null)
            Guard.Call(action, static a => a());
    }
}
