/*
 * Serves claim commands from one table, where each row pairs a command and its answer with the
 * rules for its gift, its taken flags and its condition. Register binds a handler to each row, and
 * the handler checks the request, marks the step as taken, gives the gift and answers.
 * TakeUnclaimed walks the same rows for one event and collects what is left. Both paths mark steps
 * in the player's own flags, so a step taken through one is passed over by the other.
 */
using TableTool;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using static Game.Save.LocalSave;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Rewards that the player can claim once when he has reached their step. The list has a line for each kind of them. While the event of a
/// kind is closed, or its table is empty, nothing can be claimed.
/// </summary>
internal static class Claims
{
    /// <summary>
    /// Rows hold no player state: their lambdas pick the table and the player's data anew on each
    /// call, so one instance serves all players. Two rows may read the same data, as the plain and
    /// great torch rewards do, but they mark different flags, so taking one leaves the other open.
    /// </summary>
    private static readonly Claim[] allClaims =
    [
        // the fund, and the thanks of the village
        new FundClaim(), new FeedbackClaim(),

        // rewards for all that was paid during an event
        new TotalClaim(CMD_GET_CHARGET_MONEY_TOTAL, Result.CMD_GET_CHARGET_MONEY_TOTAL,
            [GameEvent.Market, GameEvent.Market2], static rules => rules.AccMoney, static vip => vip.AccMoney),
        new TotalClaim(CMD_GET_CHARGET_MONEY_TOTAL2, Result.CMD_GET_CHARGET_MONEY_TOTAL2,
            [GameEvent.Lanterns], static rules => rules.AccMoney2, static vip => vip.AccMoney2),
        new TotalClaim(CMD_GET_CHARGET_MONEY_NEW_TOTAL, Result.CMD_GET_CHARGET_MONEY_NEW_TOTAL,
            [GameEvent.Glow], static rules => rules.AccMoneyNew, static vip => vip.AccMoneyNew),
        new TotalClaim(CMD_GET_CHARGET_MONEY_NEW_TOTAL2, Result.CMD_GET_CHARGET_MONEY_NEW_TOTAL2,
            [GameEvent.GlowOfTheDay], static rules => rules.AccMoneyNew2, static vip => vip.AccMoneyNew2),

        // rewards for days on which enough was paid, the great ones apart
        new TorchClaim(CMD_ACC_MONEY_GET_DAY_REWARD, Result.CMD_ACC_MONEY_GET_DAY_REWARD,
            [GameEvent.Torches, GameEvent.Torches2], static vip => vip.MoneyData, isGreat: false),
        new TorchClaim(CMD_ACC_MONEYGET_DAY_BIG_REWARD, Result.CMD_ACC_MONEYGET_DAY_BIG_REWARD,
            [GameEvent.Torches, GameEvent.Torches2], static vip => vip.MoneyData, isGreat: true),
        new TorchClaim(CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, Result.CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY,
            [GameEvent.GlowTorches, GameEvent.GlowTorches2], static vip => vip.MoneyDataEnergy, isGreat: false),
        new TorchClaim(CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY, Result.CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY,
            [GameEvent.GlowTorches, GameEvent.GlowTorches2], static vip => vip.MoneyDataEnergy, isGreat: true),
        new RoundClaim(CMD_ACC_MONEY_GET_DAY_REWARD2, Result.CMD_ACC_MONEY_GET_DAY_REWARD2,
            [GameEvent.PicnicBasket], static rules => rules.ContAccMoneySmall2, static vip => vip.MoneyData2),
        new RoundClaim(CMD_ACC_MONEY_GET_DAY_REWARD3, Result.CMD_ACC_MONEY_GET_DAY_REWARD3,
            [GameEvent.TorchDays], static rules => rules.ContAccMoneySmall3, static vip => vip.MoneyData3),
        new RoundClaim(CMD_ACC_MONEYGET_DAY_BIG_REWARD3, Result.CMD_ACC_MONEYGET_DAY_BIG_REWARD3,
            [GameEvent.TorchDays], static rules => rules.ContAccMoneySmall3, static vip => vip.MoneyData3, isGreat: true),
        new BasketClaim(CMD_ACC_MONEY_GET_DAY_REWARD4, Result.CMD_ACC_MONEY_GET_DAY_REWARD4,
            [GameEvent.Basket], static rules => rules.ContAccMoneySmall4, static vip => vip.MoneyData4),
        new BasketClaim(CMD_ACC_MONEY_GET_DAY_REWARD5, Result.CMD_ACC_MONEY_GET_DAY_REWARD5,
            [GameEvent.Basket2], static rules => rules.ContAccMoneySmall5, static vip => vip.MoneyData5),
    ];

    public static void Register(HandlerTable on)
    {
        // The loop variable is new in each pass, so each handler keeps its own claim.
        foreach (var claim in allClaims)
            on.Command(claim.Command, request => TakeReward(request, claim));
    }

    /// <summary>Takes all rewards of an event that a player has reached but not claimed.</summary>
    public static List<RewardData> TakeUnclaimed(EventRun run)
    {
        var unclaimed = new List<RewardData>();
        // Rows without events, the fund and the feedback, never match here, so their rewards can
        // only be claimed by command.
        foreach (var claim in allClaims.Where(claim => claim.Events.Contains(run.Event)))
        {
            var takenFlags = claim.TakenFlags(run.Player);
            for (var step = 0; step < takenFlags.GetMaxNum(); step++)
            {
                // The gift is looked up before IsReached, because TotalClaim reads the step's row
                // there without a null check. For example, with steps at 30, 60 and 100 and a paid
                // sum of 60, the first two are collected and the third is skipped.
                if (takenFlags[step] || claim.GiftOf(run.Server, run.Player, step) is not { } gift
                    || !claim.IsReached(run.Server, run.Player, step))
                    continue;
                takenFlags[step] = true;
                unclaimed.AddRange(gift.Rewards());
            }
        }

        // The steps are already marked as taken, so the caller must deliver this list or the
        // rewards are lost.
        return unclaimed;
    }

    private static void TakeReward(Request request, Claim claim)
    {
        var step = request.Argument(0);
        var takenFlags = claim.TakenFlags(request.Player);
        // Array.Exists is false for an empty array, so claims without events need the length test
        // to count as open.
        var isOpen = claim.Events.Length == 0 || Array.Exists(claim.Events, request.Player.Events.IsOpen);
        // The bound is tested before the flag is read below: with room for 8 flags, step 8 is
        // refused here.
        if (!isOpen || step >= takenFlags.GetMaxNum() || claim.GiftOf(request.Server, request.Player, step) is not { } gift)
            throw new Refusal(RefusalCode.Closed, $"{claim.Command} has no reward {step} now");
        if (takenFlags[step])
            throw new Refusal(RefusalCode.Taken, $"reward {step} of {claim.Command} was taken");
        if (!claim.IsReached(request.Server, request.Player, step))
            throw new Refusal(RefusalCode.NotDone, $"reward {step} of {claim.Command} is not reached");
        // Each refusal throws before this point, so a refused request changes no flag and gives
        // nothing.
        takenFlags[step] = true;
        request.GiveWithMessage(gift.Rewards());
        request.Answer(claim.Result, step);
    }
}
