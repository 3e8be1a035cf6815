using ClientLogic.GameCommon;
using Game.App;
using Game.Battle;
using Qel.Net;
using Screens.Battle;
using Screens.Rewards;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>The page of the adventures. It shows the chapters of the player's journey as islands, and a button that starts a run.</summary>
public sealed partial class MainUIPageBattleCtrl : MediatorCtrlBase
{
    private const float PageY = 30, ButtonsY = 100;
    private const float LowerPartY = -30;

    [View] private ButtonCtrl Button_Start = null!, Button_Setting = null!, Button_Mail = null!,
        Button_Harvest = null!, Button_FirstCharge = null!, Button_StageList = null!, Button_Active = null!;

    /// <summary>Two buttons that each start a trial battle. They are hidden until a script shows them.</summary>
    [View] private ButtonCtrl Button_ModeTest = null!, Button_Change = null!;
    [View] private Label Text_Start = null!, ZhouMuDescText = null!;
    [View] private RectTransform ButtonParent = null!, Content = null!, Lower = null!;
    [View] private RedNodeCtrl mMailRedCtrl = null!;
    [View] private GoldTextCtrl mKeyCtrl = null!;
    [View] private MainUIBattleLayerCtrl mLayerCtrl = null!;
    [View] private MainUIScrollRectInsideCtrl mInsideCtrl = null!;
    [View] private BoxRedAniCtrl mBox = null!;
    [View] private JourneyMenu mJourneys = null!;
    [View] private MatchDefenceTimeUICtrl mMatch = null!;

    private static LanguageManager Texts => LanguageManager.Instance;

    private static BattleModuleData Run => GameLogic.Hold.BattleData;

    public override void OnHandleNotification(INotification notification)
    {
        activeCtrl?.OnHandleNotification(notification);
        switch (notification.Name)
        {
            case NotifyConst.MainUI.MainUI_FullScreen:
                OnNotchScreen();
                break;
            case NotifyConst.MainUI.MainUI_InitStageItem when notification.Body is true:
                Tables.Stage_Level_chapter1.Init(Station.Story, forceInit: false);
                ShowStages();
                break;
            case NotifyConst.MainUI.MainUI_InitStageItem:
                ShowStages();
                mJourneys.ShowZhouMuBtn(neededJourneys: 0);
                break;
            case NotifyConst.MainUI.MainUI_SetOff:
                OnClickPlay();
                break;
            case NotifyConst.MainUI.MainUI_MailUpdate:
                UpdateMail();
                break;
            case NotifyConst.MainUI.MainUI_ShopRedCountUpdate or NotifyConst.On_Lottery2EXP_Updata_OnCall
                or NotifyConst.On_Festival_GetScoreReward_OnCall:
                mBox.UpdateBox();
                break;
            case NotifyConst.MainUI.MainUI_LayerUpdate:
                UpdateLayer();
                OnLanguageChange();
                break;
        }
    }

    public override void OnLanguageChange()
    {
        Text_Start.Text = Text("Main_StartGame");
        mLayerCtrl.OnLanguageChange();
        mMatch.OnLanguageChange();
        activeCtrl?.OnLanguageChange();
        foreach (var item in stageCells)
            item.OnLanguageChange();
        ShowChapterRange();
        mJourneys.ShowZhouMuBtn(neededJourneys: 0);
    }

    protected override void OnInit()
    {
        Singletons.Set(this);
        Button_Start.onClick = OnClickPlay;
        mMatch.Init();
        mLayerCtrl.OnLayerClick = static () => WindowUI.ShowWindow(WindowID_LayerBox);
        OpenOnClick(Button_Setting, WindowID_Setting);
        OpenOnClick(Button_Mail, WindowID_Mail);
        OpenOnClick(Button_StageList, WindowID_StageList);
        OpenOnClick(Button_FirstCharge, WindowID_FirstCharge);
        OpenOnClick(Button_Active, WindowID_Active);
        Button_ModeTest.onClick = static () => PlayTrial(GameMode.eBomberman);
        Button_Change.onClick = static () => PlayTrial(GameMode.eBombDodge);
        Button_Harvest.onClick = () =>
        {
            if (NetManager.NetTime > 0)
                WindowUI.ShowWindow(WindowID_AdHarvest);
            else
                TipsUIManager.Instance.Show(ETips.Tips_NetError);
        };
        InitPreview();
        InitIslands();
    }

    protected override void OnSetArgs(object?[] args) =>
        mInsideCtrl.anotherScrollRect = args is [ScrollRectBase scroll, ..] ? scroll : null;

    protected override void OnOpen()
    {
        Run.SetHeroMode(Station.Story);
        mMatch.Open();
        OnNotchScreen();
        Lower.AnchoredPosition = new(0, GameLogic.HeightScale * LowerPartY);
        if (!Save.Resumption.CheckOffer())
            Tables.Stage_Level_chapter1.Init(Station.Story, forceInit: false);
        mKeyCtrl.SetValue(GameConfig.GetModeLevelKey());
        GameLogic.Hold.Guide.mWord.AddNext(1, Button_Start.Transform as RectTransform, OnClickPlay, WindowID_Main, WindowID_Main);
        ShowState();
        UpdateLayer();
        ShowStages();
        CelebrateNewStage();
        UpdateMail();
        var hasTreasureStage = Tables.Stage_Level_activity.GetDifficults()
            .Exists(static kind => kind.Activities.Any(Tables.Stage_Level_activity.Unlock));
        Button_Active.SceneObject.SetActive(hasTreasureStage);
        Save.Talents.FillBasket();
        Button_Harvest.SceneObject.SetActive(Save.Talents.HasBasket());
        mJourneys.Close();
        mJourneys.ShowZhouMuBtn(neededJourneys: 0);
    }

    protected override void OnClose()
    {
        ClosePreview();
        mMatch.Close();
        activeCtrl?.Close();
        mJourneys.CleanZhouMuItem();
        RemoveAllEscapeAction();
    }

    private static void OnClickPlay()
    {
        if (Save.IsGuideNow)
            GameLogic.Hold.Guide.mWord.CurrentOver(index: 1);
        // The guide may have led the player here before he was asked whether to resume his last battle.
        if (Save.Resumption.CheckOffer())
            WindowUI.ShowWindow(WindowID_CheckBattleIn);
        else
            new ModeStart(STATION_TYPE.NORMAL).Begin();
    }

    /// <summary>Begins the first dare that is played in this mode.</summary>
    private static void PlayTrial(GameMode mode)
    {
        if (Tables.Stage_Level_activity.GetAllBeans().FirstOrDefault(row => row.Type == (int)mode) is { } trial)
            GameLogic.PlayBattle_Activity(trial.ID);
    }

    private static void OpenOnClick(ButtonCtrl button, WindowID window) => button.onClick = () => WindowUI.ShowWindow(window);

    private void OnNotchScreen()
    {
        ((RectTransform)Transform).AnchoredPosition = new(0, PageY * GameLogic.HeightScale - WindowUI.NotchHeight);
        ButtonParent.AnchoredPosition = new(0, ButtonsY + WindowUI.NotchHeight);
    }

    private void UpdateMail()
    {
        mMailRedCtrl.SetType(RedNodeType.eRedCount);
        mMailRedCtrl.Value = Save.GetNewMailNum();
    }

    /// <summary>Shows how far the player has come, and how far the next box is.</summary>
    private void UpdateLayer()
    {
        if (Save.RunData.GetCurWeeksInfo(Save.RunData.RunIsElite) is not { WeeksID: >= 0 } week)
            return;
        // Rooms are written as chapter * 100 + room.
        var currentRoom = Save.mStage.CurrentStage * 100 + Save.mStage.StageLayerNum;
        var reached = Math.Min(Save.Badges.LastRoomOf(week.WeeksID), currentRoom);
        mLayerCtrl.SetLayerBtn(true);
        mLayerCtrl.SetLayer(reached, Tables.Box_ChapterBox.GetNextLevel(Save.Progress.NextBox(force: true)));
    }
}
