using ClientLogic.Data;
using Engine;
using Game.Save;
using Game.Services;
using Game.Ui;
using Screens.Offers;
using Screens.Shared;
using Screens.Shop;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Whatever is on sale says what it costs and what is in it. So much is taken, and that is given.</summary>
public sealed class WareTests : ScreenTest
{
    private const int Plenty = 1_000_000, Snail = 1, Pages = 6, Kinds = 12, Cards = 3;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>Days on which other events are open.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(12)]
    [InlineData(20)]
    public void The_price_on_its_button_is_paid_and_what_it_shows_is_there(int day)
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 60;
            player.Run.SetMaxWeeks(0, 3);
            player.Run.AddWeeksInfo(0, 3);
            for (var currency = 1; currency < CurrencyHelper.CharCurrencyNum; currency++)
                player.Purse.SetAmount(currency, Plenty);
        });
        Play($"day {day}\nrun 1");
        var (wrong, bought) = (new List<string>(), 0);
        foreach (var ware in OnSale().Where(static ware => ware.CanBuy && ware.Rewards.Count > 0))
        {
            Server.Store.Run("update purse set leaves = 100");
            var (said, goods, before) = (ware.Price.Now, ware.Rewards, Wealth());
            ware.Buy();
            Agree(before);
            bought++;
            if (Told(said, goods, before, Wealth()) is var told && told != said)
                wrong.Add($"{ware.GetType().Name} '{ware.Name}' says '{said}' for {string.Join(", ", goods.Select(static thing => $"{thing.type}/{thing.id} x {thing.count}"))}: {told}");
        }

        Assert.True(wrong.Count == 0 && bought > 40, $"Of {bought}:\n{string.Join('\n', wrong)}");
    }

    /// <summary>The price as a button would say it, found out from what the player has now. Nothing else has changed.</summary>
    private static string Told(string said, IReadOnlyList<LocalSave.RewardData> goods, Dictionary<(int Type, int Id), long> before, Dictionary<(int Type, int Id), long> after)
    {
        var paid = new List<LocalSave.RewardData>();
        foreach (var thing in before.Keys.Union(after.Keys).Order())
            if (goods.Where(part => (part.type, part.id) == thing).Sum(static part => (long)part.count) - after.GetValueOrDefault(thing) + before.GetValueOrDefault(thing) is not 0 and var cost)
                paid.Add(new(thing.Type, thing.Id, (int)cost));
        return paid is [{ type: -1, count: var leaves }] ? PriceTag.Leaves(leaves) : paid.Count == 0 ? LanguageManager.Instance.GetLanguageByTID("免费") : Prices.Write(paid.OrderBy(cost => said.IndexOf(Prices.Write([cost]), StringComparison.Ordinal)));
    }

    private static IEnumerable<Ware> OnSale() =>
    [
        .. Enumerable.Range(0, Pages).SelectMany(Pack.OnPage).Select(static pack => new Pack(pack.Row) { Choice = pack.Row.RewardEx1?.FirstOrDefault()?.KeyInt ?? 0 }),
        .. Offer.Open(Enumerable.Range(0, Kinds)),
        .. Tables.FestivalShop.GetAllBeans().Where(static row => row is { BakingLevel: 0, Renown: 0, WaveDay: 0 } && row.IsOpenIn(3) && (row.CarnivalID < 0 || LocalSave.Instance.IsCarnivalOpen(row.CarnivalID))).Select(static row => new FestivalWare(row)),
        .. SnailWare.All(Snail),
        .. Enumerable.Range(0, Cards).Select(static card => MonthCard.Of(card)).OfType<MonthCard>(),
    ];

    /// <summary>Answers what is asked, until the purse has changed.</summary>
    private void Agree(Dictionary<(int Type, int Id), long> before)
    {
        for (var frames = 0; frames < 240 && Wealth().ToHashSet().SetEquals(before); frames++)
        {
            Singletons.Get<GameLoop>().Frame();
            foreach (var window in (WindowID[])[WindowID_PopWindow, WindowID_PopWindow3, WindowID_BuyGoldSure])
                if (frames % 20 == 19 && WindowUI.IsWindowOpened(window))
                    (WindowUI.GetView(window)!.FindDeep("Button_Sure") ?? WindowUI.GetView(window)!.FindDeep("SureBtn"))?.GetComponent<ButtonCtrl>()?.onClick?.Invoke();
        }

        Singletons.Get<GameLoop>().Frame();
        foreach (var window in WindowUI.mAllList.Where(static window => window != WindowID_Main).ToArray())
            WindowUI.CloseWindow(window);
    }

    /// <summary>All that the player has; leaves are of a type of their own.</summary>
    private Dictionary<(int Type, int Id), long> Wealth()
    {
        var things = Me.Bag.GetItemList().Where(static thing => thing.IsValid()).GroupBy(static thing => (0, (int)thing.ItemID)).ToDictionary(static same => same.Key, static same => same.Sum(static thing => (long)thing.StackCount));
        for (var currency = 1; currency < CurrencyHelper.CharCurrencyNum; currency++)
            things[(1, currency)] = Me.Purse.GetAmount(currency);
        things[(-1, 0)] = Server.Store.Find<long>("select leaves from purse");
        return things;
    }
}
