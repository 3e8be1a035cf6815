using Com.Main;
using Game.App;
using Game.Core;

namespace Screens.Account;

/// <summary>Covers the screen after the login. It opens the home screen and closes as soon as that is ready.</summary>
[Window(WindowID.WindowID_Login, "LoginUIPanel", Layer = eFrontNet, IsPop = false, Place = WindowPlace.OverAll)]
[Listens(NotifyConst.On_Clean_LoginSeq_OnCall)]
public sealed partial class LoginUICtrl : MediatorCtrlBase
{
    private const int HomeResources = 2; // a group of resources

    [View] private Image Image_Splash1 = null!;
    [View] private LoginVideoCtrl mVideo = null!;

    private Sequence? openingDelay;

    public override void OnLanguageChange()
    {
        // The window has no texts.
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.On_Clean_LoginSeq_OnCall)
            return;
        // The home screen is ready. While the film plays, the window stays until its end.
        if (mVideo.IsPlaying)
            mVideo.OnPlayEnd = CloseLogin;
        else
            CloseLogin();
    }

    protected override void OnInitBefore() => bInitSize = false;

    protected override void OnOpen()
    {
        OnLogin();
        mVideo.OnPlayEnd = null;
        mVideo.SceneObject.SetActive(mVideo.TryPlay());
        SpriteManager.LoadSplash(Image_Splash1);
    }

    protected override void OnClose() => KillSequence();

    private void OnLogin()
    {
        KillSequence();
        openingDelay = Tweens.New().InRealTime().Wait(0.2f).Call(static () =>
        {
            WindowUI.ShowWindow(WindowID.WindowID_Main);
            AppFacade.getInstance().CacheMgr?.CacheResBack(HomeResources);
        });
    }

    private void KillSequence() => openingDelay?.Kill();

    private static void CloseLogin()
    {
        var isGreeted = ApplicationEvent.check_app_start();
        WindowUI.CloseWindow(WindowID.WindowID_Login);
        if (!isGreeted)
            WaitingOffers.Instance.ShowNext();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdatePage);
    }
}
