/*
 * Checks what the daily and weekly reset packets clear in the player's data. Each test connects,
 * fills some values, lets the server side say PDResetDaily or PDResetWeek, and reads the values
 * back. Some look at the notices too, because windows redraw from the data when they hear of the
 * reset.
 */
using Server.Tests;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace Logic.Tests;

public sealed class ResetTests : LogicTest
{
    [Fact]
    public void A_new_day_clears_what_counts_by_the_day_and_nothing_else()
    {
        const uint day = 20_000 * 86400u;
        Connect();
        TimeAPI.Reset(day + 5, 0);
        var setting = Player.GetSetting();
        // Slot 3 carries the flag that marks it for clearing, while slot 4 has the same value
        // without the flag and must keep it.
        setting.CustomData[3] = 7;
        setting.CustomDataFlag[3] = true;
        setting.CustomData[4] = 7;
        Run.VigourCount = 2;
        Run.MaxWeeks = 6;
        Say<PDResetDaily>(PE_RESET_DAILY_SC);
        // Besides the clearing, slot 340 receives MaxWeeks, here 6.
        Assert.Equal((0, 7, 0, 6), (setting.CustomData[3], setting.CustomData[4], Run.VigourCount, setting.CustomData[340]));
        // Slot 359 receives a time between five minutes and just under one hour after the start of
        // the day.
        Assert.InRange((uint)setting.CustomData[359], day + 300, day + 3599);
        Assert.Single(Notices, "OnReset_Daily_OnCall");
    }

    [Fact]
    public void Open_windows_hear_of_a_new_day_when_nothing_of_the_last_one_is_left()
    {
        const int dailyOffer = 1113;
        Connect();
        var offers = Items.GetPlayerDBShopBox();
        offers.FestivalItemList.Add(new ShopItemInfoEx { ShopID = dailyOffer, ItemNum = 3, TotalNum = 3 });
        Base.GetVipBox().MoneyData.DayMoneyNum = 6;
        // The handler reads the data at the moment of the notice. The start values of -1 would
        // remain if the notice never came, and 3 or 6 would show that it came before the clearing.
        var shown = (Bought: -1, Paid: -1f);
        ((Mvc.Core.View)Mvc.Core.View.Instance).Notified += notice =>
        {
            if (notice.Name == "OnReset_Daily_OnCall")
                shown = (offers.FindFestivalItem(dailyOffer).ItemNum, Base.GetVipBox().MoneyData.DayMoneyNum);
        };
        Say<PDResetDaily>(PE_RESET_DAILY_SC);
        Assert.Equal((0, 0f), shown);
    }

    [Fact]
    public void What_is_sold_once_a_day_can_be_bought_again_on_the_next()
    {
        const int daily = 1, once = 2;
        // Item 1 has the daily limit type in the table and item 2 has none, so the reset returns
        // the bought count to 0 for item 1 and leaves 1 for item 2.
        LogicClientConfig.Instance.Write("Shop", """
            INT ID | SET BuyLimitType
            1      | [每日刷新]
            2      |
            """);
        Connect();
        var bought = Items.GetPlayerDBShopBox();
        bought.ItemList.Add(new ShopItemInfo { ShopID = daily, ItemNum = 1 });
        bought.ItemList.Add(new ShopItemInfo { ShopID = once, ItemNum = 1 });
        Say<PDResetDaily>(PE_RESET_DAILY_SC);
        Assert.Equal((0, 1), (bought.FindItem(daily).ItemNum, bought.FindItem(once).ItemNum));
    }

    [Fact]
    public void A_new_week_empties_the_purse_of_the_week()
    {
        Connect();
        Player.GetCurrencyBox().SetAmount(19, 5);
        Run.CollectPearl.PearlIndex = 4;
        Say<PDResetWeek>(PE_RESET_WEEK_SC);
        Assert.Equal((0, 0), (Player.GetCurrencyBox().GetAmount(19), Run.CollectPearl.PearlIndex));
    }
}
