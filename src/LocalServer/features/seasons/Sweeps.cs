using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>Sweeps chapters of the hero road that were won: their rooms pay once more, without a battle.</summary>
internal static class Sweeps
{
    public static void Register(HandlerTable on) => on.Command(GAME_BUILD_LIST_OPTION_QUICK_GAME_END, static r =>
    {
        if (r.Raw(3) == HeroRoad.Mode)
            Sweep(r);
        else
            Defence.Raid(r);
    });

    private static void Sweep(Request r)
    {
        Journeys.Check(r, Tuning.RaidJourney);
        var run = r.Player.Run;
        var road = new HeroRoad(r.Server.Rules, r.Player.Run);
        var journey = r.Number(1);
        var chapter = r.Number(2, min: 1);
        if (!road.CanSweep(journey, chapter)
            || r.Server.Rules.CarnivalWeeks.GetConf(HeroRoad.Mode, journey)?.Holds(chapter) != true
            || r.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(chapter) is not { } stage)
            throw new Refusal(RefusalCode.NotDone, $"chapter {chapter} of journey {journey} is not won");
        if (road.SweepsLeft(r.Player.Vip, r.Server.Now) < 1)
            throw new Refusal(RefusalCode.SoldOut, $"{run.QuickGameEndTimes} chapters were swept today");
        Stamina.Grow(r);
        r.Pay(Currency.Stamina, r.Server.Constant(Tuning.RaidStamina));
        run.QuickGameEndTimes++;
        Show(Enumerable.Range(1, stage.ArgsOpen - 1), ITEM_NOTICE_TYPE.INT_QUICK_GAME_END1);
        Show([stage.ArgsOpen], ITEM_NOTICE_TYPE.INT_QUICK_GAME_END4); // the boss waits in the last room
        r.Answer(GAME_BUILD_LIST_OPTION_QUICK_GAME_END, journey, chapter, HeroRoad.Mode, run.QuickGameEndTimes);

        void Show(IEnumerable<int> rooms, ITEM_NOTICE_TYPE window) =>
            r.GiveTogether([.. rooms.SelectMany(room => Loot.Of(r, HeroRoad.Mode, stage, room)).Merged()], window);
    }
}
