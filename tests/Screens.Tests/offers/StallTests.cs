using Com.Define;
using Game.Save;
using Game.Ui;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>What others sell for money costs leaves.</summary>
public sealed class StallTests : ScreenTest
{
    private const int DiamondPack = 3, DiamondHeap = 5, PassCard = 204;

    public StallTests() => ComeHome();

    private static LocalSave Save => LocalSave.Instance;

    [Fact]
    public void Only_an_order_for_most_of_the_leaves_is_asked_about()
    {
        var before = Save.CurrencyData[Diamonds];
        Order(DiamondHeap);
        Read("30. Your leaves: 30");
        Play("click Button_Refuse\nrun 1");
        Assert.Equal(before, Save.CurrencyData[Diamonds]);
        Order(DiamondPack);
        Play("run 1.5");
        Assert.Equal(before + 225, Save.CurrencyData[Diamonds]);
        WindowUI.CloseWindow(WindowID.WindowID_PopWindow);
        Order(PassCard);
        Read("Tomorrow brings 7 more");
    }

    [Fact]
    public void An_offer_opens_with_the_level_that_it_waits_for()
    {
        const int atLevel6 = 101;
        var character = Me;
        character.Progress.Level = 6;
        Server.Characters.NoteChanges(character);
        LocalSave.Model.Level = 6;
        Assert.Empty(Save.GetPreciseIDList(1, false));
        Save.PreciseGiftActive("[主角等级]", 6);
        Play("run 1");
        Assert.Equal([atLevel6], Save.GetPreciseIDList(1, false));
        Assert.InRange(Save.PreciseGiftLeftTime(), 86_000, 86_400);
        Save.PreciseGiftActive("[主角等级]", 6);
        Play("day 2\nrun 1");
        Assert.Equal((0, -1), (Save.GetPreciseIDList(1, false).Count, Save.PreciseGiftLeftTime()));
    }

    [Fact]
    public void A_card_pays_at_once_and_then_each_day_once()
    {
        var before = Save.CurrencyData[Diamonds];
        Play("open 110\nrun 1\nclick Cards[0]/mBuyBtn\nrun 0.5\nclick mCard/mBuyBtn\nrun 2");
        Assert.Equal(before + 60, Save.CurrencyData[Diamonds]);
        Play("click mCard/mBuyBtn\nrun 1\nexpect mCard/PriceText Claimed");
        Assert.Equal(before + 80, Save.CurrencyData[Diamonds]);
        Play("back\nrun 0.5\nexpect-visible Cards[1]/mBuyBtn\nday 2\nrun 1\nclick Cards[0]/mBuyBtn\nrun 0.5\nexpect mCard/PriceText Claim");
    }

    private static void Order(int product)
    {
        Save.OnCharge(product, (int)UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE);
        Run(60);
    }
}
