using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>What a season gives beside its battles: blessings, stars, and its last letter.</summary>
internal static class SeasonGifts
{
    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_SEASON_ADDITION_ACTIVE_FLAG, ActivateBlessing);
        on.Command(GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE, SetStars);
        on.Command(GAME_BUILD_LIST_OPTION_SEASON_END_REWARD, TakeLetter);
    }

    /// <summary>Notes a blessing that the player was given. It is no item of his bag, and lasts until the next season.</summary>
    /// <returns>False for any other item.</returns>
    public static bool TryBless(Request request, int item)
    {
        if (SeasonEdition.BlessingFlagOf(request.Server.Rules, item) is not { } flag)
            return false;
        request.Player.Run.SeasonAdditionGainFlagList[flag] = true;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SEASON_ADDITION_GAIN_FLAG, id: 0, flag);
        return true;
    }

    /// <summary>Whether a reward is a blessing. Blessings end with their season, so none is sent after it.</summary>
    public static bool IsBlessing(GameServer server, LocalSave.RewardData reward) =>
        reward.type == Rewards.Item && SeasonEdition.BlessingFlagOf(server.Rules, reward.id) is not null;

    /// <summary>The goods of the last letter of a season that ends, for a player who has the season's square and never opened it.</summary>
    public static List<LocalSave.RewardData> TakeUnclaimed(EventRun run)
    {
        var season = Array.Find(SeasonEdition.All, season => season.Season == run.Event);
        var hasLetter = season?.HasLetter(run.Player.Run) == true && run.Player.Buildings.LevelOf(Building.SeasonSquare) > 0;
        return hasLetter ? OpenLetter(run.Server, run.Player, season!) : [];
    }

    private static void TakeLetter(Request request)
    {
        var season = Array.Find(SeasonEdition.All,
            season => request.Player.Events.IsOpen(season.Season)
                && !request.Player.Events.IsOpen(season.Play) && season.HasLetter(request.Player.Run))
            ?? throw new Refusal(RefusalCode.Taken, "no season has a letter for this player");
        request.GiveWithMessage(OpenLetter(request.Server, request.Player, season));
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SEASON_END_REWARD, id: 0, season.Row);
    }

    /// <summary>Marks the last letter of a season as opened, and returns its goods.</summary>
    private static List<LocalSave.RewardData> OpenLetter(GameServer server, Character player, SeasonEdition season)
    {
        if (season == SeasonEdition.A)
            player.Run.FestivalBox.QuestActivityEndReward = true;
        else
            player.Run.FestivalBox.QuestActivity2EndReward = true;
        return (server.Rules.Season.GetBeanById(season.Row)?.EndRewardSet).Rewards();
    }

    private static void ActivateBlessing(Request request)
    {
        var blessing = request.Argument(1);
        var run = request.Player.Run;
        if (SeasonEdition.BlessingFlagOf(request.Server.Rules, blessing) is not { } flag || !run.SeasonAdditionGainFlagList[flag])
            throw new Refusal(RefusalCode.NotDone, $"blessing {blessing} was not found");
        if (run.SeasonAdditionActiveFlagList[flag])
            throw new Refusal(RefusalCode.Taken, $"blessing {blessing} is in use");
        run.SeasonAdditionActiveFlagList[flag] = true;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SEASON_ADDITION_ACTIVE_FLAG, blessing, flag);
    }

    private static void SetStars(Request request)
    {
        if (Array.Find(SeasonEdition.All, season => request.Player.Events.IsOpen(season.Play)) is not { } season
            || !season.HasStarLevels(request.Server.Rules, request.Player.Run))
            throw new Refusal(RefusalCode.Closed, "the season has no stars yet");
        var stars = request.Argument(1, max: request.Server.Rules.Season.GetBeanById(season.Row)!.SeasonStarMax);
        request.Player.Run.SeasonGameStar.SeasonStar = (byte)stars;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE, id: 0, stars);
    }
}
