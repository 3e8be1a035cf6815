using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Counts purchases for the events that reward them, by their total or by days.</summary>
internal static class Payments
{
    /// <summary>Most amounts are sent in ten thousandths.</summary>
    private const int AmountUnit = 10_000;

    /// <summary>Counts a payment.</summary>
    /// <param name="cubes">The glow cubes that came with the payment. Some events count them in place of leaves.</param>
    public static void Count(Request request, int leaves, int cubes)
    {
        if (leaves > 0)
            CountLeaves(request, leaves);
        if (cubes > 0)
            CountCubes(request, cubes);
    }

    private static void CountLeaves(Request request, int leaves)
    {
        var vip = request.Player.Vip;
        var events = request.Player.Events;
        Letters.SendPaidGift(request);
        NoteFirstPayment(request);
        vip.TotalMoneyNum += (uint)leaves;
        request.Answer(CMD_UPDATE_TOTAL_MONEY_NUM, vip.TotalMoneyNum);
        if (events.IsOpen(GameEvent.Market) || events.IsOpen(GameEvent.Market2))
            AddToTotal(request, vip.AccMoney, leaves, CMD_UPDATE_CHARGE_MONEY);
        if (events.IsOpen(GameEvent.Lanterns))
            AddToTotal(request, vip.AccMoney2, leaves, CMD_UPDATE_CHARGE_MONEY2);
        LightTorches(request, leaves);
        FillBaskets(request, leaves);
    }

    /// <summary>Notes when the player paid for the first time.</summary>
    private static void NoteFirstPayment(Request request)
    {
        var firstCharge = request.Player.Vip.FirstCharge;
        if (firstCharge.FirstChargeTime != uint.MaxValue)
            return;
        firstCharge.FirstChargeTime = request.Server.Now;
        request.Answer(CMD_UPDATE_CHARGE_FIRST_TIME, firstCharge.FirstChargeTime);
    }

    private static void FillBaskets(Request request, int leaves)
    {
        var vip = request.Player.Vip;
        var events = request.Player.Events;
        var rules = request.Server.Rules;
        if (events.IsOpen(GameEvent.PicnicBasket))
            FillBasket(request, leaves, rules.ContAccMoneySmall2, vip.MoneyData2.AccFlag,
                ref vip.MoneyData2.DayMoneyNum, ref vip.MoneyData2.DayMoneyTime,
                CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY2, CMD_ACC_MONEY_DATA_SMALL_FLAG2);
        if (events.IsOpen(GameEvent.Basket))
            FillBasket(request, leaves, rules.ContAccMoneySmall4, vip.MoneyData4.AccFlag,
                ref vip.MoneyData4.DayMoneyNum, ref vip.MoneyData4.DayMoneyTime,
                CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY4, CMD_ACC_MONEY_DATA_SMALL_FLAG4);
        if (events.IsOpen(GameEvent.Basket2))
            FillBasket(request, leaves, rules.ContAccMoneySmall5, vip.MoneyData5.AccFlag,
                ref vip.MoneyData5.DayMoneyNum, ref vip.MoneyData5.DayMoneyTime,
                CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY5, CMD_ACC_MONEY_DATA_SMALL_FLAG5);
    }

    /// <summary>Counts leaves for the path of torches, and for the torches that come in rounds.</summary>
    private static void LightTorches(Request request, int leaves)
    {
        var path = request.Player.Vip.MoneyData;
        var rounds = request.Player.Vip.MoneyData3;
        var events = request.Player.Events;
        var hasPath = events.IsOpen(GameEvent.Torches) || events.IsOpen(GameEvent.Torches2);
        var hasRounds = events.IsOpen(GameEvent.TorchDays);
        if (hasPath)
            LightTorch(request, leaves, request.Server.Rules.ContAccMoneySmall, path.AccFlag, path.AccBigRewardFlag,
                ref path.DayMoneyNum, ref path.DayMoneyTime, CMD_ACC_MONEY_DATA_SMALL_FLAG, CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG);
        if (hasRounds)
            LightTorch(request, leaves, request.Server.Rules.ContAccMoneySmall3, rounds.AccFlag, rounds.AccBigRewardFlag,
                ref rounds.DayMoneyNum, ref rounds.DayMoneyTime, CMD_ACC_MONEY_DATA_SMALL_FLAG3, CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG3);
        if (!hasPath && !hasRounds)
            return;
        // One result tells the client today's sum for both kinds, so both have to hold the same.
        var paidToday = Math.Max(path.DayMoneyNum, rounds.DayMoneyNum);
        path.DayMoneyNum = paidToday;
        rounds.DayMoneyNum = paidToday;
        request.Answer(CMD_ACC_MONEY_DAY_TOTAL_MONEY, (long)(paidToday * AmountUnit));
    }

    private static void CountCubes(Request request, int cubes)
    {
        var vip = request.Player.Vip;
        var events = request.Player.Events;
        if (events.IsOpen(GameEvent.Glow))
            AddToTotal(request, vip.AccMoneyNew, cubes, CMD_UPDATE_CHARGET_MONEY_NEW);
        if (events.IsOpen(GameEvent.GlowOfTheDay))
            AddToTotal(request, vip.AccMoneyNew2, cubes, CMD_UPDATE_CHARGET_MONEY_NEW2);
        if (!events.IsOpen(GameEvent.GlowTorches) && !events.IsOpen(GameEvent.GlowTorches2))
            return;
        var path = vip.MoneyDataEnergy;
        LightTorch(request, cubes, request.Server.Rules.ContAccMoneySmall, path.AccFlag, path.AccBigRewardFlag, ref path.DayMoneyNum,
            ref path.DayMoneyTime, CMD_ACC_MONEY_DATA_SMALL_FLAG_ENERGY, CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG_ENERGY);
        request.Answer(CMD_ACC_MONEY_DAY_TOTAL_MONEY_ENERGY, (long)(path.DayMoneyNum * AmountUnit));
    }

    private static void AddToTotal(Request request, FestivalAccMoney money, int amount, Result result)
    {
        money.AccMoneyNum += amount;
        request.Answer(result, (long)(money.AccMoneyNum * AmountUnit));
    }

    /// <summary>
    /// Lights the next torch, at most one a day, however small the payment is. The great gift of the torch also needs the sum in its row.
    /// </summary>
    private static void LightTorch(Request request, int amount, LocalModel<ContAccMoneySmall, int> rows, CustomBitArray lit,
        CustomBitArray litGreat, ref float paidToday, ref int lastLitAt, Result litResult, Result greatResult)
    {
        paidToday += amount;
        var today = (int)(request.Player.Progress.Day * TimeOfDay.Day);
        var torch = 1;
        while (lit[torch])
            torch++;
        if (lastLitAt == today)
            torch--; // today's torch is lit, but may still miss its great gift
        // Some tables number the torches by days, the others by their rows.
        if (rows.GetAllBeans().Find(row => (row.Day > 0 ? row.Day : row.ID) == torch) is not { } goal)
            return;
        if (lastLitAt != today)
        {
            lit[torch] = true;
            lastLitAt = today;
            request.Answer(litResult, torch, today);
        }

        if (litGreat[torch] || paidToday < goal.AccMoneyNum)
            return;
        litGreat[torch] = true;
        request.Answer(greatResult, torch);
    }

    /// <summary>Fills the next basket, at most one a day, when enough was paid.</summary>
    private static void FillBasket(Request request, int leaves, LocalModel<ContAccMoneySmall, int> rows, CustomBitArray filled,
        ref float paidToday, ref int lastFilledAt, Result amountResult, Result filledResult)
    {
        paidToday += leaves;
        request.Answer(amountResult, (long)paidToday);
        var today = (int)(request.Player.Progress.Day * TimeOfDay.Day);
        var basket = 1;
        while (filled[basket])
            basket++;
        if (lastFilledAt == today || rows.GetAllBeans().Find(row => row.Day == basket) is not { } goal || paidToday < goal.AccMoneyCount)
            return;
        filled[basket] = true;
        lastFilledAt = today;
        request.Answer(filledResult, basket, today);
    }
}
