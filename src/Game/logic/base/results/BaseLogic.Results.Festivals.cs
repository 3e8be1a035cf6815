using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>Quests, scores and rewards of festivals and seasons.</summary>
public sealed partial class BaseLogic
{
    private void OnFestivalQuests(PDWorldClientToClientSC r)
    {
        Run.FestivalBox.HotSpotCount = r.GetArg(1);
        Notice.Send(NotifyConst.On_FestivalQuest_Update_OnCall);
    }

    private void OnFestivalQuests2(PDWorldClientToClientSC r)
    {
        Run.FestivalBox2.HotSpotCount = r.GetArg(1);
        Notice.Send(NotifyConst.On_FestivalQuest_Update_OnCall);
    }

    private void OnSmallFestivalQuests(PDWorldClientToClientSC r)
    {
        Run.FestivalBox.SmallHotSpotCount = r.GetArg(1);
        Notice.Send(NotifyConst.On_AprilFestQuest_Update_OnCall);
    }

    private void OnSeasonQuests(PDWorldClientToClientSC r)
    {
        Run.FestivalBox.QuestActivityCount = r.GetArg(1);
        Run.FestivalBox.QuestActivitySeasonHotspotList[r.GetArg(2)] = r.GetArg(3);
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private void OnSeasonQuests2(PDWorldClientToClientSC r)
    {
        Run.FestivalBox.QuestActivity2Count = r.GetArg(1);
        Run.FestivalBox.QuestActivity2SeasonHotspotList[r.GetArg(2)] = r.GetArg(3);
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private void OnPassQuests(PDWorldClientToClientSC r)
    {
        ShowGain(CURRENCY_TYPE.CUR_ACC_SHILIAN_POINT, r.GetArg(1) - Run.FestivalBox.FestivalPassportHotSpotCount);
        Run.FestivalBox.FestivalPassportHotSpotCount = r.GetArg(1);
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    /// <summary>Its results stand behind the other arguments, after their number.</summary>
    private void OnTurntable(PDWorldClientToClientSC r)
    {
        var drawn = new List<int>();
        for (byte i = 0; i < Math.Min(r.GetArg(4), PDWorldClientToClientSC.MAX_ARG_NUM - 5); i++)
            drawn.Add(r.GetArg((byte)(5 + i)));
        var table = Run.FestivalBox.GambBox;
        table.RollCount = r.GetArg(3);
        table.TotalRollTimes = r.GetArg(2);
        if (r.GetArg(0) == 1)
            table.DailyDiscTimes++;
        Notice.Send(NotifyConst.On_AprilTurnTableUpdate_OnCall, drawn);
    }

    private void OnFestivalFlag(PDWorldClientToClientSC r)
    {
        var kind = r.GetArg(0);
        var flag = r.GetArg(1);
        if (Game.Save.ScoreBoxes.Of(kind) is { } boxes)
            boxes.Taken(Run)[boxes.BitOf(flag)] = true;
        Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, kind);
    }

    private void OnFestivalDraws(PDWorldClientToClientSC r)
    {
        switch (r.GetArg(1))
        {
            case 0:
                Run.FestivalBox.Lottery2Count = r.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, 3);
                break;
            case 1:
                Run.FestivalBox.SmallLottery2Count = r.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, 6);
                break;
            case 2:
                Run.FestivalBox2.Lottery2Count = r.GetArg(0);
                Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, 46);
                break;
        }
    }

    private void OnFestivalScore(PDWorldClientToClientSC r)
    {
        if (r.GetArg(1) == 0)
        {
            Run.FestivalBox.FestivalGameTotalScore = r.GetArg(0);
            Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall, 4);
        }
        else if (r.GetArg(1) == 1)
            Run.FestivalBox2.FestivalGameTotalScore = r.GetArg(0);
    }

    private void OnPreSeasonScore(PDWorldClientToClientSC r)
    {
        if (r.GetArg(1) is 0 or 1)
            (r.GetArg(1) == 0 ? Run.FestivalBox : Run.FestivalBox2).SeasonPreFestivalGameTotalScore = r.GetArg(0);
    }
}
