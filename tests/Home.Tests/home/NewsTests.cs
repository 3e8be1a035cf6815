using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>What begins beyond the edge of the island tells of itself once, and is found beside it while it has gifts, else in the menu.</summary>
public sealed class NewsTests : TradeTest
{
    private const int Lookout = 1, Square = 14;

    [Theory]
    [InlineData(7, WindowID_SaiJiEnterUI, "SeasonBtn", WindowID_SaiJiUI)]
    [InlineData(21, WindowID_NewSaiJiEnterUI, "SeasonBtn", WindowID_NewSaiJiUI)]
    [InlineData(11, WindowID_PopWindow, "DefenceBtn", WindowID_BuLuoUI)]
    public void A_season_and_a_defence_are_found_from_the_home_page(int day, WindowID news, string button, WindowID hub)
    {
        ComeHomeWith(player =>
        {
            player.Progress.Level = 20;
            player.Buildings.List[player.Buildings.List.Find(new() { BuildType = button == "SeasonBtn" ? Square : Lookout })].Level = 1;
        });
        Play($"day {day}\nrun 1");
        foreach (var isNew in (bool[])[true, false])
        {
            WaitingOffers.Instance.QuietUntil = 0;
            ComeBack();
            Assert.Equal(isNew, WindowUI.IsWindowOpened(news));
            CloseAllBut(WindowID_Main);
        }

        if (!Singletons.Get<Scene>().Objects.Any(node => node.Name == button && node.ActiveInHierarchy))
            Play("click FunctionBtn\nrun 0.5");
        Play($"click {button}/Press\nrun 1");
        Assert.True(WindowUI.IsWindowOpened(hub));
    }

    [Fact]
    public void A_button_that_has_come_beside_the_map_stays_there_for_the_day()
    {
        ComeHomeWith(static player => player.Progress.Level = 20);
        Play("day 12\nrun 1");
        var places = new List<string> { Place() };
        Play("open KaiFuActivityUI\nrun 1\nclick GiftParent[0]/mBuyBtn\nrun 2\nback\nrun 1"); // all that has waited there
        places.Add(Place());
        Play("day 13\nrun 1");
        places.Add(Place());
        Assert.Equal(["Events", "Events", "FunctionGrid"], places);

        string Place()
        {
            ComeBack();
            return Singletons.Get<Scene>().Objects.Single(static node => node.Name == "KaiFuBtn").Transform.Parent!.SceneObject.Name;
        }
    }

    [Theory]
    [InlineData("Pen_Btn")]
    [InlineData("Hunt_Btn")]
    public void Who_comes_out_of_a_house_finds_the_way_to_the_adventure_again(string house)
    {
        ComeHomeWith(static player => Presses.Players.Grow(player, journeys: 2, money: 0));
        CloseAllBut(WindowID_Main);
        Play($"click FunctionBtn\nrun 0.5\nclick {house}/Press\nrun 1\nback\nrun 1\nclick FirstWay\nrun 1");
        Assert.Equal(2, LocalSave.Instance.MainUICurrPage);
    }

    [Fact]
    public void What_is_free_greets_the_player_before_any_offer_and_one_offer_is_enough_for_a_while()
    {
        ComeHomeWith(static player => player.Progress.Level = 20);
        Play("day 5\nrun 1"); // other events are on, too
        WaitingOffers.Instance.QuietUntil = 0;
        var offer = Milestone();
        foreach (var window in (WindowID[])[WindowID_BlessingUI, WindowID_LimitNewGiftUI, WindowID_Main])
        {
            OpenOffers.ShowMilestone(offer);
            Run(10);
            Assert.Equal(window, WindowUI.mAllList[^1]);
            if (window == WindowID_BlessingUI)
            {
                Play("expect-visible KaiFuQianDaoPanel");
                WaitingOffers.Instance.QuietUntil = 0;
            }

            CloseAllBut(WindowID_Main);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Each_place_for_artifacts_opens_an_offer_at_its_tenth_level(byte place)
    {
        const int level = 10, artifacts = 4;
        ComeHomeWith(player => player.Run.Artizan.UseArtizan.Add(new ArtizanSlotData { Slot = place, Level = level }));
        Play("day 3\nrun 1");
        LocalSave.Instance.Offers.OnArtifactSlotRaised(place, level);
        Run(3);
        Assert.NotEqual(-1, LocalSave.Instance.Offers.CurrentMilestone(artifacts));
    }

    [Fact]
    public void Who_hears_of_a_new_building_reads_that_before_any_offer()
    {
        ComeHomeWith(static player =>
        {
            Presses.Players.Grow(player, journeys: 2, money: 0);
            player.Buildings.List.FirstOrNull(static house => house.BuildType == Building.HeroTower)!.Level = 0;
            player.Settings.CustomData[PlayerSlot.HeroRoadNews] = 0;
            player.Settings.CustomData[PlayerSlot.ForgeLesson] = 1;
        });
        ComeBack();
        Assert.Equal(WindowID_NewFunction, WindowUI.mAllList[^1]);
        Offer();
        Assert.Equal(WindowID_NewFunction, WindowUI.mAllList[^1]);
        Play("click NewFunctionPanel/Button_Click\nrun 9"); // the chief has his say first
        Offer();
        Assert.Equal(WindowID_LimitNewGiftUI, WindowUI.mAllList[^1]);

        void Offer()
        {
            WaitingOffers.Instance.QuietUntil = 0;
            OpenOffers.ShowMilestone(Milestone());
            Run(10);
        }
    }

    [Fact]
    public void Two_of_the_houses_that_can_grow_call_for_it()
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 9;
            foreach (var currency in (int[])[Currency.Gold, Currency.WoodKeys, Currency.StoneKeys])
                player.Purse.SetAmount(currency, 100_000);
            foreach (var building in player.Buildings.List.AsSpan())
                building.Level = 1;
        });
        var arrows = Singletons.Get<Scene>().Objects.Where(static node => node is { Name: "levelupBtn", ActiveInHierarchy: true }).ToList();
        Assert.True(arrows.Count > 2);
        Assert.Equal(2, arrows.Count(static arrow => arrow.Transform.LocalScale.X >= 1));
    }

    [Fact]
    public void News_that_a_window_has_interrupted_come_again_only_once()
    {
        const string news = "Fresh bread!";
        ComeHome();
        CloseAllBut(WindowID_Main);
        Game.Services.TipsUIManager.Instance.ShowAtHome(news);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ =>
        {
            var isShown = Enumerable.Range(0, 60).Any(_ =>
            {
                Run(1);
                return Singletons.Get<Scene>().Objects.Any(static node => node.ActiveInHierarchy && node.GetComponent<Label>()?.Text == news);
            });
            Play("open Setting\nrun 1\nclose Setting");
            return isShown;
        }));
    }

    [Fact]
    public void A_long_message_stays_on_the_screen()
    {
        ComeHome();
        Game.Services.TipsUIManager.Instance.ShowByTID("祭品用途");
        Run(30);
        var message = Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy)
            .Select(static node => node.GetComponent<Label>()).OfType<Label>().Single(static label => label.Text.StartsWith("Teacups."));
        Assert.Equal((3, false), (message.LineCount, message.Overflows));
    }

    /// <summary>An offer for something that the player has reached.</summary>
    private int Milestone() => Server.Rules.PreciseGift.GetAllBeans().First(static row => row.ShowType == OpenOffers.AtMilestones).ID;

    private static void ComeBack()
    {
        foreach (var page in (int[])[2, 0])
        {
            Game.App.Notice.Send(Game.App.NotifyConst.MainUI.MainUI_TouchPage, page);
            Run(60);
        }
    }
}
