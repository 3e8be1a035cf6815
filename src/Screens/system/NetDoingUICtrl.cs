using Game.App;
using Game.Battle;
using Game.Core;
using LuaInterfaces;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Screens.Systems;

/// <summary>Shown while the game waits for the network. The game is paused meanwhile, and the player can go back to the login.</summary>
[Window(WindowID.WindowID_NetDoing, "NetDoingUIPanel", Layer = eFrontNet,
    IsPop = false, State = WindowState.Anywhere, Place = WindowPlace.OverAll)]
public sealed partial class NetDoingUICtrl : MediatorCtrlBase
{
    /// <summary>What the login window is told: whether its progress bar waits, goes on, or gives up.</summary>
    private const int LoginWaits = 0, LoginContinues = 1, LoginCancelled = 2;

    private const float DotSeconds = 0.5f;
    private const int MaxDots = 3;

    /// <summary>
    /// How long the button that leads back to the login stays hidden, so that nobody presses it by accident when the connection breaks.
    /// </summary>
    private const float ReturnDelaySeconds = 1.5f;

    [View] private Label TitleText = null!, Text_Loading = null!, ReturnText = null!, DescText = null!, CloseBtnText = null!;
    [View] private SceneObject StateObj1 = null!, StateObj2 = null!;
    [View] private ButtonCtrl ReturnBtn = null!, CloseBtn = null!;

    private NetDoingType type = NetDoingType.netdoing_http;
    private Sequence? dots;
    private int dotCount;
    private bool isClosedByPlayer;

    private static bool IsAtLogin => WindowUI.IsWindowOpened(WindowID_Account);

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("系统提示");
        ReturnText.Text = Text("返回登录");
        DescText.Text = Text("网络异常提示");
        CloseBtnText.Text = Text("关闭");
    }

    protected override void OnInit()
    {
        ReturnBtn.onClick = ReturnToLogin;
        CloseBtn.onClick = () =>
        {
            isClosedByPlayer = true;
            AccountInterface.NetStop();
            CloseMessage();
        };
    }

    protected override void OnOpen()
    {
        WindowUI.CloseWindow(WindowID_CheckBattleIn);
        isClosedByPlayer = false;
        GameLogic.SetPause(true);
        type = NetDoingProxy.Arguments?.type ?? type;
        Com.Main.AppFacade.getInstance().PanelMgr?.ShowWaiting(false); // one hourglass is enough, and it would cover the message
        StateObj1.SetActive(!IsAtLogin);
        StateObj2.SetActive(IsAtLogin);
        if (IsAtLogin)
        {
            Notice.Send(NotifyConst.On_AccountProgessUpdate_OnCall, LoginWaits);
            return;
        }

        SetLoading(0);
        ReturnBtn.SceneObject.SetActive(false);
        mSequencePool.Get().InRealTime().Wait(ReturnDelaySeconds).Call(() => ReturnBtn.SceneObject.SetActive(true));
        dots = Tweens.New().InRealTime().Wait(DotSeconds).Call(() => SetLoading((dotCount + 1) % (MaxDots + 1))).Loop();
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        dots?.Kill();
        Notice.Send(NotifyConst.On_AccountProgessUpdate_OnCall, isClosedByPlayer ? LoginCancelled : LoginContinues);
        var isHome = WindowUI.IsWindowOpened(WindowID_Main) && !WindowUI.IsWindowOpened(WindowID_Login);
        if (!isHome || IsAtLogin || LocalSave.IsInBattle)
            return;
        // The home screen and the windows over it show data from before the break. Only the window that names a new hero stays open.
        if (!Save.IsGuideNow)
        {
            WindowUI.CloseNoGuideWindow(Save.IsNamed
                ? [WindowID_Currency]
                : [WindowID_Currency, WindowID_CreateName]);
            MainModuleMediator.ReopenPage();
        }

        ApplicationEvent.check_app_start();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdatePage);
    }

    private void SetLoading(int index)
    {
        dotCount = index;
        Text_Loading.Text = Text(type.ToString()) + new string('.', index);
    }

    /// <summary>Closes the message. It is not shown again until the next login.</summary>
    private static void CloseMessage()
    {
        WindowUI.ShowNetDoing(false);
        Save.IsCanShowNetDoing = false;
    }

    private static void ReturnToLogin()
    {
        if (IsAtLogin && !LocalSave.IsInBattle)
        {
            CloseMessage();
        }
        else
        {
            if (LocalSave.IsInBattle)
                WindowUI.ShowWindow(WindowID_Main);
            else
                Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.TRIBE);
            WindowUI.ShowAccount();
            WindowUI.ShowNetDoing(false);
            Save.SetIsFirstLogin(true);
        }

        if (Save.IsGuideNow)
            GameLogic.Hold.Guide.DeInit();
    }
}
