using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static Game.Save.LocalSave;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The tribe is attacked: a few battles a day, each with its thanks; renown and the help of the villagers come with them.</summary>
internal static class Defence
{
    private const int First = (int)STATION_TYPE.GUARD_TRIBE, Unclaimed = -1;
    private const string Battles = "[次数]", Raids = "[扫荡次数]";

    public static void Register(HandlerTable on)
    {
        on.Command(Ask.CMD_GUARD_TRIBE_GAME_JOIN_REWARD, r =>
        {
            var (tribe, mode) = (r.Player.Run.GuardTribe, r.Number(0, First, First + 1));
            if (tribe.GetJoinRewardTimes >= tribe.JoinTimes || RoundOf(r, mode) is not { } round)
                throw new Refusal(RefusalCode.NotDone, "there is no battle to thank for");
            tribe.GetJoinRewardTimes++;
            var village = r.Server.Rules.GuardTribeLogistics.GetBeanById(0);
            Thank(r, [.. Rewards.Read(round.ServerRewardSet), .. tribe.LogisticsRewardTime == Unclaimed ? [] : Rewards.Read(mode == First ? village?.EndReward : village?.EndReward2)]);
            r.Answer(Told.CMD_GUARD_TRIBE_GAME_JOIN_REWARD, mode);
        });
        on.Command(Ask.CMD_GUARD_TRIBE_RENOWN_GET_REWARD, r =>
        {
            var (type, number) = (r.Number(0, 0, 3), r.Number(1, 0, int.MaxValue));
            var level = r.Server.Rules.GuardTribeRenownLevel.GetAllBeans().Find(row => row.Type == type && row.Level == number);
            if (level is null || RenownOf(r.Player, type) is not { } renown || !IsEarned(renown, level))
                throw new Refusal(RefusalCode.NotDone, $"level {number} of renown has nothing to give");
            renown.RewardFlag[number] = true;
            r.Hand(Rewards.Read(Mode(r) == First ? level.Reward : level.Reward2));
            r.Answer(Told.CMD_GUARD_TRIBE_RENOWN_GET_REWARD, type, number, 0, renown.CurrentyNum);
        });
        on.Command(Ask.CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, r =>
        {
            var (tribe, id) = (r.Player.Run.GuardTribe, r.Number(0, 1, int.MaxValue));
            CheckFought(r, Mode(r));
            if (r.Server.Rules.GuardTribeLogistics.GetAllBeans().Find(row => row.ID > 0 && !Array.Exists(tribe.Logistics.ToArray(), given => given.LogisticsID == row.ID)) is not { } next || next.ID != id)
                throw new Refusal(RefusalCode.Argument, $"villager {id} does not come next");
            r.Pay((Mode(r) == First ? next.Consume : next.Consume2).Costs());
            tribe.Logistics.Add(new GuardLogisticsInfo { LogisticsID = id, StartTime = (int)r.Server.Now });
            tribe.LogisticsTimes++;
            r.Answer(Told.CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, id, r.Server.Now);
        });
        on.Command(Ask.CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD, r =>
        {
            var (tribe, village, isFirst) = (r.Player.Run.GuardTribe, r.Server.Rules.GuardTribeLogistics.GetBeanById(0), Mode(r) == First);
            if (village is null || tribe.LogisticsRewardTime != Unclaimed || tribe.LogisticsTimes < (isFirst ? village.Times : village.Times2))
                throw new Refusal(RefusalCode.NotDone, $"{tribe.LogisticsTimes} villagers have helped");
            tribe.LogisticsRewardTime = (int)r.Server.Now;
            r.Hand(Rewards.Read(isFirst ? village.Reward : village.Reward2));
            r.Answer(Told.CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD, r.Server.Now, 0, tribe.LogisticsTimes);
        });
    }

    /// <summary>A battle of today begins. The one before must have been thanked for.</summary>
    public static void Enter(Request r, int mode)
    {
        if (r.Player.Run.GuardTribe is var tribe && tribe.GetJoinRewardTimes < tribe.JoinTimes)
            throw new Refusal(RefusalCode.NotDone, "the tribe wants to say thanks first");
        Join(r, mode);
    }

    private static void Join(Request r, int mode)
    {
        var tribe = r.Player.Run.GuardTribe;
        CheckFought(r, mode);
        if (tribe.JoinTimes >= Option(r, mode, Battles))
            throw new Refusal(RefusalCode.SoldOut, $"{tribe.JoinTimes} battles were fought today");
        Stamina.Grow(r);
        r.Pay(Currency.Stamina, r.Server.Constant(Tuning.BattleStamina));
        tribe.JoinTimes++;
    }

    /// <summary>The last room of a round was won: the next round opens.</summary>
    public static void Win(Request r, int mode)
    {
        var run = r.Player.Run;
        if (run.GetCurWeeks(mode) is var round && round < run.GetMaxWeeks(mode) || r.Server.Rules.CarnivalWeeks.GetConf(mode, round + 1) is null)
            return;
        run.SetMaxWeeks(mode, round + 1);
        r.Answer(Told.CMD_REPORT_STAGE_SUCCESS, run.RunStage, mode, round + 1, 0, 0);
    }

    /// <summary>The gifts for renown that the player has not taken when it is over.</summary>
    public static IEnumerable<RewardData> Rest(EventRun run)
    {
        if (run.Event != DefenceEdition.First.Event && run.Event != DefenceEdition.Second.Event || RenownOf(run.Player, 0) is not { } renown)
            return [];
        var earned = run.Server.Rules.GuardTribeRenownLevel.GetAllBeans().FindAll(level => level.Type == 0 && IsEarned(renown, level));
        foreach (var level in earned)
            renown.RewardFlag[level.Level] = true;
        return earned.SelectMany(level => (run.Event == DefenceEdition.First.Event ? level.Reward : level.Reward2).Rewards());
    }

    /// <summary>A round that was won once can be won again without a battle.</summary>
    public static void Raid(Request r)
    {
        var (run, mode) = (r.Player.Run, r.Number(3, First, First + 1));
        var (tribe, week) = (run.GuardTribe, r.Number(1, 0, run.GetMaxWeeks(mode) - 1));
        if (tribe.QuickGameJoinTimes >= Option(r, mode, Raids))
            throw new Refusal(RefusalCode.SoldOut, $"{tribe.QuickGameJoinTimes} raids were made today");
        Join(r, mode);
        tribe.QuickGameJoinTimes++;
        if (r.Server.Rules.CarnivalWeeks.GetConf(mode, week) is { } round && r.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(round.BeginStageIndex) is { } stage)
            r.GiveTogether([.. Finds.Draw(r, stage.EquipDropID)], ITEM_NOTICE_TYPE.INT_QUICK_GAME_END1);
        r.Answer(GAME_BUILD_LIST_OPTION_QUICK_GAME_END, week, r.Raw(2), mode, tribe.JoinTimes, tribe.QuickGameJoinTimes);
    }

    /// <summary>Merit also counts for the list of this defence, renown for its levels.</summary>
    private static void Thank(Request r, IReadOnlyCollection<RewardData> rewards)
    {
        var tribe = r.Player.Run.GuardTribe;
        r.Hand(rewards);
        tribe.TotalBattleCurrentyNum += Sum(Currency.Merit);
        r.Answer(Told.CMD_GUARD_TRIBE_TOTAL_BATTLE_MONEY_NUM, tribe.TotalBattleCurrentyNum);
        if (RenownOf(r.Player, 0) is not { } renown)
            tribe.RenownLevel.Add(renown = new() { RenownType = 0 });
        renown.CurrentyNum += Sum(Currency.Renown);
        r.Answer(Told.CMD_GUARD_TRIBE_CURRENTY_VALUE, 0, renown.CurrentyNum);

        int Sum(int currency) => rewards.Where(reward => reward.type == Rewards.Money && reward.id == currency).Sum(static reward => reward.count);
    }

    private static bool IsEarned(GuardRenownInfo renown, GuardTribeRenownLevel level) => renown.CurrentyNum >= level.MaxExp && !renown.RewardFlag[level.Level];

    private static GuardRenownInfo? RenownOf(Character player, int type) => player.Run.GuardTribe.RenownLevel.FirstOrNull(renown => renown.RenownType == type);

    private static CarnivalWeeks? RoundOf(Request r, int mode) => r.Server.Rules.CarnivalWeeks.GetConf(mode, r.Player.Run.GetCurWeeks(mode));

    private static int Option(Request r, int mode, string name) => RoundOf(r, mode)?.OptionSet?.FirstOrDefault(entry => entry.KeyStr == name)?.IntValue ?? 0;

    private static int Mode(Request r) => r.Player.Events.IsOpen(DefenceEdition.First.Event) ? First : First + 1;

    private static void CheckFought(Request r, int mode)
    {
        if (!r.Player.Events.IsOpen((mode == First ? DefenceEdition.First : DefenceEdition.Second).Battle))
            throw new Refusal(RefusalCode.Closed, "nobody attacks the tribe");
    }
}
