using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static Game.Save.LocalSave;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The defence of the tribe. The player can fight some battles a day, and claims the thanks of the tribe after each. He also gets gifts for
/// renown, and for the villagers whose help he has paid.
/// </summary>
internal static class Defence
{
    /// <summary>The modes of the two defences that take turns.</summary>
    private const int FirstMode = (int)STATION_TYPE.GUARD_TRIBE, SecondMode = (int)STATION_TYPE.GUARD_TRIBE2;

    /// <summary>Stands for the time at which the gift for supplies was taken, until the player has taken it.</summary>
    private const int Unclaimed = -1;

    /// <summary>The options of a round that say how many battles and raids it allows in a day.</summary>
    private const string BattlesOption = "[次数]", RaidsOption = "[扫荡次数]";

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_GUARD_TRIBE_GAME_JOIN_REWARD, TakeThanks);
        on.Command(Command.CMD_GUARD_TRIBE_RENOWN_GET_REWARD, TakeRenownGift);
        on.Command(Command.CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, CallVillager);
        on.Command(Command.CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD, ClaimSupplyGift);
    }

    /// <summary>Refuses a battle when none is left today, or when the player has not claimed the thanks for the last one.</summary>
    public static void CheckStart(Request request, int mode)
    {
        var tribe = request.Player.Run.GuardTribe;
        if (tribe.GetJoinRewardTimes < tribe.JoinTimes)
            throw new Refusal(RefusalCode.NotDone, "the tribe wants to say thanks first");
        CheckBattlesLeft(request, mode);
    }

    /// <summary>
    /// Opens the next round, when the last room of one was won. The number after the last round stands for a player who has won them all:
    /// he can raid each of them.
    /// </summary>
    public static void Win(Request request, int mode)
    {
        var run = request.Player.Run;
        var round = run.GetCurWeeks(mode);
        if (round < run.GetMaxWeeks(mode))
            return;
        run.SetMaxWeeks(mode, round + 1);
        request.Answer(Result.CMD_REPORT_STAGE_SUCCESS, run.RunStage, mode, round + 1, 0, 0);
    }

    /// <summary>Gives the prize for a round that was won with the crown of trouble. The result of the battle lists it.</summary>
    public static void GiveCrownPrize(Request request, int mode)
    {
        var prize = BattleExtra(request.Server, mode);
        request.Give(prize, Rewards.KeptSecret);
        CountThanks(request.Player, request.Session, prize);
    }

    /// <summary>Takes the thanks for all battles of a day that the player has not claimed.</summary>
    public static List<RewardData> TakeUnclaimedOfDay(GameServer server, Character player, Session? session)
    {
        var tribe = player.Run.GuardTribe;
        var unclaimed = new List<RewardData>();
        while (tribe.GetJoinRewardTimes < tribe.JoinTimes)
        {
            unclaimed.AddRange(ThanksFor(server, player, ModeOf(player)));
            tribe.GetJoinRewardTimes++;
        }

        if (unclaimed.Count > 0)
            CountThanks(player, session, unclaimed);
        return unclaimed;
    }

    /// <summary>
    /// Takes the gifts that the player has earned but not claimed: the one for supplies when the attack is over, and those for renown when
    /// the whole defence is over.
    /// </summary>
    public static IEnumerable<RewardData> TakeUnclaimed(EventRun run)
    {
        if (run.Event is GameEvent.Attack or GameEvent.Attack2)
            return TakeSupplyGift(run.Server, run.Player, run.Event == GameEvent.Attack ? FirstMode : SecondMode);
        var isFirst = run.Event == DefenceEdition.First.Event;
        if ((!isFirst && run.Event != DefenceEdition.Second.Event) || RenownOf(run.Player, DefenceEdition.ShownRenown) is not { } renown)
            return [];
        var earned = run.Server.Rules.GuardTribeRenownLevel.GetAllBeans()
            .FindAll(level => level.Type == DefenceEdition.ShownRenown && IsEarned(renown, level));
        foreach (var level in earned)
            renown.RewardFlag[level.Level] = true;
        return earned.SelectMany(level => (isFirst ? level.Reward : level.Reward2).Rewards());
    }

    /// <summary>
    /// Gives the loot of a round and the thanks of the tribe without a battle. The player must have won the round before.
    /// </summary>
    public static void Raid(Request request)
    {
        var run = request.Player.Run;
        var mode = request.Argument(3, min: FirstMode, max: SecondMode);
        var tribe = run.GuardTribe;
        var week = request.Argument(1, max: run.GetMaxWeeks(mode) - 1);
        if (tribe.QuickGameJoinTimes >= OptionValue(request, mode, RaidsOption))
            throw new Refusal(RefusalCode.SoldOut, $"{tribe.QuickGameJoinTimes} raids were made today");
        CheckBattlesLeft(request, mode);
        Stamina.Refill(request);
        request.Pay(Currency.Stamina, request.Server.Constant(Tuning.BattleStamina));
        tribe.JoinTimes++;
        tribe.QuickGameJoinTimes++;
        var thanks = ThanksFor(request.Server, request.Player, mode);
        tribe.GetJoinRewardTimes++;
        if (request.Server.Rules.CarnivalWeeks.GetConf(mode, week) is { } round
            && request.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(round.BeginStageIndex) is { } stage)
            Sweeps.GiveLoot(request, mode, stage, thanks);
        CountThanks(request.Player, request.Session, thanks);
        request.Answer(GAME_BUILD_LIST_OPTION_QUICK_GAME_END, week,
            request.RawArgument(2), mode, tribe.JoinTimes, tribe.QuickGameJoinTimes);
        request.Answer(Result.CMD_GUARD_TRIBE_GAME_JOIN_REWARD, mode);
    }

    private static void TakeThanks(Request request)
    {
        var tribe = request.Player.Run.GuardTribe;
        var mode = request.Argument(0, min: FirstMode, max: SecondMode);
        if (tribe.GetJoinRewardTimes >= tribe.JoinTimes || ThanksFor(request.Server, request.Player, mode) is not { Count: > 0 } thanks)
            throw new Refusal(RefusalCode.NotDone, "there is no battle to thank for");
        tribe.GetJoinRewardTimes++;
        request.GiveWithMessage(thanks);
        CountThanks(request.Player, request.Session, thanks);
        request.Answer(Result.CMD_GUARD_TRIBE_GAME_JOIN_REWARD, mode);
    }

    private static void TakeRenownGift(Request request)
    {
        var type = request.Argument(0, max: 3);
        var levelNumber = request.Argument(1);
        var level = request.Server.Rules.GuardTribeRenownLevel.GetAllBeans().Find(row => row.Type == type && row.Level == levelNumber);
        if (level is null || RenownOf(request.Player, type) is not { } renown || !IsEarned(renown, level))
            throw new Refusal(RefusalCode.NotDone, $"level {levelNumber} of renown has nothing to give");
        renown.RewardFlag[levelNumber] = true;
        request.GiveWithMessage(Rewards.Read(ModeOf(request.Player) == FirstMode ? level.Reward : level.Reward2));
        request.Answer(Result.CMD_GUARD_TRIBE_RENOWN_GET_REWARD, type, levelNumber, 0, renown.CurrentyNum);
    }

    private static void CallVillager(Request request)
    {
        var tribe = request.Player.Run.GuardTribe;
        var villagerID = request.Argument(0, min: 1);
        CheckUnderAttack(request, ModeOf(request.Player));
        var helpers = tribe.Logistics.ToArray();
        var nextVillager = request.Server.Rules.GuardTribeLogistics.GetAllBeans()
            .Find(row => row.ID > 0 && !Array.Exists(helpers, helper => helper.LogisticsID == row.ID));
        if (nextVillager is null || nextVillager.ID != villagerID)
            throw new Refusal(RefusalCode.Argument, $"villager {villagerID} does not come next");
        request.Pay((ModeOf(request.Player) == FirstMode ? nextVillager.Consume : nextVillager.Consume2).Costs());
        tribe.Logistics.Add(new GuardLogisticsInfo { LogisticsID = villagerID, StartTime = (int)request.Server.Now });
        tribe.LogisticsTimes++;
        request.Answer(Result.CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, villagerID, request.Server.Now);
    }

    private static void ClaimSupplyGift(Request request)
    {
        var tribe = request.Player.Run.GuardTribe;
        CheckUnderAttack(request, ModeOf(request.Player));
        if (TakeSupplyGift(request.Server, request.Player, ModeOf(request.Player)) is not { Count: > 0 } gift)
            throw new Refusal(RefusalCode.NotDone, $"{tribe.LogisticsTimes} villagers have helped");
        request.GiveWithMessage(gift);
        request.Answer(Result.CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD, request.Server.Now, 0, tribe.LogisticsTimes);
    }

    private static void CheckBattlesLeft(Request request, int mode)
    {
        CheckUnderAttack(request, mode);
        var battlesToday = request.Player.Run.GuardTribe.JoinTimes;
        if (battlesToday >= OptionValue(request, mode, BattlesOption))
            throw new Refusal(RefusalCode.SoldOut, $"{battlesToday} battles were fought today");
    }

    /// <summary>The thanks for a battle of the last chosen round. They are higher when the gift for supplies was taken.</summary>
    private static List<RewardData> ThanksFor(GameServer server, Character player, int mode)
    {
        if (server.Rules.CarnivalWeeks.GetConf(mode, player.Run.GetCurWeeks(mode)) is not { } round)
            return [];
        var thanks = Rewards.Read(round.ServerRewardSet);
        return player.Run.GuardTribe.LogisticsRewardTime == Unclaimed ? thanks : [.. thanks, .. BattleExtra(server, mode)];
    }

    /// <summary>What a battle can bring on top: for the gift for supplies, and for the crown of trouble.</summary>
    private static List<RewardData> BattleExtra(GameServer server, int mode) =>
        Rewards.Read(server.Rules.GuardTribeLogistics.GetBeanById(DefenceEdition.SupplyRow)?.BattleExtra(mode));

    /// <summary>Takes the gift for supplies. It is empty until enough villagers have helped, and when it was taken before.</summary>
    private static List<RewardData> TakeSupplyGift(GameServer server, Character player, int mode)
    {
        var tribe = player.Run.GuardTribe;
        if (server.Rules.GuardTribeLogistics.GetBeanById(DefenceEdition.SupplyRow) is not { } supplies
            || tribe.LogisticsRewardTime != Unclaimed)
            return [];
        var neededTimes = mode == FirstMode ? supplies.Times : supplies.Times2;
        if (tribe.LogisticsTimes < neededTimes)
            return [];
        tribe.LogisticsRewardTime = (int)server.Now;
        return Rewards.Read(mode == FirstMode ? supplies.Reward : supplies.Reward2);
    }

    /// <summary>Adds merit to the player's score in the list of ranks, and renown to the sum that opens the levels of renown.</summary>
    private static void CountThanks(Character player, Session? session, List<RewardData> thanks)
    {
        var tribe = player.Run.GuardTribe;
        tribe.TotalBattleCurrentyNum += Sum(Currency.Merit);
        session?.SendResult(Result.CMD_GUARD_TRIBE_TOTAL_BATTLE_MONEY_NUM, tribe.TotalBattleCurrentyNum);
        var renown = RenownOf(player, DefenceEdition.ShownRenown);
        if (renown is null)
        {
            renown = new() { RenownType = DefenceEdition.ShownRenown };
            tribe.RenownLevel.Add(renown);
        }

        renown.CurrentyNum += Sum(Currency.Renown);
        session?.SendResult(Result.CMD_GUARD_TRIBE_CURRENTY_VALUE, DefenceEdition.ShownRenown, renown.CurrentyNum);

        int Sum(int currency) =>
            thanks.Where(reward => reward.type == Rewards.Money && reward.id == currency).Sum(static reward => reward.count);
    }

    private static bool IsEarned(GuardRenownInfo renown, GuardTribeRenownLevel level) =>
        renown.CurrentyNum >= level.MaxExp && !renown.RewardFlag[level.Level];

    private static GuardRenownInfo? RenownOf(Character player, int type) =>
        player.Run.GuardTribe.RenownLevel.FirstOrNull(renown => renown.RenownType == type);

    private static CarnivalWeeks? RoundOf(Request request, int mode) =>
        request.Server.Rules.CarnivalWeeks.GetConf(mode, request.Player.Run.GetCurWeeks(mode));

    private static int OptionValue(Request request, int mode, string name) =>
        RoundOf(request, mode)?.OptionSet?.FirstOrDefault(entry => entry.KeyStr == name)?.IntValue ?? 0;

    private static int ModeOf(Character player) => player.Events.IsOpen(DefenceEdition.First.Event) ? FirstMode : SecondMode;

    private static void CheckUnderAttack(Request request, int mode)
    {
        if (!request.Player.Events.IsOpen((mode == FirstMode ? DefenceEdition.First : DefenceEdition.Second).Battle))
            throw new Refusal(RefusalCode.Closed, "nobody attacks the tribe");
    }
}
