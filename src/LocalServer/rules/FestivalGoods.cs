using static ClientLogic.GameCommon.Currency;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>What both great festivals swap is found in four places while one of them lasts.</summary>
internal static class FestivalGoods
{
    private const int LongerEvery = 10; // rooms

    /// <summary>Some paper lies in every room; of an endless run, the further the longer the string.</summary>
    public static IEnumerable<RewardData> InRoom(Character player, bool isEndless, int room) =>
        Found(player, (KitePaper, 1), (KiteString, isEndless && room % LongerEvery == 0 ? room / LongerEvery : 0));

    /// <summary>Hunters never come home without bamboo.</summary>
    public static IEnumerable<RewardData> OfHunt(Character player, int hours) => Found(player, (KiteBamboo, 1 + hours));

    public static IEnumerable<RewardData> OfWishes(Character player, int wishes) => Found(player, (KiteString, wishes));

    private static IEnumerable<RewardData> Found(Character player, params (int Money, int Count)[] goods)
    {
        if (!player.Events.IsOpen(GameEvent.Kites) && !player.Events.IsOpen(GameEvent.Drums))
            return [];
        return goods.Where(static entry => entry.Count > 0)
            .Select(static entry => new RewardData(Rewards.Money, entry.Money, entry.Count));
    }
}
