using Game.Save;

namespace Screens.Tests;

public sealed class FirstGiftTests : ScreenTest
{
    [Fact]
    public void The_gift_of_the_day_waits_on_the_first_day_too()
    {
        ComeHome();
        Play("open FirstCharge\nrun 1\nexpect Text_Charge Go");
    }

    [Fact]
    public void The_tribe_leads_to_both_and_the_badge_goes_with_the_free_pack()
    {
        ComeHomeWith(static character => character.Progress.Level = 6);
        Assert.True(LocalSave.Instance.HaveDiscountRed());
        Play("click Button_0/Button\nrun 1\nclick FirstChargeBtn/Press\nwait FirstChargeNew\nrun 1\nback\nrun 1\nclick DiscountBtn/Press\nrun 1\nclick Cells[0]/mBuyBtn\nrun 3");
        Assert.False(LocalSave.Instance.HaveDiscountRed());
    }
}
