using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>Sweeps chapters of the hero road that were won: the player gets the loot of their rooms once more, without a battle.</summary>
internal static class Sweeps
{
    public static void Register(HandlerTable on) => on.Command(GAME_BUILD_LIST_OPTION_QUICK_GAME_END, static request =>
    {
        if (request.RawArgument(3) == HeroRoad.Mode)
            Sweep(request);
        else
            Defence.Raid(request);
    });

    private static void Sweep(Request request)
    {
        Journeys.CheckReached(request, Tuning.RaidJourney);
        var run = request.Player.Run;
        var road = new HeroRoad(request.Server.Rules, request.Player.Run);
        var journey = request.Argument(1);
        var chapter = request.Argument(2, min: 1);
        if (!road.CanSweep(journey, chapter)
            || request.Server.Rules.CarnivalWeeks.GetConf(HeroRoad.Mode, journey)?.HasChapter(chapter) != true
            || request.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(chapter) is not { } stage)
            throw new Refusal(RefusalCode.NotDone, $"chapter {chapter} of journey {journey} is not won");
        if (road.SweepsLeft(request.Player.Vip, request.Server.Now) < 1)
            throw new Refusal(RefusalCode.SoldOut, $"{run.QuickGameEndTimes} chapters were swept today");
        Stamina.Refill(request);
        request.Pay(Currency.Stamina, request.Server.Constant(Tuning.RaidStamina));
        run.QuickGameEndTimes++;
        GiveLoot(request, HeroRoad.Mode, stage);
        request.Answer(GAME_BUILD_LIST_OPTION_QUICK_GAME_END, journey, chapter, HeroRoad.Mode, run.QuickGameEndTimes);
    }

    /// <summary>Gives the loot of all rooms of a chapter, with what the player gets besides. One window shows all of it.</summary>
    public static void GiveLoot(Request request, int mode, Stage_Level_stagechapter stage, params IEnumerable<LocalSave.RewardData> extra)
    {
        Give([.. extra, .. Enumerable.Range(1, stage.ArgsOpen - 1).SelectMany(Draw)], ITEM_NOTICE_TYPE.INT_QUICK_GAME_END1);
        Give(Draw(stage.ArgsOpen), ITEM_NOTICE_TYPE.INT_QUICK_GAME_END4); // the boss waits in the last room

        IEnumerable<LocalSave.RewardData> Draw(int room) => Loot.Draw(request, mode, stage, room);

        // Offerings are good for one run, so nobody gets them at home.
        void Give(IEnumerable<LocalSave.RewardData> loot, ITEM_NOTICE_TYPE window) => request.GiveForWindow(
            [.. loot.Merged().Where(static reward => (reward.type, reward.id) != (Rewards.Money, Currency.Offerings))],
            window, Rewards.KeptSecret);
    }
}
