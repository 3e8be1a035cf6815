using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.STATION_TYPE;

namespace LocalServer;

/// <summary>The rules of the modes in which battles are fought: which stages are open to a player, and what a battle costs.</summary>
internal static class Modes
{
    /// <summary>Reads the stage that the player asks for. It is refused if he has not reached it.</summary>
    public static int ReadStage(Request request, int mode, byte argument)
    {
        var run = request.Player.Run;
        if (mode == Realm.Mode)
        {
            var dream = request.Server.Rules.Gods_Punish.GetBeanById(run.GetCurWeeks(mode))?.StageID
                ?? throw new Refusal(RefusalCode.Closed, "no dream was chosen");
            return request.ExpectArgument(argument, dream);
        }

        if (request.Server.Rules.CarnivalWeeks.GetConf(mode, run.GetCurWeeks(mode)) is not { } week)
            throw new Refusal(RefusalCode.Argument, $"mode {mode} is closed");
        var firstStage = Math.Max(1, week.BeginStageIndex);
        var lastStage = HasChapters(mode) ? Math.Clamp(run.GetCurWeeksInfo(mode).CurStage, firstStage, week.MaxStage) : week.MaxStage;
        return request.Argument(argument, min: firstStage, max: lastStage);
    }

    /// <summary>Whether the stages of a mode open one after another.</summary>
    public static bool HasChapters(int mode) => Station.IsChapter(mode) || Station.IsSeason(mode);

    /// <summary>Refuses a battle that is closed today, or that the player cannot pay for. The price is not taken yet.</summary>
    public static void CheckStart(Request request, int mode)
    {
        SeasonRuns.CheckOpen(request, mode);
        if (Station.IsDefence(mode))
            Defence.CheckStart(request, mode);
        Stamina.Refill(request);
        request.CheckCanPay(PriceOf(request, mode));
    }

    /// <summary>
    /// Takes the price of a battle and counts it, when the hero enters the first room. So a battle that is never entered costs nothing.
    /// </summary>
    public static void Enter(Request request, int mode)
    {
        if (mode == Station.Training)
            return; // practice costs nothing, and counts for nothing
        var run = request.Player.Run;
        var price = PriceOf(request, mode).ToList();
        switch ((STATION_TYPE)mode)
        {
            case SECRET:
                CountDream(request);
                break;
            case FESTIVAL:
                run.FestivalBox.FesivalGameTimes++;
                run.FestivalBox2.FesivalGameTimes = run.FestivalBox.FesivalGameTimes;
                break;
            case IMMORTAL:
                run.FestivalBox.SeasonPreFesivalGameTimes++;
                run.FestivalBox2.SeasonPreFesivalGameTimes = run.FestivalBox.SeasonPreFesivalGameTimes;
                break;
            case SEASON or SEASON2:
                run.QuestActivityGameTimes++;
                break;
            case GUARD_TRIBE or GUARD_TRIBE2:
                run.GuardTribe.JoinTimes++;
                break;
        }

        request.Pay(price);
        if (price is [{ type: Rewards.Money } cost])
        {
            request.Player.Journey.PaidCurrency = cost.id;
            request.Player.Journey.Paid = cost.count;
        }

        Fights.CountStart(request, (STATION_TYPE)mode);
        Talents.GiveThreads(request);
    }

    /// <summary>How many free visits to the realm by souls of pets are used today, with the one for this battle.</summary>
    public static int UsedSoulDreams(Request request, int mode) =>
        request.Player.Run.BabyData.BabySecretTimes + (mode == Realm.Mode && NextDreamPrice(request) == DreamPrice.Souls ? 1 : 0);

    /// <summary>The price of the player's next battle in a mode; empty when it is free.</summary>
    private static IEnumerable<LocalSave.RewardData> PriceOf(Request request, int mode)
    {
        var run = request.Player.Run;
        return (STATION_TYPE)mode switch
        {
            SECRET => NextDreamPrice(request) switch
            {
                DreamPrice.Keys =>
                    [new(Rewards.Item, request.Server.Constant(Tuning.RealmKey), request.Server.Constant(Tuning.RealmKeyCount))],
                DreamPrice.Diamonds =>
                    [new(Rewards.Money, Currency.Diamonds, request.Server.Constant(Tuning.RealmPriceRow(run.SecretPayTimes)))],
                _ => [],
            },
            FESTIVAL => PriceOfGame(request, run.FestivalBox.FesivalGameTimes, Tuning.FreeFestivalGames, Tuning.FestivalPrices),
            IMMORTAL => PriceOfGame(request, run.FestivalBox.SeasonPreFesivalGameTimes, Tuning.FreeEveGames, Tuning.EvePrices),
            SEASON or SEASON2 when run.QuestActivityGameTimes == 0 => [],
            TRAINING => [],
            _ => [new(Rewards.Money, Currency.Stamina, request.Server.Constant(Tuning.BattleStamina))],
        };
    }

    /// <summary>
    /// How the player pays for a visit to the realm. Free visits are used first, then those by souls of pets, then keys, and at last
    /// diamonds.
    /// </summary>
    private static DreamPrice NextDreamPrice(Request request)
    {
        var run = request.Player.Run;
        if (run.IsSecretFreeTime(request.Server.Now))
            return DreamPrice.Free;
        if (run.BabyData.BabySecretTimes < new PetSouls(request.Server.Rules, run.BabyData).HomeBonusOf(PetSouls.FreeDreams))
            return DreamPrice.Souls;
        var keys = request.Player.Bag.GetItemCount((uint)request.Server.Constant(Tuning.RealmKey));
        return keys >= request.Server.Constant(Tuning.RealmKeyCount) ? DreamPrice.Keys : DreamPrice.Diamonds;
    }

    private static void CountDream(Request request)
    {
        var run = request.Player.Run;
        switch (NextDreamPrice(request))
        {
            case DreamPrice.Free: run.SecretFreeTime = (int)(request.Server.Now - request.Server.Now % TimeOfDay.Day); break;
            case DreamPrice.Souls: run.BabyData.BabySecretTimes++; break;
            case DreamPrice.Diamonds: run.SecretPayTimes++; break;
        }
    }

    /// <summary>The price of a festival's next game. Some are free each day, and the next ones cost more and more diamonds.</summary>
    private static IEnumerable<LocalSave.RewardData> PriceOfGame(Request request, int playedGames,
        [IdOf("Config_config")] int freeGamesId, [IdOf("Config_config")] int pricesId)
    {
        if (playedGames < request.Server.Constant(freeGamesId))
            return [];
        var prices = request.Server.Rules.Config_config.GetValueList(pricesId);
        var paidGames = playedGames - request.Server.Constant(freeGamesId);
        return paidGames < prices.Count
            ? [new(Rewards.Money, Currency.Diamonds, prices[paidGames])]
            : throw new Refusal(RefusalCode.SoldOut, $"{playedGames} games were played today");
    }

    private enum DreamPrice
    {
        Free,
        Souls,
        Keys,
        Diamonds,
    }
}
