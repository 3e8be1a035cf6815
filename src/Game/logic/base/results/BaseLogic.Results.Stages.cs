using ClientLogic.Data;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using static ClientLogic.GameCommon.CUSTOM_DATA_LIST_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Stages that are won, and the weeks that they open: a week is one round through the stages of a mode.</summary>
public sealed partial class BaseLogic
{
    private const string NewSeasonKey = "SaiJiStarOpenWeeksSwitch";

    /// <summary>The last week of the story in which the elite stages open only together with the normal ones.</summary>
    private const int LastBoundWeek = 3;

    private static BattleModuleData BattleData => GameLogic.Hold.BattleData;

    private static Stage_Level_stagechapterModel Chapters => LocalModelManager.Instance.Stage_Level_stagechapter;

    private void OnSectionReward(PDWorldClientToClientSC result)
    {
        Run.GetWeeksInfo(Run.RunIsElite, result.GetArg(1)).GetStageNum = result.GetArg(2);
        Save.Progress.GoToNextBox();
        Notice.Send(NotifyConst.MainUI.MainUI_LayerUpdate);
    }

    private void OnStageSuccess(PDWorldClientToClientSC result)
    {
        var stage = result.GetArg(0);
        var mode = result.GetArg(1);
        var opened = result.GetArg(2); // a week, or a reward of the realm
        if (Station.IsChapter(Run.RunIsElite) || Station.IsSeason(Run.RunIsElite))
        {
            OnChapterWon(result);
        }
        else if (Run.RunIsElite == Station.Realm)
        {
            var week = Run.GetCurWeeksInfo(mode);
            week.CurStage = stage;
            week.StageNum = 0;
            Run.SkillCanGodsRewardList[opened] = true;
        }
        else if (Station.IsDefence(mode) && opened > 0)
        {
            SetMaxWeeks(mode, opened);
        }

        if (Station.IsSeason(mode))
            UpdateCustomData(SaiJiSuccessStage, stage);
    }

    private void OnChapterWon(PDWorldClientToClientSC result)
    {
        var stage = result.GetArg(0);
        var mode = result.GetArg(1);
        var openedWeek = result.GetArg(2);
        var week = Run.GetCurWeeksInfo(mode);
        if (mode == Station.HeroRoad && stage > week.CurStage)
            Run.CountHeroChapter(stage);
        week.CurStage = stage;
        week.StageNum = 0;
        if (Station.IsChapter(Run.RunIsElite))
            Save.Offers.Trigger(Run.RunIsElite == Station.Story ? "[解锁普通周目]" : "[解锁精英周目]", -1);
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_LOCK_WEEK_STAGE_UCCESS, mode, week.WeeksID, week.CurStage);
        if (openedWeek > 0)
            OpenWeek(result);
        if (mode == Station.Story)
            GoToNextChapter(stage, week);
        if (mode == Station.HeroRoad)
            UpdateEliteStage();
    }

    private static void GoToNextChapter(int stage, DWeeksInfo week)
    {
        Save.Progress.ReturnToChapter(week.CurStage);
        if (Chapters.GetMaxChapter(Station.Story) >= stage)
        {
            Save.mStage.FirstIn = true;
            Save.mStage.Refresh();
        }

        BattleData.Level_CurrentStage = stage;
    }

    /// <summary>Saves which elite stage is open after one was won.</summary>
    private void UpdateEliteStage()
    {
        var currentWeek = Run.GetCurWeeks(HeroRoad.Mode);
        var newestStoryWeek = Run.GetMaxWeeks(Station.Story);
        if (currentWeek <= newestStoryWeek || newestStoryWeek > LastBoundWeek)
            UpdateCustomData(Cur_elite_StageNum, EliteStage(isBound: currentWeek >= newestStoryWeek) - 1);
    }

    private void OpenWeek(PDWorldClientToClientSC result)
    {
        var mode = result.GetArg(1);
        var openedWeek = result.GetArg(2);
        Run.AddWeeksInfo(mode, openedWeek);
        var week = Run.GetWeeksInfo(mode, openedWeek);
        week.CurStage = result.GetArg(3);
        week.GetStageNum = result.GetArg(4);
        SetMaxWeeks(mode, openedWeek);
        Notice.Send(NotifyConst.Tribe_RedNode_Update_OnCall);
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_LOCK_WEEK_SUCCESS, mode, openedWeek, week.CurStage);
        if (Station.IsSeason(Run.RunIsElite))
            Run.ActivityWeekOpenTimeList.Set((byte)openedWeek, (int)TimeAPI.GetTime());
    }

    private void SetMaxWeeks(int mode, int week)
    {
        Run.SetMaxWeeks(mode, week);
        if (mode == Station.Story)
            Notice.Send(NotifyConst.UnLock_NormalWeek_OnCall);
    }

    /// <summary>The elite stage that is open.</summary>
    /// <param name="isBound">Whether it follows the normal stages of the same week, as it does in the first weeks.</param>
    private int EliteStage(bool isBound)
    {
        var currentWeek = Run.GetCurWeeks(HeroRoad.Mode);
        var stage = Math.Min(Chapters.GetMaxChapter(HeroRoad.Mode), Run.GetWeeksInfo(HeroRoad.Mode, currentWeek).CurStage);
        if (!isBound || Run.GetMaxWeeks(Station.Story) > LastBoundWeek)
            return stage;
        return Math.Min(stage, Run.GetWeeksInfo(Station.Story, currentWeek).CurStage);
    }

    private void OnWeekSwitch(PDWorldClientToClientSC result)
    {
        var mode = result.GetArg(1);
        Run.SetCurWeeks(mode, result.GetArg(0));
        Save.Progress.InitBoxes();
        Save.mStage.FirstIn = false;
        Save.mStage.InitMaxLevel(Run.GetCurWeeksInfo(mode).StageNum, heroMax: 0, isUpdate: false);
        LocalModelManager.Instance.Stage_Level_chapter1.Init(mode, forceInit: false);
        if (mode == Station.Story)
            BattleData.Level_CurrentStage = Save.Progress.Chapter();
        Notice.Send(NotifyConst.MainUI.MainUI_InitStageItem);
        if (Station.IsSeason(mode))
            UpdateCustomData(Cur_Activity_StageNum, SeasonStage(mode));
        if (mode == Station.HeroRoad)
            UpdateCustomData(Cur_elite_StageNum, EliteStage(isBound: true) - 1);
        Notice.Send(NotifyConst.Change_ZhouMu_OnCall);
    }

    /// <summary>Finds the stage to play in a season. A new season begins at its first stage, and no longer counts as new then.</summary>
    private int SeasonStage(int mode)
    {
        var settings = Singletons.Get<SettingsStore>();
        var isNew = settings.GetInt(NewSeasonKey) == 1;
        if (isNew)
            settings.Set(NewSeasonKey, 0);
        if (isNew && GetClientConfig().GetCarnivalWeeks(mode, weekID: 0) is { } firstWeek)
            return firstWeek.GetInt("BeginStageIndex", -1);
        return Math.Min(Chapters.GetMaxChapter(mode), Run.GetCurWeeksInfo(mode).CurStage);
    }

    private void OnSeasonReward(PDWorldClientToClientSC result)
    {
        Run.CarnivalGameRewardFlag[result.GetArg(0)] = true;
        Notice.Send(NotifyConst.Get_SeasonReward_OnCall);
        Save.Badges.Refresh();
        SoundManager.Instance?.PlayUI(Sounds.Claim);
    }

    private void OnSeasonRound(PDWorldClientToClientSC result)
    {
        Run.BeginRound(new((ulong)result.GetArg_INT64(0)), result.GetArg(1));
        Notice.Send(NotifyConst.Get_SeasonReward_OnCall);
    }

    private void OnSecretReset()
    {
        Run.GodPunishValue = 0;
        Run.SkillGodsList.CleanUp();
        Run.SecretList.CleanUp();
        Run.SkillCanGodsRewardList.CleanUp();
        Run.SkillGodsRewardList.CleanUp();
        Run.SetCurWeeks(Station.Realm, 0);
        TipsUIManager.Instance.ShowByTID("重置秘境成功");
    }

    private void OnDeathsReset(PDWorldClientToClientSC result)
    {
        var deaths = Run.GetWeeksInfo(result.GetArg(0), result.GetArg(1)).DieNumList;
        if (result.GetArg(2) == -1)
            deaths.CleanUp();
        else
            deaths[result.GetArg(3)] = 0;
    }
}
