using ClientLogic.Common.ConfigBase;
using Game.Save;
using TableTool;
using static Game.Save.LocalSave;

namespace Tables.Tests;

/// <summary>Nothing is sold for more than it is worth. All is counted in diamonds.</summary>
public sealed class WorthTests : TableTest
{
    private const int Item = 0, Currency = 1, Leaves = 0, Diamonds = 2, Gold = 3, Snail = 1, Pieces = 0, PetPieces = 3, Looks = 9;

    /// <summary>What a market leaf buys at least.</summary>
    private const double Leaf = 20;

    /// <summary>The goods of an event, where no other worth stands below.</summary>
    private const double EventGood = 2;

    private static readonly Dictionary<int, double> money = new()
    {
        [Leaves] = Leaf, [1] = 3, [Diamonds] = 1, [Gold] = 0.02, [4] = 60, [5] = 200, [8] = 5, [9] = 5, [10] = 0.3,
        [12] = 20, [16] = 0.15, [23] = 1, [26] = 140, [29] = 20, [34] = 30, [42] = 1,
    };

    /// <summary>What the snail never sells.</summary>
    private static readonly Dictionary<int, double> rareThings = new()
    {
        [40006] = 60, [40011] = 30, [40013] = 100, [40014] = 4, [40015] = 20, [40016] = 6,
        [60905] = 60, [70008] = 200, [70014] = 30, [71001] = 30, [71002] = 100,
    };

    /// <summary>Wings, frames, portraits and blessings, by the beginning of their numbers.</summary>
    private static readonly Dictionary<int, double> adornments = new() { [81] = 400, [82] = 120, [83] = 150, [86] = 150 };

    /// <summary>By quality.</summary>
    private static readonly double[] petPieces = [0, 0, 0, 4, 10, 30, 60],
        pieces = [0, 10, 20, 40, 160, 300, 600], looks = [0, 0, 0, 0, 600, 900, 1500];

    /// <summary>Each shop with what a row of it costs and gives.</summary>
    private static readonly (string Table, Func<RowData, IEnumerable<RewardData>> Price, Func<RowData, IEnumerable<RewardData>> Goods)[] shops =
    [
        ("Shop", static row => [new(Currency, row.GetInt("Currency", 0), row.GetInt("DiscountPrice", 0))],
            static row => [new(Item, row.GetInt("ItemID", 0), row.GetInt("StackNum", 0))]),
        ("Shop_MysticShop", static row => [new(Currency, row.GetInt("PriceType", 0), row.GetInt("Price", 0))],
            static row => [new(row.GetInt("ProductType", 0) == 1 ? Currency : Item,
                row.GetInt("ProductId", 0), row.GetInt("ProductNum", 0))]),
        ("Shop_Shop", static row => [new(Currency, row.GetInt("PriceType", 0),
            Math.Max((int)row.GetFloat("RealPrice", 0), row.GetDBCList("OtherPrice")?.Max(static price => price.IntValue) ?? 0))],
            SoldAlways),
        ("FestivalShop", static row => row.GetDBCList("ConsumeSet").Costs(), static row => row.GetDBCList("RewardList").Rewards()),
        ("PayGift", static row => [.. row.GetDBCList("Cost").Costs(), new(Currency, Leaves, (int)row.GetFloat("Price", 0))],
            static row => row.GetDBCList("Reward1").Rewards()),
        ("PreciseGift", static row => [.. row.GetDBCList("Cost").Costs(), new(Currency, Leaves, (int)row.GetFloat("Price", 0))],
            static row => row.GetDBCList("Reward").Rewards()),
    ];

    /// <summary>Where offers lie side by side: in rows with the same shelf. The last column tells how often a player can buy them.</summary>
    private static readonly (string Table, string Shelf, string Limit)[] shelves =
        [("PayGift", "Type", "LimitCount"), ("PreciseGift", "ShowType", "LimitCount"), ("FestivalShop", "ShopType", "RoleBuyLimit")];

    [Fact]
    public void No_pack_and_no_row_of_a_shop_gives_less_than_its_price()
    {
        Start();
        var dear = from shop in shops
                   from row in Store.GetTable(shop.Table)!.AllData
                   let goods = shop.Goods(row).ToList()
                   where goods.Count > 0
                   let price = shop.Price(row).Sum(Worth)
                   let worth = goods.Sum(Worth)
                   where worth < price
                   select $"{shop.Table} {row.Key} costs {price:F0} and gives {worth:F0}";
        Assert.Equal("", string.Join('\n', dear));
    }

    [Fact]
    public void Nothing_is_sold_for_less_than_it_brings_when_it_is_taken_apart()
    {
        Start();
        var cheap = from shop in shops
                    from row in Store.GetTable(shop.Table)!.AllData
                    from price in shop.Price(row)
                    where price.type == Currency && price.count > 0
                    let parts = shop.Goods(row).Where(static good => good.type == Item)
                        .Sum(good => good.count * Models.Equip_equip.GetBeanById(good.id)?.DecomposeMoney.GetValueOrDefault(price.id) ?? 0)
                    where parts >= price.count
                    select $"{shop.Table} {row.Key} costs {price.count} of {price.id}, and its parts bring {parts}";
        Assert.Equal("", string.Join('\n', cheap));
    }

    [Fact]
    public void Nothing_lies_beside_what_gives_more_for_the_same_price()
    {
        Start();
        var regretted = from shelf in shelves
                        let shop = Array.Find(shops, shop => shop.Table == shelf.Table)
                        from row in Store.GetTable(shelf.Table)!.AllData
                        let price = shop.Price(row).Where(static cost => cost.count > 0).ToList()
                        where price.Count > 0
                        let offer = (row.Key, Price: price, Goods: shop.Goods(row).ToList(), Limit: row.GetInt(shelf.Limit, -1))
                        group offer by (shelf.Table, row.GetInt(shelf.Shelf, -1)) into offers
                        from dear in offers
                        from cheap in offers
                        let affordable = (int)cheap.Price.Min(cost => CountOf(cost, dear.Price) / cost.count)
                        let times = cheap.Limit > 0 ? Math.Min(cheap.Limit, affordable) : affordable
                        let goods = cheap.Goods.ConvertAll(good => good.Times(times))
                        let price = cheap.Price.ConvertAll(cost => cost.Times(times))
                        where times > 0 && Holds(goods, dear.Goods) && !(Holds(dear.Goods, goods) && Holds(price, dear.Price))
                        select $"{offers.Key.Table} {dear.Key} gives less than {times} times {cheap.Key}";
        Assert.Equal("", string.Join('\n', regretted));
    }

    [Theory]
    [InlineData("LotteryNormalBox", 4)]
    [InlineData("LotterySilverBox", 5)]
    public void Keys_cost_as_much_as_what_they_open(string chestTable, int key)
    {
        Start();
        var chest = Store.GetTable(chestTable)!.AllData[0];
        long[] draws = [chest.GetDBCList("Price1")![0].IntArray![0], chest.GetDBCList("Price5")![0].IntValue];
        var keys = from offer in Models.FestivalShop.GetAllBeans()
                   where offer.ShopType == FestivalShop.MaterialShop
                   let count = CountOf(new(Currency, key), offer.RewardList.Rewards())
                   where count > 0
                   orderby count
                   select CountOf(new(Currency, Diamonds), offer.ConsumeSet.Costs());
        Assert.Equal(draws, keys);
    }

    [Fact]
    public void Who_does_all_tasks_of_a_season_can_buy_all_that_its_stall_sells()
    {
        Start();
        foreach (var (season, tasks) in SeasonEdition.All.Zip([Models.QuestActivity, Models.QuestActivity2]))
        {
            var days = Models.EventCalendar.GetBeanById(season.Play)!.Days;
            var medals = tasks.GetAllBeans().SelectMany(task => task.RewardList.Rewards().Select(gift => gift.Times(TimesDone(task, days)))).ToList();
            var prices = Models.FestivalShop.GetAllBeans()
                .Where(offer => offer.ShopType == season.ExchangeShop || offer.ShopType == season.BlessingShop)
                .SelectMany(static offer => offer.ConsumeSet.Costs().Select(cost => cost.Times(offer.RoleBuyLimit))).ToList();
            Assert.NotEmpty(prices);
            Assert.All(prices, price => Assert.InRange(CountOf(price, prices), 1, CountOf(price, medals)));
        }

        static int TimesDone(EventQuest task, int days) => task.Type switch
        {
            SeasonEdition.DailyTask => days,
            SeasonEdition.WeeklyTask => (days + 6) / 7,
            _ => 1,
        };
    }

    private static bool Holds(List<RewardData> all, List<RewardData> part) =>
        part.TrueForAll(thing => CountOf(thing, all) >= CountOf(thing, part));

    private static long CountOf(RewardData kind, List<RewardData> things) =>
        things.Where(thing => thing.type == kind.type && thing.id == kind.id).Sum(static thing => (long)thing.count);

    /// <summary>Currencies, and cards that give something for some days. Passes have tables of their own.</summary>
    private static IEnumerable<RewardData> SoldAlways(RowData row)
    {
        var kind = row.GetInt("ProductType", 0);
        var number = row.GetInt("ProductNum", 0);
        return kind switch
        {
            1 or 12 => [new(Currency, row.GetInt("ProductId", 0), number)],
            2 or 3 or 13 =>
                [
                    .. row.GetDBCList("FirstReward").Rewards(),
                    .. row.GetDBCList("SignRewardSet").Rewards().Select(gift => gift with { count = gift.count * number }),
                ],
            _ => [],
        };
    }

    private double Worth(RewardData reward) =>
        reward.count * (reward.type == Currency ? money.GetValueOrDefault(reward.id, EventGood) : Worth(reward.id));

    private double Worth(int item)
    {
        if (rareThings.TryGetValue(item, out var worth) || adornments.TryGetValue(item / 1000, out worth))
            return worth;
        if (Store.GetTable("Shop")!.AllData.Find(row => row.GetInt("ItemID", 0) == item && row.GetInt("ShopType", 0) == Snail) is { } offer)
            return offer.GetInt("Price", 0) * money[offer.GetInt("Currency", 0)] / offer.GetInt("StackNum", 1);
        return Models.Equip_equip.GetBeanById(item) switch
        {
            { PropType: PetPieces } piece => petPieces[piece.Quality],
            { PropType: Looks } look => looks[look.Quality],
            { PropType: Pieces } piece => pieces[piece.Quality],
            _ => 0,
        };
    }
}
