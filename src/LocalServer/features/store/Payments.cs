using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What a purchase means for the events that thank for purchases: in all, and day by day.</summary>
internal static class Payments
{
    /// <summary>Most amounts travel in ten thousandths.</summary>
    private const int Unit = 10_000;

    public static void Count(Request r, int leaves, int cubes)
    {
        var vip = r.Player.Vip;
        var events = r.Player.Events;
        if (leaves > 0)
        {
            Letters.SendPaidGift(r);
            if (vip.FirstCharge.FirstChargeTime == uint.MaxValue)
            {
                vip.FirstCharge.FirstChargeTime = r.Server.Now;
                r.Answer(CMD_UPDATE_CHARGE_FIRST_TIME, vip.FirstCharge.FirstChargeTime);
            }

            vip.TotalMoneyNum += (uint)leaves;
            r.Answer(CMD_UPDATE_TOTAL_MONEY_NUM, vip.TotalMoneyNum);
            Total(events.IsOpen(GameEvent.Market) || events.IsOpen(GameEvent.Market2), vip.AccMoney, leaves, CMD_UPDATE_CHARGE_MONEY);
            Total(events.IsOpen(GameEvent.Lanterns), vip.AccMoney2, leaves, CMD_UPDATE_CHARGE_MONEY2);
            var hasPath = events.IsOpen(GameEvent.Torches) || events.IsOpen(GameEvent.Torches2);
            if (hasPath)
                Light(vip.MoneyData, leaves, CMD_ACC_MONEY_DATA_SMALL_FLAG, CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG);
            if (events.IsOpen(GameEvent.TorchDays))
                LightCounted(vip.MoneyData3, leaves);
            if (hasPath || events.IsOpen(GameEvent.TorchDays))
            {
                // One result tells it for both kinds of torches.
                var paidToday = Math.Max(vip.MoneyData.DayMoneyNum, vip.MoneyData3.DayMoneyNum);
                vip.MoneyData.DayMoneyNum = paidToday;
                vip.MoneyData3.DayMoneyNum = paidToday;
                r.Answer(CMD_ACC_MONEY_DAY_TOTAL_MONEY, (long)(paidToday * Unit));
            }

            if (events.IsOpen(GameEvent.PicnicBasket))
                Day(r.Server.Rules.ContAccMoneySmall2, vip.MoneyData2.AccFlag,
                    ref vip.MoneyData2.DayMoneyNum, ref vip.MoneyData2.DayMoneyTime,
                    CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY2, CMD_ACC_MONEY_DATA_SMALL_FLAG2);
            if (events.IsOpen(GameEvent.Basket))
                Day(r.Server.Rules.ContAccMoneySmall4, vip.MoneyData4.AccFlag,
                    ref vip.MoneyData4.DayMoneyNum, ref vip.MoneyData4.DayMoneyTime,
                    CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY4, CMD_ACC_MONEY_DATA_SMALL_FLAG4);
            if (events.IsOpen(GameEvent.Basket2))
                Day(r.Server.Rules.ContAccMoneySmall5, vip.MoneyData5.AccFlag,
                    ref vip.MoneyData5.DayMoneyNum, ref vip.MoneyData5.DayMoneyTime,
                    CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY5, CMD_ACC_MONEY_DATA_SMALL_FLAG5);
        }

        if (cubes <= 0)
            return;
        Total(events.IsOpen(GameEvent.Glow), vip.AccMoneyNew, cubes, CMD_UPDATE_CHARGET_MONEY_NEW);
        Total(events.IsOpen(GameEvent.GlowOfTheDay), vip.AccMoneyNew2, cubes, CMD_UPDATE_CHARGET_MONEY_NEW2);
        if (!events.IsOpen(GameEvent.GlowTorches) && !events.IsOpen(GameEvent.GlowTorches2))
            return;
        Light(vip.MoneyDataEnergy, cubes, CMD_ACC_MONEY_DATA_SMALL_FLAG_ENERGY, CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG_ENERGY);
        r.Answer(CMD_ACC_MONEY_DAY_TOTAL_MONEY_ENERGY, (long)(vip.MoneyDataEnergy.DayMoneyNum * Unit));

        void Total(bool isOpen, FestivalAccMoney money, int amount, Told result)
        {
            if (!isOpen)
                return;
            money.AccMoneyNum += amount;
            r.Answer(result, (long)(money.AccMoneyNum * Unit));
        }

        void Light(NewAccMoneyData days, int amount, Told small, Told great) =>
            Torch(r.Server.Rules.ContAccMoneySmall, days.AccFlag, days.AccBigRewardFlag,
                ref days.DayMoneyNum, ref days.DayMoneyTime, amount, small, great);

        void LightCounted(NewAccMoneyData2 days, int amount) =>
            Torch(r.Server.Rules.ContAccMoneySmall3, days.AccFlag, days.AccBigRewardFlag,
                ref days.DayMoneyNum, ref days.DayMoneyTime, amount, CMD_ACC_MONEY_DATA_SMALL_FLAG3,
                CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG3);

        // Any payment lights the next one, one a day, whatever day it is. Its great gift waits for the aim.
        void Torch(LocalModel<ContAccMoneySmall, int> rows, CustomBitArray lit, CustomBitArray great,
            ref float paid, ref int litOn, int amount, Told smallTold, Told greatTold)
        {
            paid += amount;
            var today = (int)(r.Player.Progress.Day * TimeOfDay.Day);
            var torch = 1;
            while (lit[torch])
                torch++;
            if (litOn == today)
                torch--;
            if (rows.GetAllBeans().Find(row => (row.Day > 0 ? row.Day : row.ID) == torch) is not { } goal)
                return;
            if (litOn != today)
            {
                lit[torch] = true;
                litOn = today;
                r.Answer(smallTold, torch, today);
            }

            if (great[torch] || paid < goal.AccMoneyNum)
                return;
            great[torch] = true;
            r.Answer(greatTold, torch);
        }

        // Enough on one day fills the next basket, whatever day it is.
        void Day(LocalModel<ContAccMoneySmall, int> rows, CustomBitArray filled,
            ref float paid, ref int filledOn, Told amountTold, Told filledTold)
        {
            paid += leaves;
            r.Answer(amountTold, (long)paid);
            var today = (int)(r.Player.Progress.Day * TimeOfDay.Day);
            var basket = 1;
            while (filled[basket])
                basket++;
            if (filledOn == today || rows.GetAllBeans().Find(row => row.Day == basket) is not { } goal || paid < goal.AccMoneyCount)
                return;
            filled[basket] = true;
            filledOn = today;
            r.Answer(filledTold, basket, today);
        }
    }
}
