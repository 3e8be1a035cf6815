using System.Numerics;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The end of a run: how far the hero came, how long it took, and what it brought.</summary>
public sealed partial class GameOverLevelCtrl : GameOverModeCtrlBase
{
    private const int WonSound = 5200009, LostSound = 5200010, Effect = 10008085;

    [View] private Label Text_Stage = null!, Text_Layer = null!, Text_ReachLevel = null!, UseTimeText = null!, RecoredTimeText = null!, Text_Beat = null!;
    [View] private Label Text_Get = null!, Text_Close = null!, NoneTipsText = null!, NewRecordTitle = null!;
    [View] private SceneObject Image_NewBest = null!, NewRecordObj = null!, mEffectTranNew = null!, AdvExtraParent = null!;
    [View] private ScrollRectBase mScrollRect = null!;
    [View] private ButtonCtrl Button_Close = null!, AdvButton = null!;
    [View] private Label TitleWon = null!, TitleLost = null!;

    private readonly List<LocalSave.RewardData> RewardDataList = [];
    private readonly List<SceneObject> rewards = [];
    private readonly EffectLoader effect = new();
    private int gochapter, gostage;

    private static LocalSave Save => LocalSave.Instance;

    private static LanguageManager Texts => LanguageManager.Instance;

    private static BattleModuleData Run => GameLogic.Hold.BattleData;

    private static Stage_Level_stagechapterModel Chapters => LocalModelManager.Instance.Stage_Level_stagechapter;

    private bool IsWin => gostage >= Chapters.GetCurrentMaxLevel(gochapter) && GameLogic.Self?.GetIsDead() != true;

    public override void OnLanguageChange()
    {
        Text_ReachLevel.Text = Texts.GetLanguageByTID("GameOver_Reach");
        Text_Close.Text = Texts.GetLanguageByTID("TapToClose");
        Text_Get.Text = Texts.GetLanguageByTID("GameOver_Items");
        TitleWon.Text = Texts.GetLanguageByTID("胜利");
        TitleLost.Text = Texts.GetLanguageByTID("冒险结束");
        NewRecordTitle.Text = Texts.GetLanguageByTID("新通关记录");
    }

    protected override void OnInit() => ClosePanelAction = Button_Close.onClick = Leave;

    // LATER: the extra reward for a video, the panel of a new record, and the results of challenges
    protected override void OnOpen()
    {
        WindowUI.CloseWindow(WindowID_Currency);
        Notice.Send("BattlePauseBtn_Show_OnCall");
        AdvExtraParent.SetActive(false);
        AdvButton.SceneObject.SetActive(false);
        RewardDataList.Clear();
        gochapter = Save.mBattleIn?.gochapter ?? Run.Level_CurrentStage;
        if (Save.mBattleIn is { } run)
            RewardDataList.AddRange(run.RewardDataDict.Values);
        Save.BattleIn_DeInit();
        GameLogic.Release.MapCreatorCtrl.StopMonstrMove();
        gostage = Run.GetLayer();
        Report();
        ShowResult();
        ShowRewards();
        Save.Game_GetReward(gostage);
        SoundManager.Instance?.PlayUI(IsWin ? WonSound : LostSound);
        effect.PlayUIEffect(Effect, mEffectTranNew.Transform);
    }

    protected override void OnClose()
    {
        foreach (var cell in rewards)
            cell.Destroy();
        rewards.Clear();
        effect.StopLoad();
        Save.SetFirstEnterGodsPlace(false);
        Save.SetRndStylePrefix("");
        Run.SetHeroMode(0);
        Run.SetLayer(0);
        Save.ShowNewRecord = false;
        Save.GameEndTime = -1;
        WindowUI.ShowWindow(WindowID_Currency);
    }

    /// <summary>A new level is celebrated first.</summary>
    private static void Leave()
    {
        if (Save.ShowUpLevel >= 1 && !Save.IsGuideNow && !WindowUI.IsWindowOpened(WindowID_GuideChat))
            Save.OpenLevelUpPanel(0, HomeWay.Go);
        else
            HomeWay.Go();
    }

    private void Report()
    {
        var all = Chapters.GetAllMaxLevel(gochapter - 1) + gostage;
        var (stage, isElite) = (Save.mStage, Save.IsHeroMode() == 1);
        stage.UpdateMaxLevel(isElite ? stage.MaxLevel : all, isElite ? all : stage.HeroMaxLevel);
        HomeWay.Tell(Save.RunData.CurWeeks, gochapter, all, IsWin ? 2 : 0, Math.Max(0, Best));
    }

    /// <summary>Seconds of the best run through this chapter; below 1 for none.</summary>
    private int Best => Save.RunData.GetCurWeeksInfo(0) is { } week && gochapter >= 0 && gochapter < week.TimeList.GetSize() ? week.TimeList[gochapter] : 0;

    private void ShowResult()
    {
        Text_Stage.Text = gochapter < 1 ? Texts.GetLanguageByTID("狩猎训练") : Texts.GetLanguageByTID($"ChapterName_{gochapter}");
        Text_Layer.Text = gostage.ToString();
        TitleWon.SceneObject.SetActive(IsWin);
        TitleLost.SceneObject.SetActive(!IsWin);
        Image_NewBest.SetActive(Save.mStage.bNewBestLevel);
        Save.mStage.bNewBestLevel = false;
        NewRecordObj.SetActive(Save.ShowNewRecord);
        UseTimeText.Text = Timed("本次冒险耗时：", Save.RunData.FirstDurationTime);
        RecoredTimeText.Text = Best > 0 ? Timed("最佳通关记录：", Best) : "";
        Text_Beat.Text = IsWin || gochapter < 1 ? "" : Texts.GetLanguageByTID("击败", LocalModelManager.Instance.Beat_beat.GetBeat(Chapters.GetAllMaxLevel(gochapter - 1) + gostage));
    }

    private static string Timed(string label, int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        var parts = new List<string> { Texts.GetLanguageByTID(label) };
        if (time.TotalHours >= 1)
            parts.Add(Texts.GetLanguageByTID("冒险时间时", (int)time.TotalHours));
        if (time.TotalMinutes >= 1)
            parts.Add(Texts.GetLanguageByTID("冒险时间分", time.Minutes));
        parts.Add(Texts.GetLanguageByTID("冒险时间秒", time.Seconds));
        if (Texts.IsNeedRightToLeft)
            parts.Reverse();
        return string.Concat(parts);
    }

    private void ShowRewards()
    {
        NoneTipsText.Text = RewardDataList.Count == 0 ? Texts.GetLanguageByTID("暂未获得任何道具！") : "";
        foreach (var reward in RewardDataList)
        {
            if (UIResourceCreator.Instance.GetPropOneEquip(mScrollRect.SceneObject.Find("Content")?.Transform ?? mScrollRect.Transform) is not { } cell)
                continue;
            rewards.Add(cell.SceneObject);
            var money = Save.GetFestivalCurrencyType(reward.id);
            if (reward.type == 1)
                cell.InitCurrency(Save.GetCurrencyID(money), reward.count, money);
            else
                cell.InitEquip(reward.id, reward.count);
            Tweens.New().RealTime().Change(0.12f, part => cell.Transform.LocalScale = new Vector3(float.Lerp(1.5f, 0.9f, part)));
        }
    }
}
