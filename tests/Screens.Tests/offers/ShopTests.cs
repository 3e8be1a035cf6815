using Game.Save;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>The shop of the home screen.</summary>
public sealed class ShopTests : ScreenTest
{
    [Fact]
    public void Diamonds_are_bought_for_leaves_and_gold_for_diamonds()
    {
        ComeHome();
        Play("""
            click Button_4/Button
            run 1.5
            drag mScrollRect 0 400
            run 1
            expect diamondparent[0]/Text_Count 25
            click diamondparent[0]/Button_Get
            run 0.7
            click Button_Sure
            run 1
            click Button_Sure
            run 1
            """);
        Assert.Equal(135, LocalSave.Instance.CurrencyData[Diamonds]);
        Play("""
            drag mScrollRect 0 400
            run 2
            click goldparent[0]/Button_Get
            run 0.7
            click Button_Sure
            run 1
            """);
        Assert.Equal((115, 1100), (LocalSave.Instance.CurrencyData[Diamonds], LocalSave.Instance.CurrencyData[Gold]));
    }
}
