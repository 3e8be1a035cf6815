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

    /// <summary>
    /// Tells the client at the log-in since when the basket gathers. The client also notes it, but its note may be lost, or come from a
    /// clock that was ahead.
    /// </summary>
    public static void PrepareEntry(GameServer server, Character player)
    {
        StartBasket(server, player);
        player.Settings.CustomData[PlayerSlot.BasketSince] = (int)player.Memory.Harvested;
    }

    public static void Empty(Request request)
    {
        if (HarvestRules.PointsOf(request.Player.Run) < 1)
            throw new Refusal(RefusalCode.Closed, "there is no basket");
        if (MinutesSinceEmptied(request) < HarvestRules.MinMinutes)
            throw new Refusal(RefusalCode.TooEarly, "the basket is not full yet");
        request.Credit(Currency.Gold, GoldIn(request));
        request.Player.Memory.Harvested = request.Server.Now;
        request.Count(Deed.Harvest);
    }

    /// <summary>
    /// Pays what has gathered so far, before the talent loses a point. The whole time counts by the points that it has when the basket is
    /// emptied, so the gold would be lost otherwise.
    /// </summary>
    public static void PayEarly(Request request)
    {
        if (HarvestRules.PointsOf(request.Player.Run) < 1)
            return;
        if (GoldIn(request) is > 0 and var gold)
            request.Credit(Currency.Gold, gold, Rewards.ShownAsMessage);
        request.Player.Memory.Harvested = request.Server.Now;
    }

    private static int GoldIn(Request request) =>
        HarvestRules.Gold(request.Server.Rules, HarvestRules.PointsOf(request.Player.Run), MinutesSinceEmptied(request));

    private static long MinutesSinceEmptied(Request request) =>
        Math.Max(0, (long)request.Server.Now - request.Player.Memory.Harvested) / 60; // clocks can be set back
}
