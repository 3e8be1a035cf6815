using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The gifts of the small passes. Each level has one for all players, and one for those who have bought the second lane.</summary>
internal static class PassGifts
{
    /// <summary>The lanes, as the client numbers them: the free one, and those that are bought with diamonds or money.</summary>
    private const int Free = 0, ForDiamonds = 1, ForMoney = 2;

    private static readonly Pass[] passes =
    [
        new(PassKind.Trail, GameEvent.Trail, GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_GET_REWARD, ForMoney),
        new(PassKind.Colours, GameEvent.Colours, GAME_BUILD_LIST_OPTION_DYING_PASSPORT_GET_REWARD, ForDiamonds),
        new(PassKind.HighTrail, GameEvent.HighTrail, GAME_BUILD_LIST_OPTION_PASSPORT_QUEST_GET_REWARD, ForMoney),
        new(PassKind.Baking, GameEvent.BakeOff, GAME_BUILD_LIST_OPTION_PASSPORT_FINEFOOD_GET_REWARD, ForMoney),
    ];

    public static void Register(HandlerTable on)
    {
        foreach (var pass in passes)
            on.Command(pass.Command, request => TakeGift(request, pass));
    }

    /// <summary>Takes all gifts that a player has reached but not claimed when the pass ends.</summary>
    public static List<RewardData> TakeUnclaimed(EventRun run)
    {
        var rules = run.Server.Rules;
        var vip = run.Player.Vip;
        var gifts = new List<RewardData>();
        foreach (var (kind, _, _, _) in passes.Where(pass => pass.Event == run.Event))
        {
            var levels = kind.Table(rules);
            var chest = kind.ChestLevel(rules);
            while (kind.IsChestDue(rules, run.Player.Run, vip))
            {
                gifts.AddRange((levels.GetBeanById(chest)?.FreeReward_2).Rewards());
                vip.Passport2.GainLevel++;
            }

            // The lanes that the player has: true is the free one, and false the one that can be bought.
            bool[] lanes = kind.IsBought(vip) ? [true, false] : [true];
            foreach (var level in levels.GetAllBeans().Where(level => level.ID < chest && kind.IsReached(run.Player.Run, vip, level)))
                foreach (var isFree in lanes)
                {
                    var takenFlags = TakenFlags(run.Player, kind, isFree);
                    if (takenFlags[level.ID])
                        continue;
                    takenFlags[level.ID] = true;
                    gifts.AddRange((isFree ? level.FreeReward_2 : kind.PaidGifts(level)).Rewards());
                }
        }

        return gifts;
    }

    private static void TakeGift(Request request, Pass pass)
    {
        var kind = pass.Kind;
        var lane = request.Argument(1, min: Free, max: ForMoney);
        var id = request.Argument(2, max: byte.MaxValue);
        var isFree = lane == Free;
        var isLaneOpen = isFree || (lane == pass.Lane && kind.IsBought(request.Player.Vip));
        if (!isLaneOpen || !request.Player.Events.IsOpen(pass.Event) || kind.Table(request.Server.Rules).GetBeanById(id) is not { } level)
            throw new Refusal(RefusalCode.Closed, $"lane {lane} of pass {pass.Event} has no level {id} now");
        var isChest = id >= kind.ChestLevel(request.Server.Rules);
        var isReached = isChest
            ? isFree && kind.IsChestDue(request.Server.Rules, request.Player.Run, request.Player.Vip)
            : kind.IsReached(request.Player.Run, request.Player.Vip, level);
        if (!isReached)
            throw new Refusal(RefusalCode.NotDone, $"level {id} of pass {pass.Event} is not reached");
        if (isChest)
            request.Player.Vip.Passport2.GainLevel++;
        else
        {
            var takenFlags = TakenFlags(request.Player, kind, isFree);
            if (takenFlags[id])
                throw new Refusal(RefusalCode.Taken, $"the gift of level {id} of pass {pass.Event} was taken");
            takenFlags[id] = true;
        }

        request.GiveWithMessage((isFree ? level.FreeReward_2 : kind.PaidGifts(level)).Rewards());
        request.Answer(pass.Command, lane, id, 0, 0, 0, isChest ? request.Player.Vip.Passport2.GainLevel : 0);
    }

    private static ClientNet.Common.Collection.CustomBitArray TakenFlags(Character player, PassKind kind, bool isFree) =>
        isFree ? kind.ClaimedFreeGifts(player.Vip) : kind.ClaimedPaidGifts(player.Vip);

    /// <param name="Event">The event that is open as long as the pass.</param>
    /// <param name="Command">The command that claims a gift.</param>
    /// <param name="Lane">The number of the lane that can be bought.</param>
    private sealed record Pass(PassKind Kind, [IdOf("EventCalendar")] int Event, GAME_BUILD_LIST_OPTION_TYPE Command, int Lane);
}
