using Game.Save;
using Game.Ui;

namespace Screens.Tests;

public sealed class PopWindow3Tests : ScreenTest
{
    private const int Keys = 1, Gold = 3;

    [Theory]
    [InlineData(120, 50, -1, 2)]
    [InlineData(10_000, 1, -1, 99)]
    [InlineData(10_000, 250, 5, 5)]
    public void Nobody_buys_more_than_he_can_pay(int held, int price, int limit, int most)
    {
        LocalSave.Instance.CurrencyData[Gold] = held;
        var bought = 0;
        Ask(new() { mCurrencyType = Gold, PriceNum = price, BuyLimitNum = limit, OnClickCall = count => bought = count });
        Play($"expect NumInput 1\ntype NumInput 250\nexpect NumInput {most}\nclick PopWindow3/SureBtn\nrun 1");
        Assert.Equal(most, bought);
    }

    [Fact]
    public void Each_currency_of_a_price_has_to_be_there()
    {
        LocalSave.Instance.CurrencyData[Gold] = 500;
        LocalSave.Instance.CurrencyData[Keys] = 1;
        Ask(new() { mCurrTypeArray = [Gold, Keys], PriceNumArray = [100, 2] });
        var yes = WindowUI.GetView(WindowID.WindowID_PopWindow3)!.FindDeep("SureBtn")!;
        Assert.False(yes.GetComponent<ButtonCtrl>()!.Enable);
        Assert.Equal(1, yes.FindDeep("SureText")!.GetComponent<Engine.Ui.Label>()!.Text.Split("#FF0000").Length - 1);
    }

    private void Ask(PopWindow3Proxy.Transfer question)
    {
        WindowUI.CloseWindow(WindowID.WindowID_Account);
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow3, new PopWindow3Proxy(question));
        Play("run 1");
    }
}
