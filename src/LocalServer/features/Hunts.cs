using ClientLogic.Data;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>
/// The hunting ground. Hunters find things until the player collects them. A quick hunt brings the finds of some hours at once.
/// </summary>
internal static class Hunts
{
    /// <summary>The row of the table of drops with the finds of an hour.</summary>
    private const int HourlyDrop = 9000;

    public static void Register(HandlerTable on) => on.Command(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD, HuntQuickly);

    /// <summary>Gives the player what the hunters have found since he last collected it.</summary>
    public static void Collect(Request request, BuildListInfo ground)
    {
        var secondsAway = request.Server.Now - ground.UpdateTime;
        if (ground.Level < 1 || secondsAway <= request.Server.Constant(Tuning.MinHuntTime))
            throw new Refusal(RefusalCode.TooEarly, $"the hunters left {secondsAway} seconds ago");
        var finds = DrawFinds(request, (int)Math.Min(secondsAway, request.Server.Rules.BuildList.Hunting?.ValueNum ?? 0));
        request.GiveForWindow(finds.ConvertAll(find => AddPassBonus(request, find)));
        ground.UpdateTime = (int)request.Server.Now;
        request.Count(Deed.HuntCollected);
    }

    /// <summary>
    /// What hunters find in some seconds: experience and gold, which depend on the player's chapter, and a drop for each hour.
    /// </summary>
    public static List<RewardData> DrawFinds(Request request, int seconds)
    {
        var (experience, gold) = HuntRules.LootOf(request.Server.Rules, request.Player.Run,
            request.Player.Buildings.LevelOf(Building.HuntingGround), seconds);
        List<RewardData> rewards = [new(Rewards.Experience, 0, experience), new(Rewards.Money, Currency.Gold, gold)];
        for (var hours = request.Player.DivideFairly(seconds, TimeOfDay.Hour); hours > 0; hours--)
            rewards.AddRange(Drops.Open(request, HourlyDrop));
        rewards.AddRange(FestivalGoods.OfHunt(request.Player, seconds));
        return [.. rewards.Merged()];
    }

    /// <summary>The pass adds to the experience and the gold of hunters, but not to their chance finds.</summary>
    private static RewardData AddPassBonus(Request request, RewardData find) =>
        find is { type: Rewards.Experience } or { type: Rewards.Money, id: Currency.Gold }
            ? find with { count = find.count + request.HarvestBonus(find.count) }
            : find;

    private static void HuntQuickly(Request request)
    {
        request.ExpectArgument(1, Building.HuntingGround);
        var paysWithKeys = request.FlagArgument(2);
        var watchesVideo = request.FlagArgument(3);
        var run = request.Player.Run;
        if (request.Player.Buildings.LevelOf(Building.HuntingGround) < 1
            || request.Server.Rules.BuildList.Hunting?.QuickHunts is not { } offer)
            throw new Refusal(RefusalCode.Closed, "there is no hunting ground");
        if (paysWithKeys)
        {
            Stamina.Refill(request);
            request.Pay(Currency.Stamina, offer.UseKeyNum);
        }
        else if (run.HuntingFreeTimes < request.Server.Constant(Tuning.FreeHunts) + request.PrivilegeBonus(Privilege.FreeHunts))
        {
            if (watchesVideo)
                request.SpendVideo(VideoFor.Hunt);
            run.HuntingFreeTimes++;
        }
        else if (!watchesVideo && run.HuntingTimes < offer.DiamondCount)
        {
            request.Pay(Currency.Diamonds, offer.NeedPriceList[run.HuntingTimes]);
            run.HuntingTimes++;
        }
        else
            throw new Refusal(RefusalCode.SoldOut, $"{run.HuntingTimes} quick hunts were paid for today");

        var factor = watchesVideo && !paysWithKeys ? 2 : 1;
        request.GiveForWindow(DrawFinds(request, offer.BuyTimes * TimeOfDay.Hour * factor));
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD,
            Building.HuntingGround, 0, 0, 0, 0, run.HuntingTimes, run.HuntingFreeTimes);
    }
}
