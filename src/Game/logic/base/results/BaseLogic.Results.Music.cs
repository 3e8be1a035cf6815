/*
 * Applies results about the temple of music to Run.MusicData, and results about bounties to the
 * quest logic. The music handlers store the new state first, then tell the screens and, where a
 * reward may have become available or been taken, refresh the badges. Bounty commands share one
 * handler, which ends in a single notice with the kind of change.
 */
using ClientLogic.NetPacket;
using Game.App;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>The temple of music, and bounties.</summary>
public sealed partial class BaseLogic
{
    private QuestLogic Quests => GetLogicBox().GetLogic<QuestLogic>();

    private void OnMusicSign(PDWorldClientToClientSC result)
    {
        var melody = result.GetArg(2);
        var story = result.GetArg(3);
        Run.MusicData.LastDaily = (uint)result.GetArg(0);
        // Argument 3 is the story that opens with this sign, while argument 2 is the melody that
        // becomes the current process.
        Run.MusicData.StoriesList[story] = true;
        Run.MusicData.ProcessID = melody;
        // When the temple's window is open, it shows the note and then asks for the reward itself.
        if (!Facade.Instance.HasMediator("GodMusicMediator"))
            Music_GetReward(melody, result.GetArg(1));
        Notice.Send(NotifyConst.GodMusic_Update_OnCall, story);
        Save.Badges.Refresh();
    }

    /// <summary>
    /// The caller chooses the list of flags, so one handler can serve several kinds of music
    /// results.
    /// </summary>
    private static void OnMusicFlag(CustomBitArray flags, int index)
    {
        flags[index] = true;
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
        Save.Badges.Refresh();
    }

    private void OnMusicBigReward(PDWorldClientToClientSC result)
    {
        Run.MusicData.BigRewardList[result.GetArg(0)] = true;
        // The flag is set whatever argument 1 says; that argument only reaches the listeners, as
        // true or false.
        Notice.Send(NotifyConst.On_Music_GetBigReward_OnCall, result.GetArg(1) == 1);
        Save.Badges.Refresh();
    }

    private void OnMusicSelected(PDWorldClientToClientSC result)
    {
        Run.MusicData.CurMusicID = result.GetArg(0);
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private void OnMusicProcess(PDWorldClientToClientSC result)
    {
        Run.MusicData.ProcessID = result.GetArg(0);
        // Goes on to select the same melody. No notice is sent from here: OnMusicSelected sends
        // one when a selection is answered.
        Music_SelectMusic(result.GetArg(0));
    }

    /// <summary>Begins the first melody again when all are done.</summary>
    private void OnMusicRound(PDWorldClientToClientSC result)
    {
        // Must come first, because it would wipe the values that are set below.
        Run.MusicData.CleanUp();
        Run.MusicData.FinalRewardStatus = result.GetArg_BYTE(0);
        Run.MusicData.LastDaily = (uint)result.GetArg(1);
        Run.MusicData.CurMusicID = result.GetArg(2);
        // The melody in argument 2 is both the selected one and the one in process, so a new round
        // starts with the two in step.
        Run.MusicData.ProcessID = result.GetArg(2);
        Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private void OnMusicFinalReward(PDWorldClientToClientSC result)
    {
        Run.MusicData.FinalRewardStatus = result.GetArg_BYTE(0);
        // Other values are stored without a notice.
        if (result.GetArg_BYTE(0) == 1)
            Notice.Send(NotifyConst.GodMusic_Update_OnCall);
    }

    private void OnBounty(PDWorldClientToClientSC result)
    {
        // The values that listeners of the notice receive to tell the changes apart.
        const int taken = 1, rewarded = 2, drawnAnew = 3;
        // Both reset commands leave this as it is; accepting a bounty and taking its reward
        // replace it.
        var change = drawnAnew;
        switch ((PDWorldClientToClientSC.CMD_DEFINE)result.Cmd)
        {
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_RESET_ALL: Quests.ResetAllQuestMoney(); break;
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_RESET: Quests.QuestMoneyReset(result.GetArg(0)); break;
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_GET_REWARD:
                Quests.QuestMoneyGetReward(result.GetArg(0));
                change = rewarded;
                break;
            case PDWorldClientToClientSC.CMD_DEFINE.CMD_QUEST_MONEY_ACCEPT:
                Quests.AcceptQuestMoney(result.GetArg(0), result.GetArg(1), result.GetArg(2));
                change = taken;
                break;
        }

        Notice.Send(NotifyConst.On_QuestMoney_Updata_OnCall, change);
    }
}
