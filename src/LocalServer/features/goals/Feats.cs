using ClientLogic.NetPacket;
using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>Pays for feats in chapters, each once. The client judges them, and the server checks that the chapter was reached.</summary>
internal static class Feats
{
    /// <summary>
    /// Tells a player who logs in which feats are paid for. The client notes it by itself, but may have missed an answer or lost its file.
    /// </summary>
    public static void SendPaid(Session session, Character player)
    {
        foreach (var feat in player.Memory.Feats.AsSpan())
            session.SendPacket<PDNpcServiceResult>(GAME_PACKET_LIST.PE_NPC_SERVICE_RESULT_SC, answer =>
            {
                answer.ServiceType = LocalSave.FeatService;
                answer.SetArg_INT64(0, feat);
            });
    }

    public static void Claim(Request request, PDNpcService service)
    {
        var id = (int)service.CmdArg[0];
        var run = request.Player.Run;
        if (request.Server.Rules.Achieve_Achieve.GetBeanById(id) is not { } feat)
            throw new Refusal(RefusalCode.Argument, $"there is no feat {id}");
        var hasReached = Enumerable.Range(0, run.GetMaxWeeks(Station.Story) + 1)
            .Any(journey => run.GetWeeksInfo(Station.Story, journey)?.CurStage >= feat.Stage);
        if (!hasReached)
            throw new Refusal(RefusalCode.Closed, $"chapter {feat.Stage} was not reached");
        if (!request.Player.Memory.Feats.AsSpan().Contains(id))
        {
            request.Player.Memory.Feats.Add(id);
            foreach (var reward in feat.GetRewards())
                request.Credit(Currency.PlaceOf((CurrencyType)reward.id), reward.count);
        }

        request.Session.SendPacket<PDNpcServiceResult>(GAME_PACKET_LIST.PE_NPC_SERVICE_RESULT_SC, answer => answer.CopyFrom(service));
    }
}
