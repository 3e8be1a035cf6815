using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Screens.Home;

namespace Screens.Tests;

/// <summary>The basket of the harvest talent.</summary>
public sealed class HarvestTests : ScreenTest
{
    private const int GoldOfMinute = 3, Days = 3;

    public HarvestTests() => ComeHomeWith(static player =>
    {
        player.Progress.Level = 10;
        player.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = HarvestRules.Talent, GroupID = HarvestRules.Talent, Point = 3 });
    });

    [Fact]
    public void Gold_gathers_for_three_days_and_is_paid_once()
    {
        var gold = LocalSave.Instance.CurrencyData[Currency.Gold];
        Play("click Button_2/Button\nrun 1\nclick Button_Harvest\nrun 1");
        Read("to go");
        Play("click Button_Close\nday 6\nrun 2");
        WindowUI.ShowWindow(WindowID.WindowID_AdHarvest);
        Read($"Full! Gathered for {24 * Days}:00:00");
        Play("click AdHarvestUIPanel/Button_Harvest\nrun 2");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_AdHarvest));
        Assert.Equal(gold + Days * 1440 * GoldOfMinute, LocalSave.Instance.CurrencyData[Currency.Gold]);
        Assert.Empty(LocalSave.Instance.mHarvest.GetList());
    }

    [Fact]
    public void Gold_that_flew_into_the_purse_is_there_though_the_line_was_down()
    {
        var gold = LocalSave.Instance.CurrencyData[Currency.Gold];
        Play("day 3\nrun 2");
        WindowUI.ShowWindow(WindowID.WindowID_AdHarvest);
        Play("wait AdHarvest\nrun 1");
        LoseServer();
        Play("click AdHarvestUIPanel/Button_Harvest\nrun 1");
        IsServerThere = true;
        StartAgain();
        Play("day 3\nclick enterGameButton\nwait Main 20\nrun 2");
        Assert.True(LocalSave.Instance.CurrencyData[Currency.Gold] > gold);
    }

    [Fact]
    public void The_next_basket_shows_what_it_pays()
    {
        Play("click Button_2/Button\nrun 1\nclick Button_Harvest\nrun 1\nclick Button_Close");
        for (var (day, points) = (8, 3); day < 10; day++, points--)
        {
            LocalSave.Instance.RunData.TalentData[0].Point = Me.Run.TalentData[0].Point = points;
            Play($"day {day}\nrun 2");
            WindowUI.ShowWindow(WindowID.WindowID_AdHarvest);
            Play("wait AdHarvest\nrun 1");
            var had = LocalSave.Instance.CurrencyData[Currency.Gold];
            var shown = LocalSave.Instance.mHarvest.gold;
            Play("click AdHarvestUIPanel/Button_Harvest\nrun 2");
            Assert.Equal((day, had + shown), (day, LocalSave.Instance.CurrencyData[Currency.Gold]));
        }
    }

    [Fact]
    public void A_basket_that_was_emptied_by_a_clock_that_was_ahead_gathers_when_it_is_set_right()
    {
        Play("day 40\nrun 2");
        WindowUI.ShowWindow(WindowID.WindowID_AdHarvest);
        Play("wait AdHarvest\nrun 1\nclick AdHarvestUIPanel/Button_Harvest\nrun 1");
        StartAgain(); // on the first day
        Play("click enterGameButton\nwait Main 20\nrun 1\nday 3\nrun 1");
        Assert.True(LocalSave.Instance.mHarvest.get_can_reward());
    }

    [Fact]
    public void What_another_account_has_gathered_is_not_shown()
    {
        var basket = LocalSave.Instance.mHarvest;
        basket.startservertime -= 86400;
        basket.Refresh();
        Singletons.Get<SettingsStore>().Set("Last_Account_UserName", "somebody else");
        StartAgain();
        Play("click enterGameButton\nwait Main 20\nrun 1");
        Assert.Equal(0, LocalSave.Instance.mHarvest.gold);
    }

    [Fact]
    public void The_hero_gathers_behind_the_window()
    {
        var battle = new SceneObject("battle").AddComponent<AdHarvestBattleCtrl>();
        battle.Init();
        Play("run 5");
        Assert.InRange(GameLogic.Release.Entity.GetActiveEntityCount(), 1, 4);
        battle.DeInit();
        Play("run 1");
        Assert.Null(GameLogic.Self);
        Assert.Equal("", string.Join("\n", Errors));
    }
}
