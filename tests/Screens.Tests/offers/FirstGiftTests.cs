namespace Screens.Tests;

public sealed class FirstGiftTests : ScreenTest
{
    [Fact]
    public void The_gift_of_the_day_waits_on_the_first_day_too()
    {
        ComeHome();
        Play("open FirstCharge\nrun 1\nexpect Text_Charge Go");
    }
}
