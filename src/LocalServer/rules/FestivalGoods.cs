using static ClientLogic.GameCommon.Currency;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The goods that both great festivals trade in. Players find them only while one of the festivals is open.</summary>
internal static class FestivalGoods
{
    private const int RoomsPerString = 10;
    private const int HuntSecondsPerBamboo = 50 * 60;

    /// <summary>A room always has paper. In an endless run every tenth room also has string, and later rooms have more of it.</summary>
    public static IEnumerable<RewardData> InRoom(Character player, bool isEndless, int room) =>
        GoodsDuringFestival(player, (KitePaper, 1), (KiteString, isEndless && room % RoomsPerString == 0 ? room / RoomsPerString : 0));

    public static IEnumerable<RewardData> OfHunt(Character player, int seconds) =>
        GoodsDuringFestival(player, (KiteBamboo, player.DivideFairly(seconds, HuntSecondsPerBamboo)));

    public static IEnumerable<RewardData> OfWishes(Character player, int wishes) => GoodsDuringFestival(player, (KiteString, wishes));

    private static IEnumerable<RewardData> GoodsDuringFestival(Character player, params (int Money, int Count)[] currencies)
    {
        if (!player.Events.IsOpen(GameEvent.Kites) && !player.Events.IsOpen(GameEvent.Drums))
            return [];
        return currencies.Where(static entry => entry.Count > 0)
            .Select(static entry => new RewardData(Rewards.Money, entry.Money, entry.Count));
    }
}
