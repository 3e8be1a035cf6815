using TableTool;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The keys that battles cost. They grow back by the server's time, up to a limit that the pass raises.</summary>
internal static class Stamina
{
    public static void Register(HandlerTable on) =>
        on.Command(ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE.CMD_AUTO_ADD_VIGOR, Refill);

    /// <summary>Gives the player the keys that have grown back since the last time.</summary>
    public static void Refill(Request request)
    {
        var limit = request.Server.Constant(Tuning.FullStamina) + request.PrivilegeBonus(Privilege.Stamina);
        var seconds = Math.Max(request.Server.Constant(Tuning.SecondsPerStamina), 1);
        var now = (int)request.Server.Now;
        var amount = request.Player.Purse.GetAmount(Currency.Stamina);
        var run = request.Player.Run;
        var newKeys = Math.Max(now - run.UpdateAddVigorTime, 0) / seconds;
        // At the limit the time starts anew: it is not saved up for later keys.
        run.UpdateAddVigorTime = amount + newKeys >= limit ? now : run.UpdateAddVigorTime + newKeys * seconds;
        if (newKeys > 0 && amount < limit)
        {
            request.Player.Purse.SetAmount(Currency.Stamina, Math.Min(amount + newKeys, limit));
            request.SendAmount(Currency.Stamina);
        }

        request.Answer(Result.CMD_AUTO_ADD_VIGOR, run.UpdateAddVigorTime);
    }
}
