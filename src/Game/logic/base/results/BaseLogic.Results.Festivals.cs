using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using Game.Services;

namespace ClientLogic.Logic;

/// <summary>Quests, scores and rewards of festivals and seasons.</summary>
public sealed partial class BaseLogic
{
    private void OnFestivalQuests(PDWorldClientToClientSC result)
    {
        Run.FestivalBox.HotSpotCount = result.GetArg(1);
        Notice.Send(NotifyConst.On_FestivalQuest_Update_OnCall);
    }

    private void OnFestivalQuests2(PDWorldClientToClientSC result)
    {
        Run.FestivalBox2.HotSpotCount = result.GetArg(1);
        Notice.Send(NotifyConst.On_FestivalQuest_Update_OnCall);
    }

    private void OnSmallFestivalQuests(PDWorldClientToClientSC result)
    {
        Run.FestivalBox.SmallHotSpotCount = result.GetArg(1);
        Notice.Send(NotifyConst.On_AprilFestQuest_Update_OnCall);
    }

    private void OnSeasonQuests(PDWorldClientToClientSC result)
    {
        Run.FestivalBox.QuestActivityCount = result.GetArg(1);
        Run.FestivalBox.QuestActivitySeasonHotspotList[result.GetArg(2)] = result.GetArg(3);
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private void OnSeasonQuests2(PDWorldClientToClientSC result)
    {
        Run.FestivalBox.QuestActivity2Count = result.GetArg(1);
        Run.FestivalBox.QuestActivity2SeasonHotspotList[result.GetArg(2)] = result.GetArg(3);
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private void OnPassQuests(PDWorldClientToClientSC result)
    {
        GainTips.ShowCurrency(Currency.TrailMarks, result.GetArg(1) - Run.FestivalBox.FestivalPassportHotSpotCount);
        Run.FestivalBox.FestivalPassportHotSpotCount = result.GetArg(1);
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    /// <summary>Applies what the wheel of petals has drawn. Argument 4 is the number of prizes; the prizes follow it.</summary>
    private void OnTurntable(PDWorldClientToClientSC result)
    {
        const int firstPrizeIndex = 5;
        var prizeCount = Math.Min(result.GetArg(4), PDWorldClientToClientSC.MAX_ARG_NUM - firstPrizeIndex);
        var drawnPrizes = new List<int>();
        for (byte i = 0; i < prizeCount; i++)
            drawnPrizes.Add(result.GetArg((byte)(firstPrizeIndex + i)));
        var wheel = Run.FestivalBox.GambBox;
        wheel.RollCount = result.GetArg(3);
        wheel.TotalRollTimes = result.GetArg(2);
        var isSinglePaidSpin = result.GetArg(0) == 1;
        if (isSinglePaidSpin)
            wheel.DailyDiscTimes++;
        Notice.Send(NotifyConst.On_AprilTurnTableUpdate_OnCall, drawnPrizes);
    }

    private void OnFestivalFlag(PDWorldClientToClientSC result)
    {
        var kind = result.GetArg(0);
        var flag = result.GetArg(1);
        if (ScoreBoxes.Of(kind) is { } boxes)
            boxes.TakenFlags(Run)[boxes.BitOf(flag)] = true;
        Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, kind);
    }

    private void OnFestivalDraws(PDWorldClientToClientSC result)
    {
        const int kites = 0, blossoms = 1, drums = 2;
        switch (result.GetArg(1))
        {
            case kites:
                Run.FestivalBox.Lottery2Count = result.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, ScoreBoxes.KiteWishes);
                break;
            case blossoms:
                Run.FestivalBox.SmallLottery2Count = result.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, ScoreBoxes.BlossomWishes);
                break;
            case drums:
                Run.FestivalBox2.Lottery2Count = result.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, ScoreBoxes.DrumWishes);
                break;
        }
    }

    private void OnFestivalScore(PDWorldClientToClientSC result)
    {
        const int kites = 0, drums = 1;
        switch (result.GetArg(1))
        {
            case kites:
                Run.FestivalBox.FestivalGameTotalScore = result.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, ScoreBoxes.KiteRun);
                break;
            case drums: Run.FestivalBox2.FestivalGameTotalScore = result.GetArg(0); break;
        }
    }

    private void OnPreSeasonScore(PDWorldClientToClientSC result)
    {
        const int firstSeason = 0, secondSeason = 1;
        switch (result.GetArg(1))
        {
            case firstSeason: Run.FestivalBox.SeasonPreFestivalGameTotalScore = result.GetArg(0); break;
            case secondSeason: Run.FestivalBox2.SeasonPreFestivalGameTotalScore = result.GetArg(0); break;
        }
    }
}
