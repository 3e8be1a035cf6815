using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>
/// The points of events, which stand in the purse among the currencies. They buy nothing, but open boxes and decide ranks. They only count
/// until the event is over.
/// </summary>
internal static class Points
{
    private static readonly int[] pointCurrencies = [Currency.FestivalPoints, Currency.SeasonLoot, Currency.OpeningPoints];

    /// <summary>Adds the points among some rewards to the purse at once. In a letter they might be claimed after the event.</summary>
    /// <returns>All other rewards.</returns>
    public static List<RewardData> CollectPoints(Character player, Session? session, List<RewardData> rewards)
    {
        foreach (var (_, currency, count) in rewards.Where(IsPoint))
        {
            player.Purse.SetAmount(currency, player.Purse.GetAmount(currency) + count);
            session?.SendResult(CMD_UPDATE_MONEY, currency, player.Purse.GetAmount(currency), 0);
        }

        return rewards.FindAll(static reward => !IsPoint(reward));
    }

    /// <summary>Removes the points of the last run of an event, so that they do not count for the new one.</summary>
    public static void ClearPoints(EventRun run, int currency)
    {
        run.Player.Purse.SetAmount(currency, 0);
        run.SendResult(CMD_UPDATE_MONEY, currency, 0, 0);
    }

    public static bool IsPoint(int currency) => pointCurrencies.Contains(currency);

    private static bool IsPoint(RewardData reward) => reward.type == Rewards.Money && IsPoint(reward.id);
}
