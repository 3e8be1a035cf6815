using TableTool;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The goods of some events are of no use after them. What is left turns into gold, which comes by letter.</summary>
internal static class Leftovers
{
    /// <param name="rest">What the player has not claimed in time. Such goods in it are worth gold, too.</param>
    /// <returns>What remains of that.</returns>
    public static List<RewardData> Swap(EventRun run, List<RewardData> rest)
    {
        var gold = 0;
        foreach (var (type, id, price) in (run.Server.Rules.EventCalendar.GetBeanById(run.Event)?.Leftovers).Costs())
        {
            gold += price * (rest.Where(IsMeant).Sum(static thing => thing.count) + TakeAll(run, type, id));
            rest.RemoveAll(IsMeant);

            bool IsMeant(RewardData thing) => (thing.type, thing.id) == (type, id);
        }

        if (gold > 0)
            Letters.SwapLeftovers(run, gold);
        return rest;
    }

    private static int TakeAll(EventRun run, int type, int id)
    {
        if (type == Rewards.Item)
            return Goods.TakeAll(run.Player, run.Session, id);
        var amount = run.Player.Purse.GetAmount(id);
        if (amount < 1)
            return 0;
        run.Player.Purse.SetAmount(id, 0);
        run.Tell(CMD_UPDATE_MONEY, id, 0, 0);
        return amount;
    }
}
