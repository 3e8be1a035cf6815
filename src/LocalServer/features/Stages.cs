using ClientLogic.GameCommon;
using Game.Save;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Opens the next stage when one is won, and the next week after the last stage of a week. A week is one round through the stages of a
/// mode.
/// </summary>
internal static class Stages
{
    private const int None = -1;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_REPORT_STAGE_SUCCESS, Advance);
        on.Command(Command.CMD_CARNIVAL_WEEKS_SWITCH, request =>
        {
            var mode = request.Argument(1, max: (int)STATION_TYPE.GUARD_TRIBE2);
            // In the realm of the gods the player may choose each week. Elsewhere he has to reach it first.
            var lastWeek = mode == Station.Realm
                ? request.Server.Rules.CarnivalWeeks.GetMaxWeeksNum(mode) - 1
                : request.Player.Run.GetMaxWeeks(mode);
            var week = request.Argument(0, max: lastWeek);
            request.Player.Run.SetCurWeeks(mode, week);
            request.Answer(Result.CMD_CARNIVAL_WEEKS_SWITCH, week, mode);
        });
        on.Command(Command.CMD_RESET_DIE_TIMES, request =>
        {
            var mode = request.Argument(0, max: Station.Season2);
            var week = request.Argument(1, max: request.Player.Run.GetMaxWeeks(mode));
            request.Player.Run.GetWeeksInfo(mode, week).DieNumList.CleanUp();
            request.Answer(Result.CMD_RESET_DIE_TIMES, mode, week, None);
        });
    }

    /// <summary>Opens the next stage if the last room of the present one is won. Game masters may open any stage.</summary>
    private static void Advance(Request request)
    {
        var run = request.Player.Run;
        var mode = request.Argument(1, max: (int)STATION_TYPE.GUARD_TRIBE2);
        var isWon = request.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(run.RunStage)?.ArgsOpen <= request.Player.Journey.Won;
        if (isWon && mode == Realm.Mode && mode == run.RunIsElite)
        {
            Realm.Win(request);
            request.Player.Journey.Won = None; // a victory counts only once
        }

        if (!Modes.HasChapters(mode))
            return;
        var week = run.GetCurWeeksInfo(mode);
        var lastStage = request.Server.LastStage(mode, week.WeeksID);
        var nextStage = request.Argument(0, min: 1, max: lastStage + 1);
        var openedWeek = 0;
        var isOpenedByMaster = request.Server.HasMasters && nextStage > week.CurStage;
        var isNextStage = mode == run.RunIsElite && nextStage == run.RunStage + 1 && nextStage == week.CurStage + 1;
        if (isOpenedByMaster || isNextStage)
        {
            if (!isOpenedByMaster && !isWon)
                throw new Refusal(RefusalCode.Argument, $"stage {run.RunStage} is not won: only room {request.Player.Journey.Won} is");
            week.CurStage = nextStage;
            week.StageNum = 0;
            if (mode == HeroRoad.Mode)
                HeroGifts.SendGift(request, nextStage);
            if (nextStage > lastStage)
                openedWeek = OpenNextWeek(request, mode, week.WeeksID);
            if (SeasonEdition.Of(mode) is { } season)
                SeasonRuns.SetStarsOfNextIsland(request, season);
        }

        var firstStageOfWeek = openedWeek > 0 ? run.GetWeeksInfo(mode, openedWeek).CurStage : 0;
        request.Answer(Result.CMD_REPORT_STAGE_SUCCESS, week.CurStage, mode, openedWeek, firstStageOfWeek, 0);
    }

    /// <summary>Opens the week after one whose last stage was won.</summary>
    /// <returns>The new week, or 0 when there is none.</returns>
    private static int OpenNextWeek(Request request, int mode, int week)
    {
        var openedWeek = OpenWeek(request, mode, week + 1);
        if (openedWeek == 0 && mode == Station.Story)
            Letters.SendIslandGift(request);
        return openedWeek;
    }

    /// <summary>Opens a week at its first stage.</summary>
    /// <returns>The week, or 0 when the mode has no such week.</returns>
    private static int OpenWeek(Request request, int mode, int week)
    {
        var run = request.Player.Run;
        if (request.Server.Rules.CarnivalWeeks.GetConf(mode, week) is not { } row || run.AddWeeksInfo(mode, week) < 0)
            return 0;
        run.GetWeeksInfo(mode, week).CurStage = row.BeginStageIndex;
        run.SetMaxWeeks(mode, week);
        if (mode == HeroRoad.Mode)
            HeadStarts.MoveOnHeroRoad(request.Server.Rules, request.Player);
        SeasonRuns.NoteWeekOpening(request, mode, week);
        return week;
    }
}
