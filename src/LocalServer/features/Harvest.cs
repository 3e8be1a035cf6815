using Game.Save;

namespace LocalServer;

/// <summary>The basket of the harvest talent. Gold falls into it, and the player can empty it after an hour.</summary>
internal static class Harvest
{
    /// <summary>Starts the basket, if the player has just learned the talent.</summary>
    public static void StartBasket(GameServer server, Character player)
    {
        if (player.Memory.Harvested == 0 && HarvestRules.PointsOf(player.Run) > 0)
            player.Memory.Harvested = server.Now;
    }

    public static void Empty(Request request)
    {
        var points = HarvestRules.PointsOf(request.Player.Run);
        var memory = request.Player.Memory;
        var now = (uint)request.Server.Now;
        if (points < 1)
            throw new Refusal(RefusalCode.Closed, "there is no basket");
        if (memory.Harvested > 0)
        {
            var minutes = ((long)now - memory.Harvested) / 60; // clocks can be set back
            if (minutes < HarvestRules.MinMinutes)
                throw new Refusal(RefusalCode.TooEarly, "the basket is not full yet");
            request.Credit(Currency.Gold, HarvestRules.Gold(request.Server.Rules, points, minutes));
            request.Count(Deed.Harvest);
        }

        memory.Harvested = now;
    }
}
