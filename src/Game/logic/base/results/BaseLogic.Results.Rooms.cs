using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Core;

namespace ClientLogic.Logic;

/// <summary>The server has taken note of the beginning or the end of a room.</summary>
public sealed partial class BaseLogic
{
    /// <summary>What the souls of the pets have brought in, for the screen at the end.</summary>
    public int baby_soul_key { get; set; }

    /// <inheritdoc cref="baby_soul_key" />
    public int baby_soul_money { get; set; }

    private static int High(long arg) => (int)(arg >> 32);

    private void OnRoomStarted(PDWorldClientToClientSC result)
    {
        var mode = result.GetArg(5);
        if (result.GetArg(1) == 1)
        {
            Run.ItemReviveCount = Run.PayReviveCount = 0;
            Local.mStage.bNewBestLevel = false; // whoever gave up the last run never saw what it brought
            Notice.Tell(UI_EVENT_TYPE.UI_EVENT_GAME_START, mode, Run.GetCurWeeks(mode), result.GetArg(8));
        }

        if (result.GetArg(12) >= 1)
            Run.BabyLevelUpTalentTimes = result.GetArg(12);
        Run.SetRunIsElite(mode);
        Run.SecretFreeTime = result.GetArg(9);
        Run.SecretPayTimes = result.GetArg(10);
        Run.OblationNotSkill = 0;
        Run.BeginTime = result.GetArg(13);
    }

    private void OnRoomEnded(PDWorldClientToClientSC result)
    {
        var isWin = High(result.GetArg_INT64(1)) == 1;
        var room = result.GetArg(2);
        var mode = result.GetArg(10);
        baby_soul_key = High(result.GetArg_INT64(13));
        baby_soul_money = result.GetArg(13);
        Local.Reports.Answered(room);
        Run.PreRewardData.CleanUp();
        Run.TempStageNum = result.GetArg(9);
        Run.FirstDurationTime = result.GetArg(11);
        Run.BeginTime = -1;
        if (!isWin)
            OnRunLost(Run.RunIsElite, result.GetArg_INT64(12));
        if (CustomData(CUSTOM_DATA_LIST_DEFINE.GameIsWin) == 1 && Run.FirstDurationTime >= 1)
            Game_GameStageEndTime(Run.FirstDurationTime);
        if (Chapters.GetBeanByChapter(Run.RunStage) is { } chapter)
        {
            if (!isWin || room >= chapter.ArgsOpen)
                Run.FirstTime = -1;
            if (Station.IsGuard(mode) && isWin && result.GetArg_INT64(14) != -1)
                Run.SetMaxWeeks(mode, result.GetArg(14));
        }

        if (result.GetArg(9) >= 1 && isWin && (Run.RunStage is not (1000 or 0) || mode != Station.Story))
            OnLayer(mode, result.GetArg(8), room);
        if (!isWin)
            OfferComfort();
    }

    /// <summary>A room that is won brings the player further in the stage.</summary>
    private void OnLayer(int mode, int layer, int room)
    {
        var week = Run.GetCurWeeksInfo(mode);
        Local.mStage.bNewBestLevel |= layer > week.StageNum;
        if (layer >= 1)
            week.StageNum = layer;
        if (room >= 0)
            Local.mStage.InitMaxLevel(layer, 0, false);
    }

    /// <summary>Deaths are counted by place, because many of them bring an offer; in a season they can cost the way so far.</summary>
    private void OnRunLost(int mode, long deaths)
    {
        if (!Station.IsChapter(mode) && !Station.IsSeason(mode))
            return;
        var week = Run.GetCurWeeksInfo(mode);
        var slot = High(deaths);
        if (week.IsValid() && slot is >= 0 and < 4)
        {
            week.DieNumList.Set((byte)slot, (byte)deaths);
            Local.Offers.HelpAfter(mode, week.WeeksID);
        }

        if (Station.IsChapter(mode))
            return;
        Run.IsSeasonNeedRollBack = false;
        var stage = RollSeasonBack(mode);
        if (stage >= 0)
            BattleData.Level_CurrentStage = stage;
    }

    /// <summary>The first lost run of a player who has come far enough brings a badge on an offer.</summary>
    private void OfferComfort()
    {
        var constants = LocalModelManager.Instance.Config_config;
        var days = constants.GetValue<int>(Tuning.ThanksDay);
        var weeks = constants.GetValue<int>(Tuning.ThanksJourney);
        if (days < 1 || weeks < 1 || CustomData(CUSTOM_DATA_LIST_DEFINE.MaoXian_Week2_DieNum) > 0
            || Run.GetMaxWeeks(Station.Story) + 1 < weeks
            || ((int)TimeAPI.GetTime() - firstOpenTime) / TimeAPI.Day < days - 1)
            return;
        PlayerPrefsEncrypt.SetBool("ChaoZhiHuiKuiShowRed", true);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.MaoXian_Week2_DieNum, 1);
    }
}
