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
    private const int Finds = 9000;

    public static void Register(HandlerTable on) => on.Command(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD, HuntQuickly);

    /// <summary>Gives the player what the hunters have found since he last collected it.</summary>
    public static void Collect(Request r, BuildListInfo ground)
    {
        var away = r.Server.Now - ground.UpdateTime;
        if (ground.Level < 1 || away <= r.Server.Constant(Tuning.ShortestHunt))
            throw new Refusal(RefusalCode.TooEarly, $"the hunters left {away} seconds ago");
        r.GiveTogether(Hunt(r, (int)Math.Min(away, r.Server.Rules.BuildList.Hunting?.ValueNum ?? 0)));
        ground.UpdateTime = (int)r.Server.Now;
        r.Count(Deed.Finds);
    }

    /// <summary>
    /// What hunters find in some seconds: experience and gold, which depend on the player's chapter, and a drop for each full hour.
    /// </summary>
    public static List<RewardData> Hunt(Request r, int seconds)
    {
        var (experience, gold) = HuntRules.LootOf(r.Server.Rules, r.Player.Run,
            r.Player.Buildings.LevelOf(Building.HuntingGround), seconds);
        List<RewardData> rewards = [new(Rewards.Experience, 0, experience), new(Rewards.Money, Currency.Gold, gold)];
        for (var hours = seconds / TimeOfDay.Hour; hours > 0; hours--)
            rewards.AddRange(Drops.Open(r, Finds));
        rewards.AddRange(FestivalGoods.OfHunt(r.Player, seconds / TimeOfDay.Hour));
        return [.. rewards.Merged()];
    }

    private static void HuntQuickly(Request r)
    {
        r.Expect(1, Building.HuntingGround);
        var forKeys = r.Flag(2);
        var forVideo = r.Flag(3);
        var run = r.Player.Run;
        if (r.Player.Buildings.LevelOf(Building.HuntingGround) < 1 || r.Server.Rules.BuildList.Hunting?.QuickHunts is not { } offer)
            throw new Refusal(RefusalCode.Closed, "there is no hunting ground");
        if (forKeys)
        {
            Stamina.Grow(r);
            r.Pay(Currency.Stamina, offer.UseKeyNum);
        }
        else if (run.HuntingFreeTimes < r.Server.Constant(Tuning.FreeHunts) + r.Privilege(Privilege.FreeHunts))
        {
            if (forVideo)
                r.SpendVideo(VideoFor.Hunt);
            run.HuntingFreeTimes++;
        }
        else if (!forVideo && run.HuntingTimes < offer.DiamondCount)
        {
            r.Pay(Currency.Diamonds, offer.NeedPriceList[run.HuntingTimes]);
            run.HuntingTimes++;
        }
        else
            throw new Refusal(RefusalCode.SoldOut, $"{run.HuntingTimes} quick hunts were paid for today");

        var times = forVideo && !forKeys ? 2 : 1;
        r.GiveTogether(Hunt(r, offer.BuyTimes * TimeOfDay.Hour * times));
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD,
            Building.HuntingGround, 0, 0, 0, 0, run.HuntingTimes, run.HuntingFreeTimes);
    }
}
