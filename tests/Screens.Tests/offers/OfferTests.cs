using ClientLogic.GameCommon;
using Game.Save;
using Game.Ui;
using Screens.Shared;

namespace Screens.Tests;

/// <summary>Offers come up by themselves and are bought in their windows.</summary>
public sealed class OfferTests : ScreenTest
{
    private const int BetterBoots = 102, BigKey = 103;

    private static LocalSave Save => LocalSave.Instance;

    [Fact]
    public void Who_comes_far_is_offered_something_and_buys_it_once()
    {
        ComeHomeWith(static character => character.Progress.Level = 14);
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_ForwardGift2));
        var keys = Save.CurrencyData[Currency.SmallDraws];
        Play("click ToggleParent[1]/mGiftBtn\nexpect GiftNameText Better Boots\nclick mCard/mBuyBtn\nclick Button_Sure\nrun 3");
        Assert.Equal((keys + 1, 0, false), (Save.CurrencyData[Currency.SmallDraws], Offer.Of(BetterBoots)!.Left, Offer.Of(BetterBoots)!.CanBuy));
        Offer.Of(BetterBoots)!.Buy();
        Play("run 1");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow));
    }

    [Fact]
    public void Who_is_short_of_diamonds_is_led_to_where_they_are_sold()
    {
        ComeHomeWith(static character => character.Progress.Level = 14);
        Offer.Of(BigKey)!.Buy(static () => WindowUI.CloseWindow(WindowID.WindowID_ForwardGift2));
        Play("click Button_Sure\nrun 1\nexpect-visible ShopOneDiamond");
        Assert.Equal(1, Offer.Of(BigKey)!.Left);
    }
}
