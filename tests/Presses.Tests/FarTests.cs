using Battles;
using Far;
using Game.Ui;
using Presses;
using Screens.Home;

namespace Screens.Tests;

/// <summary>A sample of what ./bench far finds out.</summary>
public sealed class FarTests
{
    private const ulong Seed = 7;

    [Theory]
    [InlineData("rich", 9)]
    [InlineData("full", 16)]
    [InlineData(Players.Settler, 1)]
    public void Who_presses_on_before_a_far_server_answers_has_what_he_would_have_next_to_it(string player, int day)
    {
        const int tries = 6;
        using var game = new FarGame(Seed);
        game.KeepPlayer(Players.All[player], day);
        var trial = new HasteTrial(game, Seed);
        Assert.Equal([], Beginning.Draw(Seed, turn: 0, tries).SelectMany(trial.Try));
    }

    [Theory]
    [InlineData("rich", WindowID.WindowID_SpecialShop)]
    [InlineData("collector", WindowID.WindowID_JingYingUI)]
    public void What_a_player_agrees_to_is_what_he_pays_and_gets(string player, WindowID window)
    {
        const int tries = 2;
        using var game = new FarGame(Seed);
        game.KeepPlayer(Players.All[player], day: 9);
        var trial = new DealTrial(game, Seed);
        Assert.Equal([], Enumerable.Repeat(new Beginning(PAGE_TYPE.SHOP, window, Tab: 0), tries).SelectMany(trial.Try));
        Assert.NotEqual(0, trial.Deals);
    }

    [Fact]
    public void Who_leaves_before_a_far_server_answers_is_told_of_the_same_gains_as_next_to_it()
    {
        using var game = new FarGame(Seed);
        game.KeepPlayer(Players.All["rich"], day: 1);
        var trial = new LeaverTrial(game, Seed);
        trial.Search([new(PAGE_TYPE.EQUIP, WindowID.WindowID_Main, Tab: 0)]);
        Assert.NotEqual(0, trial.Gains);
        Assert.Equal([], trial.Leave());
    }

    [Fact]
    public void A_first_evening_over_a_line_that_breaks_leads_on_from_battle_to_battle()
    {
        const int battles = 2, pressesBetween = 15;
        using var game = new FarGame(Seed, hasLessons: true);
        var evening = new Evening(game, Seed);
        for (var battle = 0; battle < battles; battle++)
            evening.LiveOn(pressesBetween);
        Assert.Equal([], evening.Faults);
    }

    [Theory]
    [InlineData("ELITE")]
    [InlineData("SEASON")]
    public void A_battle_over_a_line_that_breaks_comes_to_its_end_and_nothing_is_lost(string mode)
    {
        using var game = new FarGame(Seed);
        game.KeepPlayer(Mode.Open, day: 1);
        var evening = new Evening(game, Seed);
        Assert.True(evening.Fight(mode));
        Assert.Equal([], evening.Faults);
    }
}
