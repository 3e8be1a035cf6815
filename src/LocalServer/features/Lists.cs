using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using static ClientLogic.NetPacket.PDMailList.OPT_LIST;

namespace LocalServer;

/// <summary>What the client asks by itself when the player has arrived.</summary>
internal static class Lists
{
    private const int AskQuests = 36;

    public static void Register(HandlerTable on)
    {
        on.Option(CMD_BUILD_LIST_OPTION, AskQuests, r =>
        {
            var quests = r.Player.Quests;
            r.Session.Tell<PDQuestList>(PE_QUEST_LIST_SC, a => a.Data.CopyFrom(quests));
        });
        on.Player<PDCommonCmd>(PE_QUERY_SIGN_CS, (session, player, _) => session.Tell<PDSignResult>(PE_SIGN_RESULT_SC, a => a.Data.CopyFrom(player.SignIns)));
        on.Player<PDGetWelfare>(PE_GET_WELFARE_CS, (session, player, _) =>
            session.Tell<PDGetWelfareResult>(PE_GET_WELFARE_RESULT_SC, a => a.WelfareData.CopyFrom(player.Welfare)));
        on.Player<PDGetAchieve>(PE_GET_ACHIEVE_CS, (session, player, _) =>
            session.Tell<PDGetAchieveResult>(PE_GET_ACHIEVE_RESULT_SC, a => a.AchieveBox.CopyFrom(player.Achievements)));
        on.Player<PDMailQuery>(PE_MAIL_QUERY_CS, (session, _, _) =>
        {
            session.Tell<PDMailList>(PE_MAIL_LIST_SC, a => a.Opt = (byte)INS_START);
            session.Tell<PDMailList>(PE_MAIL_LIST_SC, a => a.Opt = (byte)INS_COMPLETE);
        });
        on.Player<PDRank>(PE_RANK_CS, (session, _, ask) =>
        {
            var type = ask.RankType;
            session.Tell<PDPlayerRankResult>(PE_PLAYER_RANK_RESULT_SC, a => a.RankType = type);
        });
        // There is nobody else to be ranked with.
        on.Player<PDUpdateRankDataCS>(PE_PLAYER_UPDATE_RANK_CS, static (_, _, _) => { });
        on.Player<PDRank>(PE_GET_RANK_REWARD_CS, (session, _, ask) =>
        {
            var type = ask.RankType;
            session.Tell<PDGetRankRewardResult>(PE_GET_RANK_REWARD_RESULT_SC, a => a.RankType = type);
        });
    }
}
