using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>Fishing: bait for scales, scales for boxes, and both only while the event runs.</summary>
public sealed class BayTests : EventTest
{
    private const int Fish = 62, Buy = 49, BaitForDiamonds = 1501, Boxes = 3, Points = 28;

    [Fact]
    public void A_cast_takes_bait_and_brings_scales_that_buy_a_box()
    {
        Ask(CMD_BUILD_LIST_OPTION, Fish, 0);
        GoTo(15);
        Me.Purse.SetAmount(Currency.Diamonds, 40);
        Ask(CMD_BUILD_LIST_OPTION, Fish, 0);
        Ask(CMD_BUILD_LIST_OPTION, Buy, -1, BaitForDiamonds, 1);
        for (var cast = 0; cast < 11; cast++)
            Ask(CMD_BUILD_LIST_OPTION, Fish, 0);
        Assert.Equal(3, Player.Errors.Count); // too early, without bait, and with no more of it
        Assert.Equal(10, Me.Run.FishData.FishTimes);
        Assert.True(Me.Purse.GetAmount(Currency.FishScales) >= 30);

        Me.Purse.SetAmount(Currency.FishScales, 95);
        Ask(CMD_CHARGE_WISHING, Boxes, 1, 1);
        Ask(CMD_CHARGE_WISHING, Boxes, 0, 1);
        Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, Points, 1);
        Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, Points, 2);
        Assert.Equal((5, 5), (Player.Errors.Count, Me.Purse.GetAmount(Currency.FishScales)));

        // What was bought is forgotten when the bay closes: the list is for the offers that are open.
        Assert.False(Me.Shop.FestivalItemList.IsEmpty());
        GoTo(20);
        Assert.True(Me.Shop.FestivalItemList.IsEmpty());
    }

    [Fact]
    public void A_lure_turns_quiet_water_golden()
    {
        const int bait = 40014, lure = 40015, casts = 10;
        GoTo(15);
        foreach (var item in (int[])[bait, lure])
            Me.Bag.Add(new DItem { ItemGUID = (ulong)item, ItemID = (uint)item, StackCount = casts });
        for (var cast = 0; cast < casts; cast++)
        {
            Me.Run.FishData.AdvanceTimes = 0;
            Ask(CMD_BUILD_LIST_OPTION, Fish, 0);
            Assert.Equal(3, Me.Run.FishData.AdvanceTimes);
        }

        // Now and then it turns by itself, and the lure stays.
        Assert.InRange(Me.Bag.GetItemCount(lure), 0, casts / 2);
    }

    [Fact]
    public void Golden_water_lasts_for_some_casts()
    {
        GoTo(15);
        Me.Run.FishData.AdvanceTimes = 1;
        Me.Purse.SetAmount(Currency.Diamonds, 40);
        Ask(CMD_BUILD_LIST_OPTION, Buy, -1, BaitForDiamonds, 1);
        Ask(CMD_BUILD_LIST_OPTION, Fish, 1);
        Assert.Equal(0, Me.Run.FishData.AdvanceTimes);
        Assert.True(Me.Purse.GetAmount(Currency.FishScales) >= 6);
    }
}
