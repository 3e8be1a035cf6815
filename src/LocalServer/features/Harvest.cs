using Game.Save;

namespace LocalServer;

/// <summary>The harvest talent hangs up a basket, into which gold falls. It can be emptied after an hour.</summary>
internal static class Harvest
{
    public static void Empty(Request r)
    {
        var (points, memory, now) = (HarvestRules.PointsOf(r.Player.Run), r.Player.Memory, (uint)r.Server.Now);
        if (points < 1)
            throw new Refusal(RefusalCode.Closed, "there is no basket");
        if (memory.Harvested > 0)
        {
            var minutes = ((long)now - memory.Harvested) / 60; // clocks can be set back
            if (minutes < HarvestRules.LeastMinutes)
                throw new Refusal(RefusalCode.TooEarly, "the basket is not full yet");
            r.Earn(Currency.Gold, HarvestRules.Gold(r.Server.Rules, points, minutes));
        }

        memory.Harvested = now;
    }
}
