using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The bake-off. Each key that the player spends fills the oven. One more level opens each day, and the oven cannot be fuller than that.
/// </summary>
internal static class Oven
{
    public static void Bake(Request request, int keys)
    {
        if (!request.Player.Events.IsOpen(GameEvent.Baking))
            return;
        var day = request.Player.Progress.Day - request.Player.Events.Opened[GameEvent.BakeOff] / TimeOfDay.Day + 1;
        var max = request.Server.Rules.PassportFood.GetAllBeans().Where(level => level.NeedDayNum <= day).Sum(static level => level.Exp_2);
        request.Player.Memory.Baked = Math.Min(max, request.Player.Memory.Baked + keys);
        Tell(request.Server, request.Session, request.Player);
    }

    /// <summary>
    /// Computes the level of the oven from all that was baked. It is not stored with the pass, so this must be called when a player's
    /// records have been read.
    /// </summary>
    public static void ComputeLevel(GameServer server, Character player)
    {
        var oven = player.Vip.PassportFineFood;
        var experienceLeft = player.Memory.Baked;
        oven.Level = 0;
        while (server.Rules.PassportFood.GetBeanById(oven.Level) is { } level && experienceLeft >= level.Exp_2)
        {
            experienceLeft -= level.Exp_2;
            oven.Level++;
        }

        oven.Exp = experienceLeft;
    }

    public static void Tell(GameServer server, Session? session, Character player)
    {
        ComputeLevel(server, player);
        session?.Result(CMD_PASSPORT_FINEFOOD_ADD_EXP_AND_LV, player.Vip.PassportFineFood.Exp, player.Vip.PassportFineFood.Level);
    }
}
