using Game.Save;
using Game.Ui;
using TableTool;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>What is short for a price is offered, bought, and then the price is paid.</summary>
public sealed class PurchaseTests : ScreenTest
{
    private const int Horn = 40019, Tinder = 40002, Bell = 60902, Unsold = 30101, OneKey = 1105;

    private bool isDone;

    public PurchaseTests() => ComeHome();

    [Fact]
    public void What_is_short_is_bought_first()
    {
        Me.Purse.SetAmount(Diamonds, 120);
        Pay(new(0, Horn, 1), new(1, ForgeKeys, 4), new(1, ForgeKeys, 5), new(1, Gold, 1));
        Read("Buy the rest for ");
        Assert.False(isDone);
        Play("click Button_Sure\nrun 1");
        Assert.True(isDone);
        Assert.Equal((10L, 55L), (LocalSave.Instance.OwnedCount(new(1, ForgeKeys)), LocalSave.Instance.OwnedCount(new(1, Diamonds))));
        Pay(new LocalSave.RewardData(1, ForgeKeys, 10));
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow));
    }

    [Fact]
    public void What_the_player_has_is_not_bought_again()
    {
        Me.Purse.SetAmount(Diamonds, 100);
        Me.Purse.SetAmount(PetFood, 30);
        LocalSave.Instance.CurrencyData[PetFood] = 30;
        Pay(new LocalSave.RewardData(1, PetFood, 220));
        Play("run 1\nclick Button_Sure\nrun 1");
        Assert.Equal((true, 40, 230), (isDone, Me.Purse.GetAmount(Diamonds), Me.Purse.GetAmount(PetFood)));
    }

    [Fact]
    public void What_the_act_itself_costs_is_not_spent_on_what_is_short()
    {
        Me.Purse.SetAmount(Diamonds, 50);
        LocalSave.Instance.CurrencyData[Diamonds] = 50;
        Pay(new(0, Horn, 1), new(1, Diamonds, 40));
        Read("Buy the rest for ");
        Play("click Button_Sure\nrun 1");
        Read("Still missing: ");
        Assert.Equal((false, 50), (isDone, Me.Purse.GetAmount(Diamonds)));
    }

    [Fact]
    public void Who_hears_nothing_of_a_purchase_is_not_surprised_by_the_next_one()
    {
        Me.Purse.SetAmount(Diamonds, 1200);
        LocalSave.Instance.CurrencyData[Diamonds] = 1200;
        Pay(new LocalSave.RewardData(1, ForgeKeys, 5));
        Play("run 1");
        WindowUI.GetView(WindowID.WindowID_PopWindow)!.GetComponentInChildren<PopWindowUICtrl>()!.Sure();
        LoseAnswer();
        LocalSave.Instance.base_lg.FestivalShop_Buy(OneKey, 1);
        Play("run 1");
        Assert.Equal((10, 950, false), (Me.Purse.GetAmount(ForgeKeys), Me.Purse.GetAmount(Diamonds), isDone));
    }

    [Fact]
    public void Who_lacks_what_the_snail_sells_is_led_to_him()
    {
        Pay(new LocalSave.RewardData(0, Bell, 5));
        Read("Still missing: Silver Bell x5");
        Play("click Button_Sure\nrun 1\nexpect TitleText Snail shop");
    }

    [Fact]
    public void Nothing_is_offered_that_is_not_sold()
    {
        var isRefused = false;
        LocalSave.RewardData[] costs = [new(0, Horn, 1), new(0, Unsold, 1)];
        Assert.Equal((true, false), (Purchase.CanPay(costs[..1]), Purchase.CanPay(costs)));
        Purchase.RunWhenCovered(costs, () => isDone = true, () => isRefused = true);
        Assert.Equal((false, true, false), (isDone, isRefused, WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow)));
    }

    [Fact]
    public void The_money_of_a_pack_that_stands_alone_flies_to_the_purse()
    {
        var flown = new List<CurrencyType>();
        LocalSave.Instance.Purse.PlayFly = (type, _, _, _) => flown.Add(type);
        WindowUI.ShowWindow(WindowID.WindowID_DisGiftTip, new DiscountGiftProxy(new() { PayGiftID = 1 }));
        Play("run 1\nclick mBuyBtn\nrun 1");
        Assert.Equal([CurrencyType.Diamond, CurrencyType.Key], flown.Order());
    }

    [Theory]
    [InlineData(1, 5, 7, "1105=2,1118=1")]
    [InlineData(1, 5, 24, "1105=4,1118=4")] // a fifth pack would cost more than the four single keys
    [InlineData(0, Tinder, 29, "1107=3")]
    public void A_plan_takes_the_cheapest_packs(int type, int id, int count, string plan) =>
        Assert.Equal(plan,
            string.Join(',',
                LocalSave.Instance.GetDuiHuanNeedIDDict([new(type, id, count)])
                    .OrderBy(static p => p.Key).Select(static p => $"{p.Key}={p.Value}")));

    private void Pay(params LocalSave.RewardData[] costs)
    {
        isDone = false;
        Purchase.RunWhenCovered(costs, () => isDone = true);
    }
}
