using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Core;

namespace ClientLogic.Logic;

/// <summary>Applies the server's answers to the beginning and the end of a room.</summary>
public sealed partial class BaseLogic
{
    private const int NoStage = 0, TutorialStage = 1000;

    /// <summary>The currency that the pets have dug up in the run, for the screen at its end; below 0 when they found none.</summary>
    public int baby_soul_key { get; set; }

    /// <summary>How much of the currency <see cref="baby_soul_key"/> the pets have dug up.</summary>
    public int baby_soul_money { get; set; }

    /// <summary>The first of two numbers that share an argument: its upper 32 bits.</summary>
    private static int FirstPacked(long arg) => (int)(arg >> 32);

    private void OnRoomStarted(PDWorldClientToClientSC result)
    {
        var isFirstRoom = result.GetArg(1) == 1;
        var mode = result.GetArg(5);
        var talentTimes = result.GetArg(12);
        if (isFirstRoom)
        {
            Run.ItemReviveCount = 0;
            Run.PayReviveCount = 0;
            Save.mStage.bNewBestLevel = false; // a run that was given up leaves it set
            Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_GAME_START, mode, Run.GetCurWeeks(mode), result.GetArg(8));
        }

        if (talentTimes >= 1)
            Run.BabyLevelUpTalentTimes = talentTimes;
        Run.SetRunIsElite(mode);
        Run.SecretFreeTime = result.GetArg(9);
        Run.SecretPayTimes = result.GetArg(10);
        Run.OblationNotSkill = 0;
        Run.BeginTime = result.GetArg(13);
    }

    private void OnRoomEnded(PDWorldClientToClientSC result)
    {
        var isWin = FirstPacked(result.GetArg_INT64(1)) == 1;
        var room = result.GetArg(2);
        var layer = result.GetArg(8);
        var progress = result.GetArg(9);
        var mode = result.GetArg(10);
        var deaths = result.GetArg_INT64(12);
        var openedWeek = result.GetArg_INT64(14);
        baby_soul_key = FirstPacked(result.GetArg_INT64(13));
        baby_soul_money = result.GetArg(13);
        Save.Reports.CountLate(room);
        Save.Reports.OnAnswered(room);
        Run.PreRewardData.CleanUp();
        Run.TempStageNum = progress;
        Run.FirstDurationTime = result.GetArg(11);
        Run.BeginTime = -1;
        if (!isWin)
            OnRunLost(Run.RunIsElite, deaths);
        if (CustomData(CUSTOM_DATA_LIST_DEFINE.GameIsWin) == 1 && Run.FirstDurationTime >= 1)
            Game_GameStageEndTime(Run.FirstDurationTime);
        if (Chapters.GetBeanByChapter(Run.RunStage) is { } chapter)
        {
            if (!isWin || room >= chapter.ArgsOpen)
                Run.FirstTime = -1;
            if (Station.IsDefence(mode) && isWin && openedWeek != -1)
                Run.SetMaxWeeks(mode, (int)openedWeek);
        }

        var countsForWeek = mode != Station.Story || Run.RunStage is not (NoStage or TutorialStage);
        if (progress >= 1 && isWin && countsForWeek)
            OnRoomWon(mode, layer, room);
        if (!isWin)
            OfferThanks();
    }

    /// <summary>Takes over how far a won room has brought the player in the stage.</summary>
    private void OnRoomWon(int mode, int layer, int room)
    {
        var week = Run.GetCurWeeksInfo(mode);
        Save.mStage.bNewBestLevel |= layer > week.StageNum;
        if (layer >= 1)
            week.StageNum = layer;
        if (room >= 0)
            Save.mStage.InitMaxLevel(layer, heroMax: 0, isUpdate: false);
    }

    /// <summary>
    /// Counts a lost run by the part of the week in which it was lost: many of them bring an offer. In a season it can also cost the
    /// progress of the week.
    /// </summary>
    /// <param name="deaths">The part of the week in the upper 32 bits, and the runs lost there in the lower ones.</param>
    private void OnRunLost(int mode, long deaths)
    {
        const int partsOfWeek = 4;
        if (!Station.IsChapter(mode) && !Station.IsSeason(mode))
            return;
        var week = Run.GetCurWeeksInfo(mode);
        var slot = FirstPacked(deaths);
        if (week.IsValid() && slot is >= 0 and < partsOfWeek)
        {
            week.DieNumList.Set((byte)slot, (byte)deaths);
            Save.Offers.OfferHelp(mode, week.WeeksID);
        }

        if (Station.IsChapter(mode))
            return;
        Run.IsSeasonNeedRollBack = false;
        var reachedStage = week.CurStage;
        var stage = RollSeasonBack(mode);
        if (stage < 0)
            return;
        BattleData.Level_CurrentStage = stage;
        BattleData.HasLostIslands = stage < reachedStage;
    }

    /// <summary>The first lost run of a player who has come far enough brings a badge on an offer.</summary>
    private void OfferThanks()
    {
        var constants = LocalModelManager.Instance.Config_config;
        var neededDays = constants.GetValue<int>(Tuning.ThanksDay);
        var neededWeeks = constants.GetValue<int>(Tuning.ThanksJourney);
        var wasOffered = CustomData(CUSTOM_DATA_LIST_DEFINE.MaoXian_Week2_DieNum) > 0;
        if (neededDays < 1 || neededWeeks < 1 || wasOffered)
            return;
        var reachedWeeks = Run.GetMaxWeeks(Station.Story) + 1;
        var serverDay = ((int)TimeAPI.GetTime() - firstOpenTime) / TimeAPI.Day + 1; // the day of the opening is day 1
        if (reachedWeeks < neededWeeks || serverDay < neededDays)
            return;
        PlayerPrefsEncrypt.SetBool("ChaoZhiHuiKuiShowRed", true);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.MaoXian_Week2_DieNum, 1);
    }
}
