using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.STATION_TYPE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Battles of a season, of its eve and of festivals: when they can begin, and what is special in them.</summary>
internal static class SeasonRuns
{
    /// <summary>The rate of a page that would always be found.</summary>
    private const int FullRate = 10_000;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_COLLECTION, FindPage);
        on.Command(GAME_BEHAIVOR_SEASON_FAIL, static r =>
        {
            Lose(r, r.Number(1, min: (int)SEASON, max: (int)SEASON2));
            r.Answer(GAME_BEHAIVOR_SEASON_FAIL);
        });
    }

    /// <summary>
    /// Sets the newest week back to its first island after a battle in it was lost or left. Earlier weeks stay won, and a battle
    /// that was left in the season before changes nothing: its island is not in this season's list.
    /// </summary>
    public static void Lose(Request r, int mode)
    {
        var run = r.Player.Run;
        if (!Station.IsSeason(mode) || run.GetCurWeeks(mode) != run.GetMaxWeeks(mode))
            return;
        var row = r.Server.Rules.CarnivalWeeks.GetConf(mode, run.GetCurWeeks(mode));
        if (row is null || run.GetCurWeeksInfo(mode) is not { } week || !row.Holds(week.CurStage))
            return;
        week.Reset();
        week.CurStage = row.BeginStageIndex;
    }

    /// <summary>Refuses to begin a battle of a mode that is closed today. One that has begun can be played to its end.</summary>
    public static void Begin(Request r, int mode)
    {
        var events = r.Player.Events;
        var isOpen = (STATION_TYPE)mode switch
        {
            SEASON or SEASON2 => events.IsOpen(SeasonEdition.Of(mode)!.Play),
            FESTIVAL => events.IsOpen(GameEvent.KiteRun) || events.IsOpen(GameEvent.DrumRun),
            IMMORTAL => SeasonEdition.All.Any(season => events.IsOpen(season.Eve)),
            _ => true,
        };
        if (!isOpen)
            throw new Refusal(RefusalCode.Closed, $"mode {mode} is not played today");
    }

    /// <summary>
    /// Counts a point for each room that is won in an endless game, as long as its event lasts. The first room is empty and brings none.
    /// </summary>
    public static void Win(Request r)
    {
        if (r.Player.Journey.Won < 1)
            return;
        if ((STATION_TYPE)r.Player.Run.RunIsElite == FESTIVAL)
            WinFestival(r);
        if ((STATION_TYPE)r.Player.Run.RunIsElite != IMMORTAL
            || Array.Find(SeasonEdition.All, season => r.Player.Events.IsOpen(season.Eve)) is not { } season)
            return;
        var isFirst = season == SeasonEdition.A;
        var box = isFirst ? r.Player.Run.FestivalBox : r.Player.Run.FestivalBox2;
        box.SeasonPreFestivalGameTotalScore++;
        r.Answer(Told.CMD_SEASON_PRE_FESTIVAL_GAME_TOTAL_SCORE_UPDATE, box.SeasonPreFestivalGameTotalScore, isFirst ? 0 : 1);
    }

    /// <summary>Notes when a week of a season has opened: its torches burn down from then on.</summary>
    public static void OpenWeek(Request r, int mode, int week)
    {
        if (Station.IsSeason(mode))
            r.Player.Run.ActivityWeekOpenTimeList.Set((byte)week, (int)r.Server.Now);
    }

    /// <summary>Puts the page of a book into a room now and then, as long as the player misses it.</summary>
    public static void HidePage(Request r, Level_main room)
    {
        if (r.Server.Rules.Collection.GetBeanById(room.CollectionID) is { } page
            && r.Player.Draw(1, FullRate) <= page.Rate && EventQuests.Misses(r, page))
            r.Player.Run.CollectionData.PreCollectionID = page.ID;
    }

    private static void FindPage(Request r)
    {
        var collection = r.Player.Run.CollectionData;
        var page = r.Number(1);
        if (!r.Player.Journey.IsRunning || page != collection.PreCollectionID || collection.IsCollection != 0
            || r.Server.Rules.Collection.GetBeanById(page) is not { } row
            || !EventQuests.Give(r, row))
            throw new Refusal(RefusalCode.Argument, $"page {page} does not lie in this room");
        collection.IsCollection = 1;
        r.Answer(GAME_BEHAVIOR_COLLECTION, page);
    }

    private static void WinFestival(Request r)
    {
        var isFirst = r.Player.Events.IsOpen(GameEvent.KiteRun);
        if (!isFirst && !r.Player.Events.IsOpen(GameEvent.DrumRun))
            return;
        var box = isFirst ? r.Player.Run.FestivalBox : r.Player.Run.FestivalBox2;
        box.FestivalGameTotalScore++;
        r.Answer(Told.CMD_FESTIVAL_GAME_TOTAL_SCORE_UPDATE, box.FestivalGameTotalScore, isFirst ? 0 : 1);
    }
}
