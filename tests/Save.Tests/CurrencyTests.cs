using System.Numerics;
using Engine;
using Game.Save;
using TableTool;

namespace Save.Tests;

/// <summary>The server decides what the player owns; the screen follows when the icons have landed.</summary>
public sealed class CurrencyTests : SaveTest
{
    private readonly List<(CurrencyType, int, bool)> flown = [];

    [Fact]
    public void Diamonds_fly_together_and_others_wait_for_their_turn()
    {
        Player.Purse.PlayFly = (type, count, _, isReward) => flown.Add((type, count, isReward));
        Player.CurrencyData[2] = 500;
        Player.InitCurrencyData(-1);
        Player.AddFlyCurrency(new(3, "50", Vector3.Zero));
        Player.AddFlyCurrency(new(2, "10", Vector3.Zero));
        Player.AddFlyCurrency(new(2, "20+5+x+0", Vector3.Zero));

        Player.CurrencyData[2] = 490;
        Player.InitCurrencyData(2, isGain: false);
        Assert.Equal((490L, 0), (Player.GetShowDiamond(), flown.Count));
        Player.CurrencyData[2] = 500;
        Player.InitCurrencyData(2, isGain: false);

        Player.CurrencyData[2] = 535;
        Player.InitCurrencyData(2);
        Assert.Equal([(CurrencyType.Diamond, 10, false), (CurrencyType.Diamond, 20, false), (CurrencyType.Diamond, 5, true)], flown);
        Assert.Equal((535, 500), (Player.GetDiamond(), Player.GetShowDiamond()));
        Player.Modify_ShowDiamond(30);
        Player.Modify_ShowDiamond(30);
        Assert.Equal(535, Player.GetShowDiamond());

        Player.CurrencyData[8] = 9;
        Player.InitCurrencyData(8);
        Assert.Equal(9, Player.userInfo.Show_ForgeKey);
        Player.CurrencyData[3] = 150;
        Player.InitCurrencyData(3);
        Assert.Equal((CurrencyType.Gold, 50, false), flown[^1]);
    }

    [Theory]
    [InlineData(28, 28)]
    [InlineData(31, 28, 3)]
    public void A_bonus_flies_as_the_server_has_paid_it(int paid, params int[] pieces)
    {
        Player.Purse.PlayFly = (type, count, _, isReward) => flown.Add((type, count, isReward));
        Player.Purse.AwaitGain(new(8, "28", Vector3.Zero) { HasBonus = true });
        Player.CurrencyData[8] += paid;
        Player.InitCurrencyData(8);
        Assert.Equal(pieces, flown.Select(static gain => gain.Item2));
    }

    [Fact]
    public void What_a_run_has_brought_is_shown_when_it_has_flown_home_and_counts_once()
    {
        Player.Purse.PlayFly = (type, count, _, isReward) => flown.Add((type, count, isReward));
        Player.CurrencyData[3] = 150;
        Player.InitCurrencyData(-1);
        Player.Purse.BringHome([LocalSave.RewardData.OfItem(10001, 1), LocalSave.RewardData.OfCurrency(3, 50), LocalSave.RewardData.OfCurrency(11, 9)]);
        Assert.Equal([(CurrencyType.Gold, 50, false)], flown);
        Assert.Equal((150, 100), (Player.GetGold(), Player.userInfo.Show_Gold));
        Player.Purse.Land(3, 50);
        Assert.Equal((150, 150), (Player.GetGold(), Player.userInfo.Show_Gold));
    }

    [Fact]
    public void Without_a_bar_on_the_screen_the_amounts_show_at_once()
    {
        Player.AddFlyCurrency(new(3, "50", Vector3.Zero));
        Player.CurrencyData[3] = 150;
        Player.InitCurrencyData(3);
        Assert.Equal((150, 150), (Player.GetGold(), Player.userInfo.Show_Gold));
    }

    [Fact]
    public void An_icon_that_never_lands_leaves_no_wrong_amount()
    {
        Player.Purse.PlayFly = static (_, _, _, _) => { };
        Player.AddFlyCurrency(new(3, "50", Vector3.Zero));
        Player.CurrencyData[3] = 150;
        Player.InitCurrencyData(3);
        Assert.Equal((150, 100), (Player.GetGold(), Player.userInfo.Show_Gold));
        Frames((int)(Wallet.MaxFlightSeconds / GameTime.FrameSeconds) + 1);
        Assert.Equal(150, Player.userInfo.Show_Gold);
    }

    [Fact]
    public void Stamina_stops_at_what_refills_unless_it_is_a_gift()
    {
        var most = Game.App.GameConfig.GetMaxKeyCount(false);
        Player.userInfo.Key = most - 2;
        Player.Modify_Key(5, replace: false, update: true);
        Assert.Equal(most, Player.userInfo.Key);
        Player.Modify_Key(5, replace: true, update: false);
        Assert.Equal(most + 5, Player.userInfo.Key);
    }

    [Theory]
    [InlineData(999, 1, "999")]
    [InlineData(1000, 1, "1K")]
    [InlineData(999_999, 1, "999.9K")]
    [InlineData(1_234_567, 1, "1.2M")]
    [InlineData(1_999, 2, "1.99K")]
    [InlineData(999_999_999, 2, "999.99M")]
    [InlineData(2_000_000_000, 1, "2B")]
    [InlineData(-5000, 1, "-5000")]
    public void Large_amounts_are_cut_short(int amount, int decimals, string shown) =>
        Assert.Equal(shown, Player.GetGoldNumStr(amount, decimals));
}
