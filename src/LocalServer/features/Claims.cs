using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Rewards that wait behind a threshold and are taken once. All are handed out in one way; a line says where each stands. As
/// long as its table has no rows, or its event is not open, there is nothing to take.
/// </summary>
internal static class Claims
{
    private const string Gifts = "RewardSet", Total = "AccMoneyReward", OfDay = "DayAccMoneyReward";

    private static readonly Claim[] all =
    [
        // growth, and what is given back
        new(CMD_GET_FUND_REWARD, Told.CMD_GET_FUND_REWARD, "Fund", Gifts, p => p.Welfare.Fund.FundList,
            (p, row, _) => p.Welfare.Fund.BuyTime > 0 && p.Progress.Level >= row.GetSubInt("CondSet", "[等级]", int.MaxValue)),
        new(CMD_GET_FEEDBACK_REWARD, Told.CMD_GET_FEEDBACK_REWARD, "Feedback", Gifts, p => p.Welfare.Feedback.FeedbackList,
            (p, row, _) => p.Welfare.Feedback.BuyTime > 0 && row.GetSubIntArray("CondSet", "[章节]") is [var mode, var week, var stage, ..]
                && p.Run.GetWeeksInfo(mode, week).CurStage > stage),
        // all that was paid in an event
        Paid(CMD_GET_CHARGET_MONEY_TOTAL, Told.CMD_GET_CHARGET_MONEY_TOTAL, "AccMoney", p => p.Vip.AccMoney),
        Paid(CMD_GET_CHARGET_MONEY_TOTAL2, Told.CMD_GET_CHARGET_MONEY_TOTAL2, "AccMoney2", p => p.Vip.AccMoney2),
        Paid(CMD_GET_CHARGET_MONEY_NEW_TOTAL, Told.CMD_GET_CHARGET_MONEY_NEW_TOTAL, "AccMoneyNew", p => p.Vip.AccMoneyNew),
        Paid(CMD_GET_CHARGET_MONEY_NEW_TOTAL2, Told.CMD_GET_CHARGET_MONEY_NEW_TOTAL2, "AccMoneyNew2", p => p.Vip.AccMoneyNew2),
        // days on which enough was paid, and the great rewards of such days
        Day(CMD_ACC_MONEY_GET_DAY_REWARD, Told.CMD_ACC_MONEY_GET_DAY_REWARD, "ContAccMoneySmall", Total,
            p => (p.Vip.MoneyData.AccFlag, p.Vip.MoneyData.AccReward)),
        Day(CMD_ACC_MONEYGET_DAY_BIG_REWARD, Told.CMD_ACC_MONEYGET_DAY_BIG_REWARD, "ContAccMoneySmall", OfDay,
            p => (p.Vip.MoneyData.AccBigRewardFlag, p.Vip.MoneyData.AccBigReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD2, Told.CMD_ACC_MONEY_GET_DAY_REWARD2, "ContAccMoneySmall2", Total,
            p => (p.Vip.MoneyData2.AccFlag, p.Vip.MoneyData2.AccReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD3, Told.CMD_ACC_MONEY_GET_DAY_REWARD3, "ContAccMoneySmall3", Total,
            p => (p.Vip.MoneyData3.AccFlag, p.Vip.MoneyData3.AccReward)),
        Day(CMD_ACC_MONEYGET_DAY_BIG_REWARD3, Told.CMD_ACC_MONEYGET_DAY_BIG_REWARD3, "ContAccMoneySmall3", OfDay,
            p => (p.Vip.MoneyData3.AccBigRewardFlag, p.Vip.MoneyData3.AccBigReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD4, Told.CMD_ACC_MONEY_GET_DAY_REWARD4, "ContAccMoneySmall4", Total,
            p => (p.Vip.MoneyData4.AccFlag, p.Vip.MoneyData4.AccReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD5, Told.CMD_ACC_MONEY_GET_DAY_REWARD5, "ContAccMoneySmall5", Total,
            p => (p.Vip.MoneyData5.AccFlag, p.Vip.MoneyData5.AccReward)),
    ];

    public static void Register(HandlerTable on)
    {
        foreach (var claim in all)
            on.Command(claim.Command, r => Take(r, claim));
    }

    private static void Take(Request r, Claim claim)
    {
        var number = r.Number(0, 0, int.MaxValue);
        var taken = claim.Taken(r.Player);
        if (r.Server.Rules.Store.GetRow(claim.Table, number + claim.FirstRow) is not { } row || number >= taken.GetMaxNum())
            throw new Refusal(RefusalCode.Closed, $"{claim.Table} has no reward {number}");
        if (taken[number])
            throw new Refusal(RefusalCode.Taken, $"reward {number} of {claim.Table} was taken");
        if (!claim.IsReached(r.Player, row, number))
            throw new Refusal(RefusalCode.NotDone, $"reward {number} of {claim.Table} is not reached");
        taken[number] = true;
        r.Show(Rewards.Read(row.GetDBCList(claim.Column)));
        r.Answer(claim.Result, number);
    }

    private static Claim Paid(Ask command, Told result, string table, Func<Character, FestivalAccMoney> money) =>
        new(command, result, table, Total, p => money(p).FlagList, (p, row, _) => money(p).AccMoneyNum >= row.GetFloat("AccMoneyNum", float.MaxValue));

    /// <summary>The first bit stands for day 1.</summary>
    private static Claim Day(Ask command, Told result, string table, string column, Func<Character, (CustomBitArray Open, CustomBitArray Taken)> days) =>
        new(command, result, table, column, p => days(p).Taken, (p, _, day) => days(p).Open[day], FirstRow: 1);

    private sealed record Claim(Ask Command, Told Result, string Table, string Column, Func<Character, CustomBitArray> Taken,
        Func<Character, RowData, int, bool> IsReached, int FirstRow = 0);
}
