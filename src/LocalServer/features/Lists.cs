using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>What the client asks by itself when the player has arrived.</summary>
internal static class Lists
{
    public static void Register(HandlerTable on)
    {
        on.Player<PDGetWelfare>(PE_GET_WELFARE_CS, (r, _) =>
            r.Session.Tell<PDGetWelfareResult>(PE_GET_WELFARE_RESULT_SC, a => a.WelfareData.CopyFrom(r.Player.Welfare)));
        on.Player<PDRank>(PE_RANK_CS, (r, ask) => r.Session.Tell<PDPlayerRankResult>(PE_PLAYER_RANK_RESULT_SC, a => a.RankType = ask.RankType));
        // There is nobody else to be ranked with.
        on.Player<PDUpdateRankDataCS>(PE_PLAYER_UPDATE_RANK_CS, static (_, _) => { });
        on.Player<PDRank>(PE_GET_RANK_REWARD_CS, (r, ask) =>
            r.Session.Tell<PDGetRankRewardResult>(PE_GET_RANK_REWARD_RESULT_SC, a => a.RankType = ask.RankType));
    }
}
