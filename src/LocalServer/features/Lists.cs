using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Answers the request that the client sends by itself when the player has entered the world.</summary>
internal static class Lists
{
    public static void Register(HandlerTable on) => on.PacketFromPlayer<PDGetWelfare>(PE_GET_WELFARE_CS, (request, _) =>
        request.Session.SendPacket<PDGetWelfareResult>(PE_GET_WELFARE_RESULT_SC,
            answer => answer.WelfareData.CopyFrom(request.Player.Welfare)));
}
