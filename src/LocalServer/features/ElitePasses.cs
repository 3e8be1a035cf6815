using ClientLogic.Data;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static Game.Save.LocalSave;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The acorn pass. The player gets stamps for keys that he spends, and stamps fill its levels. Each level has a gift, and a second one for
/// players who have bought the pass.
/// </summary>
internal static class ElitePasses
{
    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_GET_REWARD, TakeGift);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_BUY_EXP, BuyLevel);
    }

    /// <summary>Adds stamps to a pass that is open.</summary>
    public static void AddStamps(Request request, int stamps)
    {
        var pass = request.Player.Vip.Passport;
        if (!request.Player.Events.IsOpen(GameEvent.ElitePass))
            return;
        pass.Exp += stamps;
        while (pass.Exp >= ElitePass.StampsFor(request.Server.Rules, pass.Level))
        {
            pass.Exp -= ElitePass.StampsFor(request.Server.Rules, pass.Level);
            pass.Level++;
        }

        request.Answer(Result.CMD_PASSPORT_ADD_EXP_AND_LV, pass.Exp, pass.Level);
    }

    /// <summary>Takes all gifts that a player has reached but not claimed when the pass ends.</summary>
    public static List<RewardData> TakeUnclaimed(EventRun run)
    {
        if (run.Event != GameEvent.ElitePass)
            return [];
        var pass = run.Player.Vip.Passport;
        var rules = run.Server.Rules;
        var gifts = new List<RewardData>();
        var lastLevel = ElitePass.LastLevel(rules);
        // The lanes of gifts that the player has: true is the free one, and false the one that can be bought.
        bool[] lanes = pass.BuyTime > 0 ? [true, false] : [true];
        foreach (var level in rules.Passport.GetAllBeans().Where(level => level.ID <= pass.Level && level.ID < lastLevel))
            foreach (var isFree in lanes)
            {
                var takenFlags = TakenFlags(pass, isFree);
                if (takenFlags[level.ID])
                    continue;
                takenFlags[level.ID] = true;
                gifts.AddRange(GiftsOf(run.Server, pass, level, isFree));
            }

        while (ElitePass.NextChest(rules, pass) is { } chest)
        {
            gifts.AddRange(GiftsOf(run.Server, pass, rules.Passport.GetBeanById(lastLevel)!, isFree: true));
            pass.GainLevel = chest;
        }

        return gifts;
    }

    /// <summary>Sells the stamps that a level still lacks.</summary>
    private static void BuyLevel(Request request)
    {
        var pass = request.Player.Vip.Passport;
        var rules = request.Server.Rules;
        // The client names the level that it buys, so that a double tap does not buy the next one, too.
        if (!request.Player.Events.IsOpen(GameEvent.ElitePass) || request.Argument(1) != pass.Level
            || pass.Level >= ElitePass.LastLevel(rules) - 1)
            throw new Refusal(RefusalCode.Closed, $"level {request.RawArgument(1)} of the pass cannot be bought");
        var missingStamps = ElitePass.StampsFor(rules, pass.Level) - pass.Exp;
        request.Pay(Currency.Diamonds, missingStamps * request.Server.Constant(Tuning.StampPrice));
        AddStamps(request, missingStamps);
    }

    /// <summary>Claims the gift of a level, or the next chest after the last level.</summary>
    private static void TakeGift(Request request)
    {
        var pass = request.Player.Vip.Passport;
        var rules = request.Server.Rules;
        var isFree = request.FlagArgument(1);
        var id = request.Argument(2);
        var lastLevel = ElitePass.LastLevel(rules);
        var isChest = id >= lastLevel;
        var isLaneOpen = isFree || (!isChest && pass.BuyTime >= 1);
        var level = rules.Passport.GetBeanById(Math.Min(id, lastLevel));
        if (level is null || !isLaneOpen || !request.Player.Events.IsOpen(GameEvent.ElitePass))
            throw new Refusal(RefusalCode.Closed, $"the pass has no level {id} in that lane");
        if (id > pass.Level)
            throw new Refusal(RefusalCode.NotDone, $"level {id} of the pass is not reached");
        var isTaken = isChest ? id != ElitePass.NextChest(rules, pass) : TakenFlags(pass, isFree)[id];
        if (isTaken)
            throw new Refusal(RefusalCode.Taken, $"the gift of level {id} of the pass was taken");
        if (isChest)
            pass.GainLevel = id;
        else
            TakenFlags(pass, isFree)[id] = true;
        request.GiveWithMessage(GiftsOf(request.Server, pass, level, isFree));
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_GET_REWARD, isFree ? 1 : 0, id);
    }

    private static List<RewardData> GiftsOf(GameServer server, PlayerDBPassport pass, PassLevel level, bool isFree) =>
        ElitePass.Gifts(level, ElitePass.Edition(server.Rules, pass, (uint)server.OpenTime), isFree).Rewards();

    private static ClientNet.Common.Collection.CustomBitArray TakenFlags(PlayerDBPassport pass, bool isFree) =>
        isFree ? pass.FreeFlagList : pass.PayFlagList;
}
