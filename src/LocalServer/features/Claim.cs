using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>A list of rewards. The player can claim each of them once, when he has reached its step.</summary>
/// <param name="command">The command that claims a reward.</param>
/// <param name="result">The answer to that command.</param>
/// <param name="events">The events in which the rewards can be claimed; none for always.</param>
internal abstract class Claim(Command command, Result result, [IdOf("EventCalendar")] params int[] events)
{
    public Command Command => command;

    public Result Result => result;

    public int[] Events => events;

    /// <summary>The reward of a step; null when the table has no such step.</summary>
    public abstract DBCKeyValue[]? GiftOf(GameServer server, Character player, int step);

    public abstract CustomBitArray TakenFlags(Character player);

    public abstract bool IsReached(GameServer server, Character player, int step);
}

/// <summary>The rewards of the fund, for players who have bought it and reached certain levels.</summary>
internal sealed class FundClaim() : Claim(Command.CMD_GET_FUND_REWARD, Result.CMD_GET_FUND_REWARD)
{
    public override DBCKeyValue[]? GiftOf(GameServer server, Character player, int step) =>
        server.Rules.Fund.GetBeanById(step)?.RewardSet;

    public override CustomBitArray TakenFlags(Character player) => player.Welfare.Fund.FundList;

    public override bool IsReached(GameServer server, Character player, int step) =>
        player.Welfare.Fund.BuyTime > 0
            && server.Rules.Fund.GetBeanById(step)?.CondSet is [var level, ..] && player.Progress.Level >= level.IntValue;
}

/// <summary>The thanks of the village, for players who have bought them and won certain chapters.</summary>
internal sealed class FeedbackClaim() : Claim(Command.CMD_GET_FEEDBACK_REWARD, Result.CMD_GET_FEEDBACK_REWARD)
{
    public override DBCKeyValue[]? GiftOf(GameServer server, Character player, int step) =>
        server.Rules.Feedback.GetBeanById(step)?.RewardSet;

    public override CustomBitArray TakenFlags(Character player) => player.Welfare.Feedback.FeedbackList;

    public override bool IsReached(GameServer server, Character player, int step) =>
        player.Welfare.Feedback.BuyTime > 0
            && server.Rules.Feedback.GetBeanById(step)?.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
            && server.Rules.Stage_Level_stagechapter.IsWon(player.Run, mode, week, chapter);
}

/// <summary>The rewards for all that the player has paid during an event.</summary>
internal sealed class TotalClaim(Command command, Result result, [IdOf("EventCalendar")] int[] events,
    Func<LocalModelManager, LocalModel<AccMoney, int>> steps, Func<PlayerDBVipBox, FestivalAccMoney> money)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? GiftOf(GameServer server, Character player, int step) =>
        steps(server.Rules).GetBeanById(step)?.AccMoneyReward;

    public override CustomBitArray TakenFlags(Character player) => money(player.Vip).FlagList;

    public override bool IsReached(GameServer server, Character player, int step) =>
        money(player.Vip).AccMoneyNum >= steps(server.Rules).GetBeanById(step)!.AccMoneyNum;
}

/// <summary>The rewards for torches, one for each. Some torches also have a great reward, which is claimed apart.</summary>
internal sealed class TorchClaim(Command command, Result result, [IdOf("EventCalendar")] int[] events,
    Func<PlayerDBVipBox, NewAccMoneyData> torches, bool isGreat)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? GiftOf(GameServer server, Character player, int step)
    {
        var row = server.Rules.ContAccMoneySmall.GetBeanById(step);
        if (isGreat)
            return IsSecondEdition(player) ? row?.DayAccMoneyReward2 : row?.DayAccMoneyReward;
        return IsSecondEdition(player) ? row?.AccMoneyReward2 : row?.AccMoneyReward;
    }

    public override CustomBitArray TakenFlags(Character player) =>
        isGreat ? torches(player.Vip).AccBigReward : torches(player.Vip).AccReward;

    public override bool IsReached(GameServer server, Character player, int step) =>
        isGreat ? torches(player.Vip).AccBigRewardFlag[step] : torches(player.Vip).AccFlag[step];

    /// <summary>Whether the second edition of the torches is open. The two editions are never open at the same time.</summary>
    private static bool IsSecondEdition(Character player) =>
        player.Events.IsOpen(GameEvent.Torches2) || player.Events.IsOpen(GameEvent.GlowTorches2);
}

/// <summary>
/// The rewards for days on which the player has paid enough. Such days form rounds, and each round has rewards of its own.
/// </summary>
internal sealed class RoundClaim(Command command, Result result, [IdOf("EventCalendar")] int[] events,
    Func<LocalModelManager, LocalModel<ContAccMoneySmall, int>> rows, Func<PlayerDBVipBox, NewAccMoneyData2> days, bool isGreat = false)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? GiftOf(GameServer server, Character player, int step)
    {
        var round = days(player.Vip).AccDayNo;
        var row = rows(server.Rules).GetAllBeans().Find(row => row.AccNo == round && row.Day == step);
        return isGreat ? row?.DayAccMoneyReward : row?.AccMoneyReward;
    }

    public override CustomBitArray TakenFlags(Character player) => isGreat ? days(player.Vip).AccBigReward : days(player.Vip).AccReward;

    public override bool IsReached(GameServer server, Character player, int step) =>
        isGreat ? days(player.Vip).AccBigRewardFlag[step] : days(player.Vip).AccFlag[step];
}

/// <summary>The rewards for baskets. A basket is filled on each day on which the player has paid enough.</summary>
internal sealed class BasketClaim(Command command, Result result, [IdOf("EventCalendar")] int[] events,
    Func<LocalModelManager, LocalModel<ContAccMoneySmall, int>> rows, Func<PlayerDBVipBox, NewAccMoneyData> baskets)
    : Claim(command, result, events)
{
    public override DBCKeyValue[]? GiftOf(GameServer server, Character player, int step) =>
        rows(server.Rules).GetAllBeans().Find(row => row.Day == step)?.AccMoneyReward;

    public override CustomBitArray TakenFlags(Character player) => baskets(player.Vip).AccReward;

    public override bool IsReached(GameServer server, Character player, int step) => baskets(player.Vip).AccFlag[step];
}
