using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>
/// What events count in the purse. It buys nothing: it opens boxes and wins places, and only in the run in which it was earned.
/// </summary>
internal static class Points
{
    private static readonly int[] all = [Currency.FestivalPoints, Currency.SeasonLoot, Currency.OpeningPoints];

    /// <summary>They count at once. In a letter they would wait for the next run.</summary>
    /// <returns>All other things.</returns>
    public static List<RewardData> Count(Character player, Session? session, List<RewardData> goods)
    {
        foreach (var (_, points, count) in goods.Where(IsPoint))
        {
            player.Purse.SetAmount(points, player.Purse.GetAmount(points) + count);
            session?.Result(CMD_UPDATE_MONEY, points, player.Purse.GetAmount(points), 0);
        }

        return goods.FindAll(static reward => !IsPoint(reward));
    }

    /// <summary>Takes back the points of the last run, so that none stand in the list of this one.</summary>
    public static void Forget(EventRun run, int points)
    {
        run.Player.Purse.SetAmount(points, 0);
        run.Tell(CMD_UPDATE_MONEY, points, 0, 0);
    }

    public static bool IsPoint(int currency) => all.Contains(currency);

    private static bool IsPoint(RewardData reward) => reward.type == Rewards.Money && IsPoint(reward.id);
}
