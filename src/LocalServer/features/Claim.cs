using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>A row of rewards, each behind a threshold of its own.</summary>
/// <param name="command">Asks for one of them.</param>
/// <param name="result">Answers that.</param>
/// <param name="events">Those in which they can be had; none for always.</param>
internal abstract class Claim(Ask command, Told result, [IdOf("EventCalendar")] params int[] events)
{
    public Ask Command => command;

    public Told Result => result;

    public int[] Events => events;

    /// <summary>What a step gives; null where the table has no such step.</summary>
    public abstract DBCKeyValue[]? Gift(GameServer server, Character player, int step);

    public abstract CustomBitArray Taken(Character player);

    public abstract bool IsReached(GameServer server, Character player, int step);
}

/// <summary>The fund: whoever has bought it is paid as his level grows.</summary>
internal sealed class FundClaim() : Claim(Ask.CMD_GET_FUND_REWARD, Told.CMD_GET_FUND_REWARD)
{
    public override DBCKeyValue[]? Gift(GameServer server, Character player, int step) =>
        server.Rules.Fund.GetBeanById(step)?.RewardSet;

    public override CustomBitArray Taken(Character player) => player.Welfare.Fund.FundList;

    public override bool IsReached(GameServer server, Character player, int step) =>
        player.Welfare.Fund.BuyTime > 0
            && server.Rules.Fund.GetBeanById(step)?.CondSet is [var level, ..] && player.Progress.Level >= level.IntValue;
}

/// <summary>The thanks: whoever has bought them is paid for chapters that he wins.</summary>
internal sealed class FeedbackClaim() : Claim(Ask.CMD_GET_FEEDBACK_REWARD, Told.CMD_GET_FEEDBACK_REWARD)
{
    public override DBCKeyValue[]? Gift(GameServer server, Character player, int step) =>
        server.Rules.Feedback.GetBeanById(step)?.RewardSet;

    public override CustomBitArray Taken(Character player) => player.Welfare.Feedback.FeedbackList;

    public override bool IsReached(GameServer server, Character player, int step) =>
        player.Welfare.Feedback.BuyTime > 0
            && server.Rules.Feedback.GetBeanById(step)?.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
            && server.Rules.Stage_Level_stagechapter.IsWon(player.Run, mode, week, chapter);
}

/// <summary>For all that was paid in an event.</summary>
internal sealed class TotalClaim(Ask command, Told result, [IdOf("EventCalendar")] int[] events,
    Func<LocalModelManager, LocalModel<AccMoney, int>> steps, Func<PlayerDBVipBox, FestivalAccMoney> money)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? Gift(GameServer server, Character player, int step) =>
        steps(server.Rules).GetBeanById(step)?.AccMoneyReward;

    public override CustomBitArray Taken(Character player) => money(player.Vip).FlagList;

    public override bool IsReached(GameServer server, Character player, int step) =>
        money(player.Vip).AccMoneyNum >= steps(server.Rules).GetBeanById(step)!.AccMoneyNum;
}

/// <summary>For each torch of a path, and at some of them a great reward, which is asked for by itself.</summary>
internal sealed class TorchClaim(Ask command, Told result, [IdOf("EventCalendar")] int[] events,
    Func<PlayerDBVipBox, NewAccMoneyData> torches, bool isGreat)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? Gift(GameServer server, Character player, int step)
    {
        var row = server.Rules.ContAccMoneySmall.GetBeanById(step);
        if (isGreat)
            return IsSecond(player) ? row?.DayAccMoneyReward2 : row?.DayAccMoneyReward;
        return IsSecond(player) ? row?.AccMoneyReward2 : row?.AccMoneyReward;
    }

    public override CustomBitArray Taken(Character player) =>
        isGreat ? torches(player.Vip).AccBigReward : torches(player.Vip).AccReward;

    public override bool IsReached(GameServer server, Character player, int step) =>
        isGreat ? torches(player.Vip).AccBigRewardFlag[step] : torches(player.Vip).AccFlag[step];

    /// <summary>The torches have two editions, for leaves as for shovels; they never burn at once.</summary>
    private static bool IsSecond(Character player) =>
        player.Events.IsOpen(GameEvent.Torches2) || player.Events.IsOpen(GameEvent.GlowTorches2);
}

/// <summary>For each day on which enough was paid, where rounds follow each other with rewards of their own.</summary>
internal sealed class RoundClaim(Ask command, Told result, [IdOf("EventCalendar")] int[] events,
    Func<LocalModelManager, LocalModel<ContAccMoneySmall, int>> rows, Func<PlayerDBVipBox, NewAccMoneyData2> days, bool isGreat = false)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? Gift(GameServer server, Character player, int step)
    {
        var round = days(player.Vip).AccDayNo;
        var row = rows(server.Rules).GetAllBeans().Find(row => row.AccNo == round && row.Day == step);
        return isGreat ? row?.DayAccMoneyReward : row?.AccMoneyReward;
    }

    public override CustomBitArray Taken(Character player) => isGreat ? days(player.Vip).AccBigReward : days(player.Vip).AccReward;

    public override bool IsReached(GameServer server, Character player, int step) =>
        isGreat ? days(player.Vip).AccBigRewardFlag[step] : days(player.Vip).AccFlag[step];
}

/// <summary>For each basket that a day on which enough was paid has filled.</summary>
internal sealed class BasketClaim(Ask command, Told result, [IdOf("EventCalendar")] int[] events,
    Func<LocalModelManager, LocalModel<ContAccMoneySmall, int>> rows, Func<PlayerDBVipBox, NewAccMoneyData> baskets)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? Gift(GameServer server, Character player, int step) =>
        rows(server.Rules).GetAllBeans().Find(row => row.Day == step)?.AccMoneyReward;

    public override CustomBitArray Taken(Character player) => baskets(player.Vip).AccReward;

    public override bool IsReached(GameServer server, Character player, int step) => baskets(player.Vip).AccFlag[step];
}
