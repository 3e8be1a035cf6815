using ClientLogic.GameCommon;
using Game.App;
using Game.Core;
using Screens.Shared;
using Screens.Tribe;
using static Game.App.NotifyConst;

namespace Screens.Seasons;

/// <summary>The hero road. The player picks a journey and a chapter, plays it for keys, or sweeps what he has won before.</summary>
[Window(WindowID.WindowID_AdventureSeason, "MainUI/Tribe/AdventureSeason", IsPop = false)]
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall, OnReset_Daily_OnCall,
    Change_ZhouMu_OnCall, Quick_Raid_OnCall, Get_SeasonReward_OnCall)]
public sealed partial class AdventureSeasonUICtrl : TribeBaseCtrl
{
    private const int HeroRoadDropsType = 1; // a kind of previews
    private const int RoadEffect = 10008113;
    private const float FrameTop = 212, TextYAboveCost = 23;

    [View] private Label TitleText = null!, BuildDesc = null!, ProgressDesc = null!,
        buildLevel = null!, SelectText = null!, Progress = null!;
    [View] private Label ZhouMuText = null!, ZhangJieText = null!, IslandText = null!, StartText = null!, CostText = null!,
        RaidBtnText = null!, RaidCostText = null!, RaidLeftCount = null!, mDropTipsText = null!;
    [View] private ButtonCtrl StartBtn = null!, RaidBtn = null!, DropBtn = null!, RuleBtn = null!, RuleCloseBtn = null!, Close_Btn = null!;
    [View] private RectTransform Body = null!;
    [View] private SceneObject Frame = null!, TitlePlate = null!, RuleTipsParent = null!, CostParent = null!;
    [View] private Label RuleTitleText = null!, RuleDescText = null!;
    [View] private RedNodeCtrl ZhouMuRed = null!;
    [View] private Transform EffectTran = null!;
    [View] private DropPreviewCtrl mDropRulePart = null!;

    private readonly EffectLoader light = new();
    private Sheet ruleSheet = null!;

    private static HeroRoad Road => new(Tables, Save.RunData);

    /// <summary>The chapter that the player has chosen, counted through all journeys.</summary>
    private static int Chapter => Save.CustomData[PlayerSlot.HeroStage] + 1;

    private static int ChapterOfJourney => Chapter - Road.FirstChapter + 1;

    /// <summary>Whether this round has no battle left in the player's journey.</summary>
    internal static bool IsJourneyCleared => Road.IsCleared(Road.Journey);

    private static int SweepsLeft => Road.SweepsLeft(Save.base_lg.GetVipBox(), TimeAPI.GetTime());

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        TitleText.Text = Text("英雄模式");
        SelectText.Text = Text("请选择你要挑战的进度");
        RaidBtnText.Text = Text("扫荡");
        mDropTipsText.Text = Text("章节奖励");
        BuildDesc.Text = Text($"部落{Building.HeroTower}_总览");
        RuleTitleText.Text = Text("规则说明");
        RuleDescText.Text = Text($"部落{Building.HeroTower}_说明");
        Refresh();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == Change_ZhouMu_OnCall)
            CloseMenu();
        Refresh();
    }

    protected override void OnInit()
    {
        ruleSheet = new(RuleTipsParent, RuleCloseBtn);
        var isInHouse = SceneObject.GetComponentInParent<TribeInfoUICtrl>() is not null;
        TitlePlate.SetActive(!isInHouse); // the tab above has the same name
        if (!isInHouse)
            ShowAsWindow();
        RuleBtn.onClick = ruleSheet.Open;
        StartBtn.Button_ClickSound = RaidBtn.Button_ClickSound = SoundButtonType.eButton_Big;
        StartBtn.onClick = SetOff;
        RaidBtn.onClick = Sweep;
        mDropRulePart.Init();
        mDropRulePart.CloseRequested = mDropRulePart.Close;
        DropBtn.onClick = () => mDropRulePart.Open(HeroRoadDropsType, Chapter, Road.Journey, ChapterOfJourney);
        InitMenu();
    }

    protected override void OnOpen()
    {
        if (Frame.ActiveSelf)
            SinkBelowNotch();
        light.PlayUIEffect(RoadEffect, EffectTran);
        MarkSeen(Road.Journey); // the server chooses the first one
        Refresh();
    }

    protected override void OnClose()
    {
        light.StopLoad();
        ruleSheet.Close();
        mDropRulePart.Close();
        CloseMenu();
    }

    /// <summary>Turns the page into a window of its own, below the bar of currencies.</summary>
    private void ShowAsWindow()
    {
        Frame.SetActive(true);
        Body.SizeDelta = new(0, -FrameTop);
        Body.AnchoredPosition = new(0, -FrameTop / 2);
        ClosePanelAction = Close_Btn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_AdventureSeason);
    }

    protected override void Refresh()
    {
        ShowProgress();
        ShowStartButton();
        ShowSweepButton();
    }

    private void ShowProgress()
    {
        var run = Save.RunData;
        var road = Road;
        var wonRoomCount = run.GetWeeksInfo(HeroRoad.Mode, run.GetMaxWeeks(HeroRoad.Mode)).StageNum
            + Tables.Stage_Level_stagechapter.GetAllMaxLevel(Save.Progress.LastOpenChapter(HeroRoad.Mode) - 1);
        ProgressDesc.Text = Text("赛季击败", Tables.Beat_beat.GetBeat(wonRoomCount));
        buildLevel.Text = Text("等级：") + Save.GetBuildData(Building.HeroTower).Level;
        ZhouMuText.Text = Text($"周目_{road.Journey + 1}");
        ZhangJieText.Text = Text("第几章", ChapterOfJourney);
        IslandText.Text = Text("冒险中的岛", Text($"ChapterName_{Chapter}"), Chapter); // each journey counts its chapters from 1
        var label = Text("当前章节：");
        Progress.Text = LanguageManager.Instance.IsNeedRightToLeft ? ZhangJieText.Text + label : label + ZhangJieText.Text;
        ZhouMuRed.ShowWarning(Save.Badges.HasNewHeroJourney());
    }

    private void ShowStartButton()
    {
        StartText.Text = Text(IsJourneyCleared ? "已通关" : "开始挑战");
        ((RectTransform)StartText.Transform).AnchoredPosition = new(0, IsJourneyCleared ? 0 : TextYAboveCost);
        CostText.Text = $"x{GameConfig.GetValue<int>(Tuning.BattleStamina)}";
        CostParent.SetActive(!IsJourneyCleared);
        StartBtn.SetEnable(!IsJourneyCleared);
    }

    private void ShowSweepButton()
    {
        var canSweep = Road.CanSweep(Road.Journey, Chapter);
        var hasSweeps = Save.Progress.HasReachedJourney(Tuning.RaidJourney);
        RaidBtn.SceneObject.SetActive(hasSweeps);
        RaidBtn.SetEnable(canSweep && SweepsLeft > 0);
        RaidCostText.Text = $"x{GameConfig.GetValue<int>(Tuning.RaidStamina)}";
        RaidLeftCount.Text = canSweep ? Text("今日剩余次数：%s1", SweepsLeft) : Text("请先通关此章节");
        if (!hasSweeps)
            RaidLeftCount.Text = "";
    }

    /// <summary>Begins the chosen chapter.</summary>
    internal static void SetOff()
    {
        if (!new ModeStart(STATION_TYPE.ELITE).Begin())
            return;
        Save.SetFirstEnterHeroMode(false);
        Save.SetCustomData(PlayerSlot.HeroRound, Save.RunData.CanivalRoundNum);
    }

    private static void Sweep()
    {
        if (!Road.CanSweep(Road.Journey, Chapter) || SweepsLeft < 1)
            return;
        if (Save.GetKey() < GameConfig.GetValue<int>(Tuning.RaidStamina))
            WindowUI.ShowWindow(WindowID.WindowID_KeyBuy);
        else
            Save.base_lg.Game_QuickGameEnd(Road.Journey, Chapter, HeroRoad.Mode);
    }
}
