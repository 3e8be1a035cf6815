using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.GameCommon.STATION_TYPE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Battles of a season, of its eve and of festivals: when they can begin, and what is special in them.</summary>
internal static class SeasonRuns
{
    /// <summary>The rate of a page that would always be found.</summary>
    private const int FullRate = 10_000;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_COLLECTION, FindPage);
        on.Command(GAME_BEHAIVOR_SEASON_FAIL, static request =>
        {
            ResetWeek(request, request.Argument(1, min: (int)SEASON, max: (int)SEASON2));
            request.Answer(GAME_BEHAIVOR_SEASON_FAIL);
        });
    }

    /// <summary>
    /// Sets the newest week back to its first island, after a battle in it was lost or left. Earlier weeks stay won. A battle that was left
    /// in the season before changes nothing, since its island is not in this season's list.
    /// </summary>
    public static void ResetWeek(Request request, int mode)
    {
        var run = request.Player.Run;
        if (SeasonEdition.Of(mode) is not { } season || run.GetCurWeeks(mode) != run.GetMaxWeeks(mode))
            return;
        var row = request.Server.Rules.CarnivalWeeks.GetConf(mode, run.GetCurWeeks(mode));
        if (row is null || run.GetCurWeeksInfo(mode) is not { } week || !row.HasChapter(week.CurStage))
            return;
        // Who closes the game after a defeat gives the same battle up once more when he comes back.
        if (week.CurStage == row.BeginStageIndex && request.Player.Journey.IsRunning)
            request.Player.Memory.SeasonFalls++;
        week.Reset();
        week.CurStage = row.BeginStageIndex;
        SetStarsOfNextIsland(request, season);
    }

    /// <summary>Refuses to begin a battle of a mode that is closed today. One that has begun can be played to its end.</summary>
    public static void CheckOpen(Request request, int mode)
    {
        var events = request.Player.Events;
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
    public static void CountWonRoom(Request request)
    {
        if (request.Player.Journey.Won < 1)
            return;
        if ((STATION_TYPE)request.Player.Run.RunIsElite == FESTIVAL)
            CountFestivalRoom(request);
        if ((STATION_TYPE)request.Player.Run.RunIsElite != IMMORTAL
            || Array.Find(SeasonEdition.All, season => request.Player.Events.IsOpen(season.Eve)) is not { } season)
            return;
        var isFirst = season == SeasonEdition.A;
        var box = isFirst ? request.Player.Run.FestivalBox : request.Player.Run.FestivalBox2;
        box.SeasonPreFestivalGameTotalScore++;
        request.Answer(Result.CMD_SEASON_PRE_FESTIVAL_GAME_TOTAL_SCORE_UPDATE, box.SeasonPreFestivalGameTotalScore, isFirst ? 0 : 1);
    }

    /// <summary>Notes when a week of a season has opened: its torches burn down from then on.</summary>
    public static void NoteWeekOpening(Request request, int mode, int week)
    {
        if (Station.IsSeason(mode))
            request.Player.Run.ActivityWeekOpenTimeList.Set((byte)week, (int)request.Server.Now);
    }

    /// <summary>
    /// The next island is as hard for the player as the last one was, though its own monsters are stronger. After a defeat on the first island
    /// of a week it is easier.
    /// </summary>
    public static void SetStarsOfNextIsland(Request request, SeasonEdition season)
    {
        var run = request.Player.Run;
        if (request.Server.Rules.CarnivalWeeks.IsAllWon(run, season.Mode))
            return;
        HeadStarts.SetSeasonStars(request.Server.Rules, request.Player, season, run.GetWeeksMaxInfo(season.Mode).CurStage);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE, id: 0, run.SeasonGameStar.SeasonStar);
    }

    /// <summary>Sometimes puts the page of a book into a room, as long as the player lacks that page.</summary>
    public static void HidePage(Request request, Level_main room)
    {
        if (request.Server.Rules.Collection.GetBeanById(room.CollectionID) is { } page
            && request.Player.Draw(1, FullRate) <= page.Rate && EventQuests.NeedsPage(request, page))
            request.Player.Run.CollectionData.PreCollectionID = page.ID;
    }

    private static void FindPage(Request request)
    {
        var collection = request.Player.Run.CollectionData;
        var page = request.Argument(1);
        var isThere = request.Player.Journey.IsRunning && page == collection.PreCollectionID && collection.IsCollection == 0;
        if (!isThere || request.Server.Rules.Collection.GetBeanById(page) is not { } row || !EventQuests.GivePage(request, row))
            throw new Refusal(RefusalCode.Argument, $"page {page} does not lie in this room");
        collection.IsCollection = 1;
        request.Answer(GAME_BEHAVIOR_COLLECTION, page);
    }

    private static void CountFestivalRoom(Request request)
    {
        var isFirst = request.Player.Events.IsOpen(GameEvent.KiteRun);
        if (!isFirst && !request.Player.Events.IsOpen(GameEvent.DrumRun))
            return;
        var box = isFirst ? request.Player.Run.FestivalBox : request.Player.Run.FestivalBox2;
        box.FestivalGameTotalScore++;
        request.Answer(Result.CMD_FESTIVAL_GAME_TOTAL_SCORE_UPDATE, box.FestivalGameTotalScore, isFirst ? 0 : 1);
    }
}
