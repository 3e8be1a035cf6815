using ClientLogic.NetPacket;
using Game.App;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>The temple of music, and bounties.</summary>
public sealed partial class BaseLogic
{
    private QuestLogic Quests => GetLogicBox().GetLogic<QuestLogic>();

    private void OnMusicSign(PDWorldClientToClientSC r)
    {
        Run.MusicData.LastDaily = (uint)r.GetArg(0);
        Run.MusicData.StoriesList[r.GetArg(3)] = true;
        Run.MusicData.ProcessID = r.GetArg(2);
        // The temple shows the note first when it is open.
        if (!Facade.Instance.HasMediator("GodMusicMediator"))
            Music_GetReward(r.GetArg(2), r.GetArg(1));
        Notice.Send(NotifyConst.GodMusic_Update_OnCall, r.GetArg(3));
        Local.Badges.Renew();
    }

    private static void OnMusicFlag(CustomBitArray flags, int index)
    {
        flags[index] = true;
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
        Local.Badges.Renew();
    }

    private void OnMusicBigReward(PDWorldClientToClientSC r)
    {
        Run.MusicData.BigRewardList[r.GetArg(0)] = true;
        Notice.Send(NotifyConst.On_Music_GetBigReward_OnCall, r.GetArg(1) == 1);
        Local.Badges.Renew();
    }

    private void OnMusicSelected(PDWorldClientToClientSC r)
    {
        Run.MusicData.CurMusicID = r.GetArg(0);
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private void OnMusicProcess(PDWorldClientToClientSC r)
    {
        Run.MusicData.ProcessID = r.GetArg(0);
        Music_SelectMusic(r.GetArg(0));
    }

    /// <summary>All melodies are done, and the first begins again.</summary>
    private void OnMusicRound(PDWorldClientToClientSC r)
    {
        Run.MusicData.CleanUp();
        Run.MusicData.FinalRewardStatus = r.GetArg_BYTE(0);
        Run.MusicData.LastDaily = (uint)r.GetArg(1);
        Run.MusicData.CurMusicID = Run.MusicData.ProcessID = r.GetArg(2);
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private void OnMusicFinalReward(PDWorldClientToClientSC r)
    {
        Run.MusicData.FinalRewardStatus = r.GetArg_BYTE(0);
        if (r.GetArg_BYTE(0) == 1)
            Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private void OnBounty(PDWorldClientToClientSC r)
    {
        const int taken = 1, rewarded = 2, drawnAnew = 3;
        var change = drawnAnew;
        switch ((PDWorldClientToClientSC.CMD_DEFINE)r.Cmd)
        {
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_RESET_ALL: Quests.ResetAllQuestMoney(); break;
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_RESET: Quests.QuestMoneyReset(r.GetArg(0)); break;
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_GET_REWARD:
                Quests.QuestMoneyGetReward(r.GetArg(0));
                change = rewarded;
                break;
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_ACCEPT:
                Quests.AcceptQuestMoney(r.GetArg(0), r.GetArg(1), r.GetArg(2));
                change = taken;
                break;
        }

        Notice.Send(NotifyConst.On_QuestMoney_Updata_OnCall, change);
    }
}
