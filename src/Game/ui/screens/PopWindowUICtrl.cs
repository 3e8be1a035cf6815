using Com.Main;
using Engine.Ui;
using Game.Battle;
using Game.Save;
using Game.Services;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>Asks the player a question, which he answers with yes or no. Saying yes may have a price.</summary>
public sealed partial class PopWindowUICtrl : MediatorCtrlBase
{
    private const int ShineEffect = 10008075;

    /// <summary>The step of the tribe's guide that belongs to the forge.</summary>
    public const int ForgeLesson = 7;

    /// <summary>Seconds until the player can say yes again. In a window that stays open a double tap must not pay twice.</summary>
    private const float SurePauseSeconds = 1;

    [View] public SceneObject mCanvas = null!;
    [View] public RectTransform PanelRectTran = null!;
    [View] public Label Text_Title = null!;
    [View] public Label Text_Content = null!;
    [View] public Label Text_Sure = null!;
    [View] public Label Text_Refuse = null!;
    [View] public RectTransform SureParent = null!;
    [View] public ButtonCtrl Button_Sure = null!;
    [View] public ButtonCtrl Button_Refuse = null!;
    [View] public SceneObject GouXuanParent = null!;
    [View] public Button GouXuanBtn = null!;
    [View] public SceneObject GouXuanCheckImg = null!;
    [View] public Label GouXuanText = null!;
    [View] public SceneObject CountDownParent = null!;
    [View] public Label CountDownText = null!;

    private readonly EffectLoader shine = new();
    private PopWindowProxy.Transfer transfer = new();
    private Sequence? surePause, countdown;
    private bool canSayYes;

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    public override void OnLanguageChange()
    {
        Text_Sure.Text = TextOrDefault(transfer.sureName, "popwindow_sure");
        Text_Refuse.Text = TextOrDefault(transfer.canelName, "popwindow_cancel");
        GouXuanText.Text = LanguageManager.Instance.GetLanguageByTID("今日不再提醒");
    }

    /// <summary>Called when the player says yes.</summary>
    public void Sure()
    {
        if (!canSayYes)
            return;
        canSayYes = false;
        var question = transfer;
        if (!question.isForceShow)
            WindowUI.CloseWindow(WindowID.WindowID_PopWindow);
        surePause?.Kill();
        surePause = Tweens.New().InRealTime().Wait(SurePauseSeconds).Call(() => canSayYes = true);
        EndForgeGuide(question);
        if (question.callback is not null)
            question.callback();
        else
            question.callback2?.Invoke(false);
    }

    protected override void OnInit()
    {
        Button_Sure.onClick = () => AfterVideo(Sure);
        Button_Refuse.onClick = () => AfterVideo(Refuse);
        Button_Adv.onClick = WatchVideo;
        ButtonAddClick(GouXuanBtn, ToggleReminder);
        ClosePanelAction = () => Button_Refuse.onClick?.Invoke();
        InitPrices();
    }

    protected override void OnOpen()
    {
        surePause?.Kill();
        canSayYes = true;
        SoundManager.Instance?.PlayUI(Sounds.Open);
        EnableJoystick(false);
        transfer = PopWindowProxy.Arguments ?? new();
        InitUI();
    }

    protected override void OnClose()
    {
        EnableJoystick(true);
        countdown?.Kill();
        shine.StopLoad();
        Facade.Instance.RemoveProxy(PopWindowProxy.NAME);
    }

    /// <summary>Switches the joystick on or off, so that the hero does not walk on while the player is asked.</summary>
    public static void EnableJoystick(bool isOn)
    {
        if (GameLogic.InGame)
            AppFacade.getInstance().GameMgr?.JoyEnable(isOn);
    }

    /// <summary>Ends the guide to the forge, when the player has said yes to his first work there.</summary>
    private static void EndForgeGuide(PopWindowProxy.Transfer question)
    {
        if (!question.IsNeedGuide || LocalSave.Instance.GetForgeGuide() > 0)
            return;
        LocalSave.Instance.SetForgeGuide(1);
        GameLogic.Hold.Guide.mTribe.CurrentOver(ForgeLesson);
    }

    /// <summary>Points at the button that agrees to the player's first work in the forge.</summary>
    private void PointAtForgeAnswer()
    {
        if (transfer.IsNeedGuide && LocalSave.Instance.GetForgeGuide() < 1)
            GameLogic.Hold.Guide.mTribe.Point(ForgeLesson, Button_Sure, Sure, WindowID.WindowID_PopWindow, WindowID.WindowID_TribeInfo);
    }

    private static string TextOrDefault(string id, string defaultValue) =>
        LanguageManager.Instance.GetLanguageText(id.Length > 0 ? id : defaultValue);

    private void InitUI()
    {
        SetLayer(mCanvas, transfer.LayerNum);
        PanelRectTran.LocalPosition = new(0, 0, transfer.PanelPosZ);
        Text_Title.Text = transfer.title ?? "";
        Text_Title.Transform.Parent!.SceneObject.SetActive(Text_Title.Text.Length > 0); // its ribbon
        Text_Content.Text = transfer.content;
        var usualSize = transfer.isShowCanel ? 25 : 30;
        Text_Content.FontSize = transfer.fontSize > 0 ? transfer.fontSize : usualSize;
        Button_Refuse.SceneObject.SetActive(transfer.isShowCanel);
        // Without a "no" beside it, the "yes" stands in the middle.
        SureParent.AnchoredPosition = SureParent.AnchoredPosition with { X = transfer.isShowCanel ? 150 : 0 };
        ShowPrice();
        ShowRewards();
        if (transfer.PlayEffect)
            shine.PlayUIEffect(ShineEffect, Transform);
        ShowVideo();
        GouXuanParent.SetActive(transfer.IngoreStr.Length > 0);
        GouXuanCheckImg.SetActive(Settings.GetInt(transfer.IngoreStr) != 0);
        CountDownParent.SetActive(transfer.CountDownNum > 0);
        if (transfer.CountDownNum > 0)
            CountDown(transfer.CountDownNum);
        PointAtForgeAnswer();
    }

    /// <summary>Says yes when the player has had the question before his eyes for so long.</summary>
    private void CountDown(int seconds)
    {
        countdown?.Kill();
        if (seconds < 0)
        {
            Sure();
            return;
        }

        CountDownText.Text = seconds.ToString();
        countdown = Tweens.New().InRealTime().Wait(1).Call(() => CountDown(seconds - 1));
    }

    private void Refuse()
    {
        transfer.canelcallback?.Invoke();
        WindowUI.CloseWindow(WindowID.WindowID_PopWindow);
    }

    /// <summary>Switches whether this question is asked again today. The code that asks it checks the setting.</summary>
    private void ToggleReminder()
    {
        var isOff = Settings.GetInt(transfer.IngoreStr) == 0;
        Settings.Set(transfer.IngoreStr, isOff ? 1 : 0);
        GouXuanCheckImg.SetActive(isOff);
    }
}
