using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using static Game.Save.LocalSave;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Rewards that wait behind a threshold and are taken once. All are handed out in one way; a line says where each stands. As
/// long as its table has no rows, or its event is not open, there is nothing to take.
/// </summary>
internal static class Claims
{
    private static readonly Claim[] all =
    [
        // growth, and what is given back
        new(CMD_GET_FUND_REWARD, Told.CMD_GET_FUND_REWARD, [],
            static (server, _, step) => server.Rules.Fund.GetBeanById(step)?.RewardSet, static p => p.Welfare.Fund.FundList,
            static (server, p, step) => p.Welfare.Fund.BuyTime > 0
                && server.Rules.Fund.GetBeanById(step)?.CondSet is [var level, ..] && p.Progress.Level >= level.IntValue),
        new(CMD_GET_FEEDBACK_REWARD, Told.CMD_GET_FEEDBACK_REWARD,
            [], static (server, _, step) => server.Rules.Feedback.GetBeanById(step)?.RewardSet,
            static p => p.Welfare.Feedback.FeedbackList,
            static (server, p, step) => p.Welfare.Feedback.BuyTime > 0
                && server.Rules.Feedback.GetBeanById(step)?.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
                && server.Rules.Stage_Level_stagechapter.IsWon(p.Run, mode, week, chapter)),

        // all that was paid in an event
        Paid(CMD_GET_CHARGET_MONEY_TOTAL, Told.CMD_GET_CHARGET_MONEY_TOTAL,
            [GameEvent.Market, GameEvent.Market2], static rules => rules.AccMoney, static p => p.Vip.AccMoney),
        Paid(CMD_GET_CHARGET_MONEY_TOTAL2, Told.CMD_GET_CHARGET_MONEY_TOTAL2,
            [GameEvent.Lanterns], static rules => rules.AccMoney2, static p => p.Vip.AccMoney2),
        Paid(CMD_GET_CHARGET_MONEY_NEW_TOTAL, Told.CMD_GET_CHARGET_MONEY_NEW_TOTAL,
            [GameEvent.Glow], static rules => rules.AccMoneyNew, static p => p.Vip.AccMoneyNew),
        Paid(CMD_GET_CHARGET_MONEY_NEW_TOTAL2, Told.CMD_GET_CHARGET_MONEY_NEW_TOTAL2,
            [GameEvent.GlowOfTheDay], static rules => rules.AccMoneyNew2, static p => p.Vip.AccMoneyNew2),

        // days on which enough was paid, and the great rewards of such days
        Day(CMD_ACC_MONEY_GET_DAY_REWARD, Told.CMD_ACC_MONEY_GET_DAY_REWARD, [GameEvent.Torches, GameEvent.Torches2],
            Small, static p => (p.Vip.MoneyData.AccFlag, p.Vip.MoneyData.AccReward)),
        Day(CMD_ACC_MONEYGET_DAY_BIG_REWARD, Told.CMD_ACC_MONEYGET_DAY_BIG_REWARD, [GameEvent.Torches, GameEvent.Torches2], Great,
            static p => (p.Vip.MoneyData.AccBigRewardFlag, p.Vip.MoneyData.AccBigReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, Told.CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY,
            [GameEvent.GlowTorches, GameEvent.GlowTorches2], Small,
            static p => (p.Vip.MoneyDataEnergy.AccFlag, p.Vip.MoneyDataEnergy.AccReward)),
        Day(CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY, Told.CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY,
            [GameEvent.GlowTorches, GameEvent.GlowTorches2], Great,
            static p => (p.Vip.MoneyDataEnergy.AccBigRewardFlag, p.Vip.MoneyDataEnergy.AccBigReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD2, Told.CMD_ACC_MONEY_GET_DAY_REWARD2, [GameEvent.PicnicBasket],
            static (server, p, day) => Round(server.Rules.ContAccMoneySmall2, p.Vip.MoneyData2, day)?.AccMoneyReward,
            static p => (p.Vip.MoneyData2.AccFlag, p.Vip.MoneyData2.AccReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD3, Told.CMD_ACC_MONEY_GET_DAY_REWARD3, [GameEvent.TorchDays],
            static (server, p, day) => Round(server.Rules.ContAccMoneySmall3, p.Vip.MoneyData3, day)?.AccMoneyReward,
            static p => (p.Vip.MoneyData3.AccFlag, p.Vip.MoneyData3.AccReward)),
        Day(CMD_ACC_MONEYGET_DAY_BIG_REWARD3, Told.CMD_ACC_MONEYGET_DAY_BIG_REWARD3, [GameEvent.TorchDays],
            static (server, p, day) => Round(server.Rules.ContAccMoneySmall3, p.Vip.MoneyData3, day)?.DayAccMoneyReward,
            static p => (p.Vip.MoneyData3.AccBigRewardFlag, p.Vip.MoneyData3.AccBigReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD4, Told.CMD_ACC_MONEY_GET_DAY_REWARD4,
            [GameEvent.Basket], static (server, _, day) => server.Rules.ContAccMoneySmall4.GetAllBeans()
            .Find(row => row.Day == day)?.AccMoneyReward,
            static p => (p.Vip.MoneyData4.AccFlag, p.Vip.MoneyData4.AccReward)),
        Day(CMD_ACC_MONEY_GET_DAY_REWARD5, Told.CMD_ACC_MONEY_GET_DAY_REWARD5,
            [GameEvent.Basket2], static (server, _, day) => server.Rules.ContAccMoneySmall5.GetAllBeans()
            .Find(row => row.Day == day)?.AccMoneyReward,
            static p => (p.Vip.MoneyData5.AccFlag, p.Vip.MoneyData5.AccReward)),
    ];

    private delegate DBCKeyValue[]? Gift(GameServer server, Character player, int number);

    public static void Register(HandlerTable on)
    {
        foreach (var claim in all)
            on.Command(claim.Command, r => Take(r, claim));
    }

    /// <summary>What a player has reached in an event and not taken. It counts as taken from now on.</summary>
    public static List<RewardData> Rest(EventRun run)
    {
        var rest = new List<RewardData>();
        foreach (var claim in all.Where(claim => claim.Events.Contains(run.Event)))
            for (var number = 0; number < claim.Taken(run.Player).GetMaxNum(); number++)
                if (!claim.Taken(run.Player)[number] && claim.Gift(run.Server, run.Player, number) is { } gift
                    && claim.IsReached(run.Server, run.Player, number))
                {
                    claim.Taken(run.Player)[number] = true;
                    rest.AddRange(gift.Rewards());
                }

        return rest;
    }

    private static void Take(Request r, Claim claim)
    {
        var number = r.Number(0, 0, int.MaxValue);
        var taken = claim.Taken(r.Player);
        if (number >= taken.GetMaxNum() || claim.Gift(r.Server, r.Player, number) is not { } gift
            || claim.Events.Length > 0 && !Array.Exists(claim.Events, r.Player.Events.IsOpen))
            throw new Refusal(RefusalCode.Closed, $"{claim.Command} has no reward {number} now");
        if (taken[number])
            throw new Refusal(RefusalCode.Taken, $"reward {number} of {claim.Command} was taken");
        if (!claim.IsReached(r.Server, r.Player, number))
            throw new Refusal(RefusalCode.NotDone, $"reward {number} of {claim.Command} is not reached");
        taken[number] = true;
        r.Hand(gift.Rewards());
        r.Answer(claim.Result, number);
    }

    private static Claim Paid(Ask command, Told result, [IdOf("EventCalendar")] int[] events,
        Func<LocalModelManager, LocalModel<AccMoney, int>> steps, Func<Character, FestivalAccMoney> money) =>
        new(command, result, events, (server, _, step) => steps(server.Rules).GetBeanById(step)?.AccMoneyReward, p => money(p).FlagList,
            (server, p, step) => money(p).AccMoneyNum >= steps(server.Rules).GetBeanById(step)!.AccMoneyNum);

    /// <summary>Days are counted from 1.</summary>
    private static Claim Day(Ask command, Told result, [IdOf("EventCalendar")] int[] events,
        Gift gift, Func<Character, (CustomBitArray Open, CustomBitArray Taken)> days) =>
        new(command, result, events, gift, p => days(p).Taken, (_, p, day) => days(p).Open[day]);

    private static DBCKeyValue[]? Small(GameServer server, Character player, int day) =>
        server.Rules.ContAccMoneySmall.GetBeanById(day) is { } row ? IsSecond(player) ? row.AccMoneyReward2 : row.AccMoneyReward : null;

    private static DBCKeyValue[]? Great(GameServer server, Character player, int day) =>
        server.Rules.ContAccMoneySmall.GetBeanById(day) is { } row
            ? IsSecond(player) ? row.DayAccMoneyReward2 : row.DayAccMoneyReward
            : null;

    /// <summary>The torches have two editions, for leaves as for shovels; they never burn at once.</summary>
    private static bool IsSecond(Character player) =>
        player.Events.IsOpen(GameEvent.Torches2) || player.Events.IsOpen(GameEvent.GlowTorches2);

    private static ContAccMoneySmall? Round(LocalModel<ContAccMoneySmall, int> rows, NewAccMoneyData2 days, int day) =>
        rows.GetAllBeans().Find(row => row.AccNo == days.AccDayNo && row.Day == day);

    private sealed record Claim(Ask Command, Told Result, [IdOf("EventCalendar")] int[] Events, Gift Gift,
        Func<Character, CustomBitArray> Taken, Func<GameServer, Character, int, bool> IsReached);
}
