/*
 * Buys offers with diamonds through CMD_CHARGE_EXCHANGE and compares stamina, diamonds and errors
 * with what they were before. Begin must come first, as it starts the server and fills the purse.
 */
using TableTool;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

public sealed class PurchaseTests : ServerTest
{
    [Fact]
    public void Keys_get_dearer_with_each_purchase_of_the_day_until_there_are_no_more()
    {
        var player = Begin(diamonds: 1000);
        var before = AmountOf(Stamina);
        for (var bought = 0; bought < 6; bought++)
            player.Ask(CMD_CHARGE_EXCHANGE, 301, 0, 0);
        Run(0.2f);
        var keys = 5 * Game.Constant(Tuning.FullStamina); // as many as the player reads on the offer
        // Five purchases cost 390 and leave 610 diamonds, so the sixth is refused for the limit of
        // the day and not for want of money.
        Assert.Equal((before + keys, 1000 - 60 - 70 - 80 - 90 - 90), (AmountOf(Stamina), AmountOf(Diamonds)));
        Assert.Equal([2315], player.Errors);
    }

    [Theory]
    [InlineData(301, 1, 0, 2322)]
    [InlineData(301, 0, 1, 100)]
    [InlineData(103, 0, 0, 25)]
    [InlineData(999, 0, 0, 100)]
    [InlineData(301, 0, 0, 25)]
    public void What_is_not_sold_or_not_paid_changes_nothing(int offer, int free, int video, int error)
    {
        var player = Begin(diamonds: 29);
        var before = AmountOf(Stamina);
        player.Ask(CMD_CHARGE_EXCHANGE, offer, free, video);
        Run(0.2f);
        // Single also demands that there is exactly one error. With 29 diamonds the first price of
        // 60 is out of reach, hence 25 in the last row.
        Assert.Equal((before, 29, error), (AmountOf(Stamina), AmountOf(Diamonds), player.Errors.Single()));
    }

    private int AmountOf(int currency) => Game.Players.Values.Single().Character!.Purse.GetAmount(currency);

    private TestPlayer Begin(int diamonds)
    {
        Serve();
        var player = Enter();
        Game.Players.Values.Single().Character!.Purse.SetAmount(Diamonds, diamonds);
        // What a command has left behind outlives the next refusal.
        player.Ask(CMD_UPDATE_CUSTOM_DATA, 1, 0, 0);
        // Handles the command above before the test sends its own.
        Run(0.1f);
        return player;
    }
}
