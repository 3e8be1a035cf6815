using Game.App;
using Game.Save;
using Game.Ui;

namespace Screens.Tests;

public sealed class FirstGiftTests : ScreenTest
{
    [Fact]
    public void The_gift_of_the_day_waits_on_the_first_day_too()
    {
        ComeHome();
        Play("open FirstCharge\nrun 1\nexpect Text_Charge Go");
    }

    /// <summary>He has reached all levels at which it is offered.</summary>
    [Fact]
    public void Who_closes_the_offer_is_left_alone()
    {
        ComeHomeWith(static character =>
        {
            character.Progress.Level = 19;
            foreach (var house in character.Buildings.List.AsSpan())
                house.Level = 1;
        });
        WaitingOffers.Instance.QuietUntil = 0;
        Offer();
        Play("wait FirstChargeNew\nrun 1\nclick mCloseBtn\nrun 1");
        Offer();
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_FirstChargeNew));

        static void Offer() => Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
    }

    [Fact]
    public void The_tribe_leads_to_both_and_the_badge_goes_with_the_free_pack()
    {
        ComeHomeWith(static character => character.Progress.Level = 6);
        Assert.True(LocalSave.Instance.HaveDiscountRed());
        Play("click Button_0/Button\nrun 1\nclick FirstChargeBtn/Press\nwait FirstChargeNew\nrun 1\nback\nrun 1\nclick OffersBtn/Press\nrun 0.5\nclick DiscountBtn/Press\nrun 1\nclick Cells[0]/mBuyBtn\nrun 3");
        Assert.False(LocalSave.Instance.HaveDiscountRed());
    }
}
