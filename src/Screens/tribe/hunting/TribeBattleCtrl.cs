using System.Numerics;
using ClientLogic.GameCommon;
using Qel.Util;
using Screens.Home;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>Shows the hunters at work: what an hour brings, for how long they have been out, and the way to the practice ground.</summary>
public sealed partial class TribeBattleCtrl : TribeBaseCtrl
{
    private const int FullEffect = 10008184;
    private const float SecondsPerTurn = 43_200; // one turn of the arrow

    [View] private HuntingUICtrl mHuntingUICtrl = null!;
    [View] private Transform BuildRewardIcon = null!, Image_Arrow = null!;
    [View] private RedNodeCtrl RewardRedNode = null!;
    [View] private ButtonCtrl GetRewardBtn = null!, QuickBtn = null!, TrainingBtn = null!;
    [View] private Label GetRewardText = null!, InfoTitleText = null!, ExpText = null!,
        GoldText = null!, TimeText = null!, QuickText = null!, TrainingBtnText = null!;
    [View] private Image Image_Fill = null!;

    private readonly EffectLoader fullLight = new();
    private Sequence? clock;
    private bool isFull;

    private static LanguageManager Texts => LanguageManager.Instance;

    /// <summary>Whether no other window lies over the page.</summary>
    private static bool IsOnTop => WindowUI.mAllList is [.., WindowID.WindowID_Main or WindowID.WindowID_TribeInfo];

    /// <summary>Called when the player presses the button of the quick hunt.</summary>
    public Action? OnCloseAction { get; set; }

    /// <summary>Lets coins fly from a monster that was caught to the basket.</summary>
    public void RanPlayGet(Vector3 position)
    {
        if (mHuntingUICtrl.bChildShow && IsOnTop)
            CurrencyFlyCtrl.PlayRanGet(Utils.WorldToUIPoint(position), BuildRewardIcon.Position);
    }

    public void InitRewardInfo()
    {
        var journey = Save.RunData.GetMaxWeeks(Station.Story);
        var lastChapter = Tables.CarnivalWeeks.GetConf(Station.Story, journey)?.MaxStage ?? int.MaxValue;
        var chapter = Math.Min(Save.RunData.GetWeeksInfo(Station.Story, journey).CurStage, lastChapter);
        var journeyText = Text("第几周目", journey + 1);
        var chapterText = Text("第几章", chapter);
        InfoTitleText.Text = Texts.IsNeedRightToLeft
            ? chapterText + Texts.WordGap + journeyText
            : journeyText + Texts.WordGap + chapterText;
        var (experience, gold) = Save.Hunters.LootAfter(TimeAPI.Hour); // a better ground brings more
        ExpText.Text = Text("狩猎经验产出", experience);
        GoldText.Text = Text("狩猎石币产出", gold);
        clock?.Kill();
        clock = Tweens.New().InRealTime().Call(ShowTime).Wait(1).Loop();
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        QuickText.Text = Text("快速狩猎");
        GetRewardText.Text = Text("领取");
        TrainingBtnText.Text = Text("训练场");
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case Game.App.NotifyConst.Build_GetReward_OnCall when notification.Body is Building.HuntingGround:
                InitRewardInfo();
                break;
            case Game.App.NotifyConst.OnLine_RanPlayGet when notification.Body is Vector3 position:
                RanPlayGet(position);
                break;
        }
    }

    protected override void Refresh() => InitRewardInfo();

    protected override void OnInit()
    {
        GetRewardBtn.onClick = Collect;
        QuickBtn.onClick = () => OnCloseAction?.Invoke();
        TrainingBtn.onClick = StartPractice;
    }

    protected override void OnOpen()
    {
        InitRewardInfo();
        mHuntingUICtrl.Show(true);
    }

    protected override void OnClose()
    {
        clock?.Kill();
        fullLight.StopLoad();
        isFull = false;
        // A new level that the hunt has brought is celebrated only now, not during the fight.
        if (mHuntingUICtrl.bChildShow)
            Save.OpenLevelUpPanel(delay: 0.5f, onClose: null);
        mHuntingUICtrl.Show(false);
    }

    private static void Collect()
    {
        if (!Save.Hunters.ShouldCollect(forWindow: false))
        {
            TipsUIManager.Instance.ShowByTID("狩猎收获时间不足提示");
            return;
        }

        SoundManager.Instance?.PlayOnce(Sounds.Fly);
        Save.base_lg.Player_BuildListGetReward(Building.HuntingGround);
    }

    /// <summary>Shows how long the hunt has lasted, by the server's clock, so that the time is right even after a pause.</summary>
    private void ShowTime()
    {
        var longestHunt = Save.Hunters.MaxHuntSeconds();
        var passed = -BuildingTime.SecondsUntil(Save.GetBuildData(Building.HuntingGround).UpdateTime);
        var huntSeconds = Math.Clamp(passed, 0, Math.Max(0, longestHunt));
        var isFullNow = huntSeconds >= longestHunt;
        var timeText = Text("狩猎时间", Amounts.TimeLeft(huntSeconds));
        TimeText.Text = isFullNow ? timeText + "\n" + Text("已达上限") : timeText;
        Image_Fill.FillAmount = huntSeconds / SecondsPerTurn;
        Image_Arrow.LocalEulerAngles = new(0, 0, 90 - 360 * huntSeconds / SecondsPerTurn);
        UpdateRedNode(RewardRedNode, Save.Hunters.ShouldCollect(forWindow: true), RedNodeType.eWarning);
        if (isFullNow == isFull)
            return;
        isFull = isFullNow;
        fullLight.Show(isFull, FullEffect, BuildRewardIcon);
    }

    /// <summary>Starts a battle on the practice ground.</summary>
    private void StartPractice()
    {
        mHuntingUICtrl.Show(false); // there is only one battle at a time
        if (Tables.CarnivalWeeks.GetConf((int)STATION_TYPE.TRAINING, weekID: 0) is { } week)
            new ModeStart(STATION_TYPE.TRAINING, WindowID.WindowID_TribeInfo) { Keys = 0 }.Begin(week.BeginStageIndex);
    }
}
